/**
 * Gathers the URL builders of four modules under one import, beside the HTTP method names that
 * `ask` uses.
 */
export const API_CALL_TYPE = { GET_CALL: 'GET', POST_CALL: 'POST', PUT_CALL: 'PUT' } as const

export * from './clientUrls'
export * from './feedUrls'
export * from './legacyUrls'
export * from './paymentUrls'
