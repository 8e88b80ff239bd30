export const DELIVERY = 1
export const PICKUP = 2
export const DINE_IN = 3
export const IN_CAR = 4
