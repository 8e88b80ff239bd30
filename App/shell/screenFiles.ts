import type { ComponentType } from 'react'
import type { RouteName, ScreenProps } from '../core/routes'

/**
 * The file of each route's screen, which exports it under the route's name. Browsers load files when needed; phones
 * have all of them. To add a screen, add a line.
 */
type ScreenFiles = { [Name in RouteName]?: () => Promise<{ [Key in Name]: ComponentType<ScreenProps<Name>> }> }

/** In the order in which customers usually open them: browsers preload them like this. */
export const screenFiles = {
  HomeScreen: () => import('./home'),
  LoginScreen: () => import('../screens/account/LoginScreen'),
  OTPScreen: () => import('../screens/account/OTPScreen'),
  LoginProfileUpdateScreen: () => import('../screens/account/LoginProfileUpdateScreen'),
  LocationLoadingScreen: () => import('../screens/outlets/LocationLoadingScreen'),
  CartScreenV2: () => import('../screens/cart/CartScreenV2'),
  MenuToppingsWizardBogoSheetScreen: () => import('../screens/customisation/MenuToppingsWizardBogoSheetScreen'),
  TessaraPayScreen: () => import('../screens/payments/TessaraPayScreen'),
  PaymentGatewayScreen: () => import('../screens/payments/PaymentGatewayScreen'),
  TrackOrder: () => import('../screens/orders/TrackOrder'),
  DeliveryAddressScreen: () => import('../screens/addresses/DeliveryAddressScreen'),
  NewAddressMapScreen: () => import('../screens/addresses/NewAddressMapScreen'),
  PromoScreen: () => import('../screens/cart/promos/PromoScreen'),
  Search: () => import('../screens/menu/Search'),
  MenuItemDetail: () => import('../screens/menu/MenuItemDetail'),
  MenuSectionTab: () => import('../screens/menu/MenuSectionTab'),
  StoreSelectorScreenNew: () => import('../screens/outlets/StoreSelectorScreenNew'),
  MapStore: () => import('../screens/account/MapStore'),
  PersonalInformation: () => import('../screens/account/PersonalInformation'),
  AccountDeletionScreen: () => import('../screens/account/AccountDeletionScreen'),
  AccountDeletionOTPScreen: () => import('../screens/account/AccountDeletionOTPScreen'),
  StoriesScreen: () => import('../screens/home/stories/StoriesScreen'),
  NearestStoreListScreen: () => import('../screens/outlets/NearestStoreListScreen'),
  OutletSearchScreen: () => import('../screens/outlets/OutletSearchScreen'),
  RatingAndReviewScreen: () => import('../screens/outlets/RatingAndReviewScreen'),
  SafetyMeasures: () => import('../screens/outlets/SafetyMeasures'),
  LocalityAddressFlowScreen: () => import('../screens/addresses/LocalityAddressFlowScreen'),
  LocalityAddressFormScreen: () => import('../screens/addresses/LocalityAddressFormScreen'),
  ScanAndOrderScreen: () => import('../screens/dineIn/ScanAndOrderScreen'),
  QrCodeScanScreen: () => import('../screens/dineIn/QrCodeScanScreen'),
  DineInWelcomeScreen: () => import('../screens/dineIn/DineInWelcomeScreen'),
  VuzezuLockerScreen: () => import('../screens/packs/VuzezuLockerScreen'),
  VuzezuLockerCart: () => import('../screens/packs/VuzezuLockerCart'),
  ReservationScreen: () => import('../screens/dineIn/ReservationScreen'),
  ReservationConfirmationScreen: () => import('../screens/dineIn/ReservationConfirmationScreen'),
  ReservationsHistoryScreen: () => import('../screens/dineIn/ReservationsHistoryScreen'),
  PromoSuccessScreen: () => import('../screens/cart/promos/PromoSuccessScreen'),
  RateOrderScreen: () => import('../screens/orders/RateOrderScreen'),
  RaiseConcernScreen: () => import('../screens/orders/RaiseConcernScreen'),
  PastOrdersScreen: () => import('../screens/orders/PastOrdersScreen'),
  FaqScreen: () => import('../screens/pages/FaqScreen'),
  BlogScreen: () => import('../screens/pages/BlogScreen'),
  UploadScreen: () => import('../screens/photoOrder/UploadScreen'),
  UploadCartScreen: () => import('../screens/photoOrder/UploadCartScreen'),
  WebViewScreen: () => import('../screens/pages/WebViewScreen'),
  WalletScreen: () => import('../screens/loyalty/WalletScreen'),
  WalletHistoryScreen: () => import('../screens/loyalty/WalletHistoryScreen'),
  AllRewardsScreen: () => import('../screens/loyalty/AllRewardsScreen'),
  ReferEarnScreen: () => import('../screens/loyalty/ReferEarnScreen'),
  MenuSectionScreen: () => import('../screens/menu/MenuSectionScreen'),
  MenuCategoryList: () => import('../screens/menu/MenuCategoryList'),
  ExploreMenuSectionsScreen: () => import('../screens/menu/ExploreMenuSectionsScreen'),
  CollectionsListScreen: () => import('../screens/menu/CollectionsListScreen'),
  MenuSectionTabV2: async () => {
    const { MenuSectionTab } = await import('../screens/menu/MenuSectionTab')
    return { MenuSectionTabV2: MenuSectionTab }
  },
} satisfies ScreenFiles

