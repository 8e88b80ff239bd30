export const API_CALL_TYPE = { GET_CALL: 'GET', POST_CALL: 'POST', PUT_CALL: 'PUT' } as const

export * from './clientAddresses'
export * from './feedAddresses'
export * from './legacyAddresses'
export * from './paymentAddresses'
