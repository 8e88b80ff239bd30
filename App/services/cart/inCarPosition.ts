/** The car's position for an in-car order. It is kept until another order type is chosen or the cart is cleared. */
export const inCarPosition = { latitude: '', longitude: '' }

export const forgetCarPosition = () => void Object.assign(inCarPosition, { latitude: '', longitude: '' })