/** Pages that nothing in this build opens. They aren't preloaded. */
const olderScreenFiles = {
  CartScreen: () => import('../screens/cart/older/CartScreen'),
  MyOrdersScreen: () => import('../screens/older/MyOrdersScreen'),
  MyOrderDetailScreen: () => import('../screens/older/MyOrderDetailScreen'),
  CitySelectorScreen: () => import('../screens/older/CitySelectorScreen'),
  SearchScreen: () => import('../screens/older/SearchScreen'),
  DealsListScreen: () => import('../screens/older/DealsListScreen'),
  MerchantDetailScreen: () => import('../screens/older/MerchantDetailScreen'),
  DealViewPagerScreen: () => import('../screens/older/DealViewPagerScreen'),
  ArticleDetailScreen: () => import('../screens/older/ArticleDetailScreen'),
  EventDetailScreen: () => import('../screens/older/EventDetailScreen'),
  PastOrderDetailsScreen: () => import('../screens/orders/older/PastOrderDetailsScreen'),
  OrderDetail: () => import('../screens/orders/older/OrderDetail'),
  RatingData: () => import('../screens/orders/older/RatingData'),
  AboutUsScreen: () => import('../screens/older/AboutUsScreen'),
  ForgotPasswordScreen: () => import('../screens/account/older/ForgotPasswordScreen'),
  LoginLandingScreen: () => import('../screens/account/older/LoginLandingScreen'),
  SignUpScreen: () => import('../screens/account/older/SignUpScreen'),
  StoreSelectorScreenV2: () => import('../screens/outlets/older/StoreSelectorScreenV2'),
  AddAddress: () => import('../screens/addresses/older/AddAddress'),
  AddNewAddress: () => import('../screens/addresses/older/AddNewAddress'),
  AddressFormScreen: () => import('../screens/addresses/older/AddressFormScreen'),
  AddressScreen: () => import('../screens/addresses/older/AddressScreen'),
  ChangeStoreView1: () => import('../screens/outlets/older/ChangeStoreView1'),
  CurrentLocationScreen: () => import('../screens/addresses/older/CurrentLocationScreen'),
  EditAddress: () => import('../screens/addresses/older/EditAddress'),
  MapScreen: () => import('../screens/outlets/older/MapScreen'),
  NearestDeliveryStoreListScreen: () => import('../screens/outlets/older/NearestDeliveryStoreListScreen'),
  SearchLocationScreen: () => import('../screens/outlets/older/SearchLocationScreen'),
  StoreSelectorMapScreen: () => import('../screens/outlets/older/StoreSelectorMapScreen'),
  StoreSelectorScreen: () => import('../screens/outlets/older/StoreSelectorScreen'),
  PromoLandingScreen: () => import('../screens/cart/older/PromoLandingScreen'),
  NetBankingList: () => import('../screens/payments/older/NetBankingList'),
  AddNewCardScreen: () => import('../screens/payments/older/AddNewCardScreen'),
  MenuToppingsWizardDiscountFlowSheetScreen: () =>
    import('../screens/customisation/older/MenuToppingsWizardDiscountFlowSheetScreen'),
  SearchHome: () => import('../screens/menu/older/SearchHome'),
} satisfies ScreenFiles

/** Types fail if a route has no screen. */
export const allScreenFiles: Required<Omit<ScreenFiles, 'SplashScreen'>> = { ...screenFiles, ...olderScreenFiles }
