/** Opens UPI apps. iPhones report whether an app is installed only if its scheme is declared. */
export const upiSchemes = ['tez', 'paytmmp', 'phonepe', 'bhim', 'credpay', 'freecharge', 'mobikwik']
