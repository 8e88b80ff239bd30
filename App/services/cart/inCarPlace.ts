/** The car's position for an in-car order. It is kept until another order type is chosen or the cart is cleared. */
export const inCarPlace = { latitude: '', longitude: '' }

export const forgetCarPlace = () => void Object.assign(inCarPlace, { latitude: '', longitude: '' })
