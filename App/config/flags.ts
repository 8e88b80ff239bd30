/** Features that this brand's build turns on */
export const enableProfileCompletion: boolean = true
export const enableLottieInPaymentScreen: boolean = true
export const enableCustomFonts: boolean = true
export const considerSavedOutletSelection: boolean = false
export const googleSearchEnabled: boolean = false
export const showOrderTypeView: boolean = true
export const qrBasedDineInSelectionFlow: boolean = true
export const showPermanentSplash: boolean = true
export const cityBasedOutletSelectionFlow: boolean = true
export const disableAutoOutletSelectionFlow: boolean = false
export const showRefundPolicyInCart: boolean = false
export const feedBannerShowOntheTop: boolean = true
export const showItemDetailsBottomSheet: boolean = true
export const lightAppColor: boolean = false
export const showEggFilter: boolean = false
/** Needs a server that takes a bill's discount off the amount without its `tip`. */
export const DirectPayTipEnabled: boolean = false
export const categoryCardView: boolean = true
export const showQuickLinks: boolean = false
export const reservationEnabled: boolean = false
export const updateOrderTypeOnStoreChange: boolean = true
export const showLowestPriceGuaranteed: boolean = true
