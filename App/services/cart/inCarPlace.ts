/** Where an in-car order is served. It outlives the cart's screen, until another order type is chosen or the cart goes. */
export const inCarPlace = { latitude: '', longitude: '' }

export const forgetCarPlace = () => void Object.assign(inCarPlace, { latitude: '', longitude: '' })
