import { createNativeStackNavigator } from '@react-navigation/native-stack'
import type { ComponentType } from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import { AppText } from '../Components/AppText'
import { guardedScreen } from '../Components/Guard'
import { Toolbar } from '../Components/Toolbar'
import { Screens } from '../config/Screens'
import { isBrowser } from '../platform/phoneOs'
import { AccountDeletionOTPScreen } from '../screens/account/AccountDeletionOTPScreen'
import { AccountDeletionScreen } from '../screens/account/AccountDeletionScreen'
import { ForgotPasswordScreen } from '../screens/account/ForgotPasswordScreen'
import { LoginLandingScreen } from '../screens/account/LoginLandingScreen'
import { SignUpScreen } from '../screens/account/SignUpScreen'
import { LoginProfileUpdateScreen } from '../screens/account/LoginProfileUpdateScreen'
import { LoginScreen } from '../screens/account/LoginScreen'
import { MapStore } from '../screens/account/MapStore'
import { OTPScreen } from '../screens/account/OTPScreen'
import { PersonalInformation } from '../screens/account/PersonalInformation'
import { CartScreenV2 } from '../screens/cart/CartScreenV2'
import { PromoLandingScreen } from '../screens/cart/PromoLandingScreen'
import { PromoScreen } from '../screens/cart/PromoScreen'
import { PromoSuccessScreen } from '../screens/cart/PromoSuccessScreen'
import { AllRewardsScreen } from '../screens/loyalty/AllRewardsScreen'
import { ReferEarnScreen } from '../screens/loyalty/ReferEarnScreen'
import { WalletHistoryScreen } from '../screens/loyalty/WalletHistoryScreen'
import { WalletScreen } from '../screens/loyalty/WalletScreen'
import { MenuToppingsWizardBogoSheetScreen } from '../screens/customisation/MenuToppingsWizardBogoSheetScreen'
import { MenuToppingsWizardDiscountFlowSheetScreen } from '../screens/customisation/MenuToppingsWizardDiscountFlowSheetScreen'
import { DineInWelcomeScreen } from '../screens/dineIn/DineInWelcomeScreen'
import { QrCodeScanScreen } from '../screens/dineIn/QrCodeScanScreen'
import { ReservationConfirmationScreen } from '../screens/dineIn/ReservationConfirmationScreen'
import { ReservationScreen } from '../screens/dineIn/ReservationScreen'
import { ReservationsHistoryScreen } from '../screens/dineIn/ReservationsHistoryScreen'
import { ScanAndOrderScreen } from '../screens/dineIn/ScanAndOrderScreen'
import { VuzezuLockerCart } from '../screens/dineIn/VuzezuLockerCart'
import { VuzezuLockerScreen } from '../screens/dineIn/VuzezuLockerScreen'
import { HomeScreen } from '../screens/home/HomeScreen'
import { StoriesScreen } from '../screens/home/StoriesScreen'
import { CollectionsListScreen } from '../screens/menuScreens/CollectionsListScreen'
import { ExploreMenuSectionsScreen } from '../screens/menuScreens/ExploreMenuSectionsScreen'
import { MenuCategoryList } from '../screens/menuScreens/MenuCategoryList'
import { MenuItemDetail } from '../screens/menuScreens/MenuItemDetail'
import { MenuSectionScreen } from '../screens/menuScreens/MenuSectionScreen'
import { MenuSectionTab } from '../screens/menuScreens/MenuSectionTab'
import { Search } from '../screens/menuScreens/Search'
import { SearchHome } from '../screens/menuScreens/SearchHome'
import { DeliveryAddressScreen } from '../screens/outlets/DeliveryAddressScreen'
import { LocalityAddressFlowScreen } from '../screens/outlets/LocalityAddressFlowScreen'
import { LocalityAddressFormScreen } from '../screens/outlets/LocalityAddressFormScreen'
import { LocationLoadingScreen } from '../screens/outlets/LocationLoadingScreen'
import { NearestStoreListScreen } from '../screens/outlets/NearestStoreListScreen'
import { NewAddressMapScreen } from '../screens/outlets/NewAddressMapScreen'
import { OutletSearchScreen } from '../screens/outlets/OutletSearchScreen'
import { RatingAndReviewScreen } from '../screens/outlets/RatingAndReviewScreen'
import { SafetyMeasures } from '../screens/outlets/SafetyMeasures'
import { StoreSelectorScreenNew } from '../screens/outlets/StoreSelectorScreenNew'
import { StoreSelectorScreenV2 } from '../screens/outlets/StoreSelectorScreenV2'
import { AddAddress } from '../screens/outlets/AddAddress'
import { AddNewAddress } from '../screens/outlets/AddNewAddress'
import { AddressFormScreen } from '../screens/outlets/AddressFormScreen'
import { AddressScreen } from '../screens/outlets/AddressScreen'
import { ChangeStoreView1 } from '../screens/outlets/ChangeStoreView1'
import { CurrentLocationScreen } from '../screens/outlets/CurrentLocationScreen'
import { EditAddress } from '../screens/outlets/EditAddress'
import { MapScreen } from '../screens/outlets/MapScreen'
import { NearestDeliveryStoreListScreen } from '../screens/outlets/NearestDeliveryStoreListScreen'
import { SearchLocationScreen } from '../screens/outlets/SearchLocationScreen'
import { StoreSelectorMapScreen } from '../screens/outlets/StoreSelectorMapScreen'
import { StoreSelectorScreen } from '../screens/outlets/StoreSelectorScreen'
import { WebViewScreen } from '../screens/legacy/WebViewScreen'
import { PastOrdersScreen } from '../screens/orders/PastOrdersScreen'
import { TrackOrder } from '../screens/orders/TrackOrder'
import { AddNewCardScreen } from '../screens/payments/AddNewCardScreen'
import { NetBankingList } from '../screens/payments/NetBankingList'
import { PaymentGatewayScreen } from '../screens/payments/PaymentGatewayScreen'
import { TessaraPayScreen } from '../screens/payments/TessaraPayScreen'
import { Colors } from '../theme/Colors'
import { homeTabScreens } from './homeTabScreens'
import { NavigationService } from './NavigationService'
import type { RouteName, Routes, ScreenProps } from './routes'
import { SplashScreen } from './SplashScreen'

const Stack = createNativeStackNavigator<Routes>()

/** The screen of each route, in the order of the areas. */
const screens: { [Name in RouteName]?: ComponentType<ScreenProps<Name>> } = {
  SplashScreen,
  LoginScreen,
  OTPScreen,
  LoginProfileUpdateScreen,
  ForgotPasswordScreen,
  LoginLandingScreen,
  SignUpScreen,
  MapStore,
  PersonalInformation,
  AccountDeletionScreen,
  AccountDeletionOTPScreen,
  HomeScreen: props => <HomeScreen {...props} tabScreens={homeTabScreens} />,
  StoriesScreen,
  LocationLoadingScreen,
  StoreSelectorScreenNew,
  StoreSelectorScreenV2,
  NearestStoreListScreen,
  OutletSearchScreen,
  RatingAndReviewScreen,
  SafetyMeasures,
  DeliveryAddressScreen,
  NewAddressMapScreen,
  LocalityAddressFlowScreen,
  LocalityAddressFormScreen,
  AddAddress,
  AddNewAddress,
  AddressFormScreen,
  AddressScreen,
  ChangeStoreView1,
  CurrentLocationScreen,
  EditAddress,
  MapScreen,
  NearestDeliveryStoreListScreen,
  SearchLocationScreen,
  StoreSelectorMapScreen,
  StoreSelectorScreen,
  ScanAndOrderScreen,
  QrCodeScanScreen,
  DineInWelcomeScreen,
  VuzezuLockerScreen,
  VuzezuLockerCart,
  ReservationScreen,
  ReservationConfirmationScreen,
  ReservationsHistoryScreen,
  CartScreenV2,
  PromoLandingScreen,
  PromoScreen,
  PromoSuccessScreen,
  PaymentGatewayScreen,
  NetBankingList,
  AddNewCardScreen,
  TessaraPayScreen,
  TrackOrder,
  PastOrdersScreen,
  WebViewScreen,
  WalletScreen,
  WalletHistoryScreen,
  AllRewardsScreen,
  ReferEarnScreen,
  MenuToppingsWizardBogoSheetScreen,
  MenuToppingsWizardDiscountFlowSheetScreen,
  MenuSectionTab,
  MenuSectionTabV2: MenuSectionTab,
  MenuSectionScreen,
  Search,
  MenuCategoryList,
  ExploreMenuSectionsScreen,
  CollectionsListScreen,
  MenuItemDetail,
  SearchHome,
}

const unregistered = ['changeaddressBottomScreen', 'InCarDining', 'ChangeStoreView2']
const routeNames = Object.keys(Screens).filter(name => !unregistered.includes(name)) as RouteName[]

/** An iPhone's swipe from the edge would leave these without the question, and a payment without a look at it. */
const askingToLeave: RouteName[] = [Screens.PaymentGatewayScreen, Screens.WebViewScreen]

/** The stack of all screens. It draws no headers: screens bring their own toolbar. */
export function AppNavigator() {
  return (
    <Stack.Navigator
      initialRouteName={Screens.SplashScreen}
      screenLayout={guardedScreen}
      screenOptions={{ headerShown: false, contentStyle: isBrowser && styles.settling }}
    >
      {routeNames.map(name => (
        <Stack.Screen
          key={name}
          name={name}
          component={(screens[name] ?? PlainScreen) as ComponentType}
          options={{ gestureEnabled: !askingToLeave.includes(name) }}
        />
      ))}
    </Stack.Navigator>
  )
}

/** Stands for a route whose screen is not built yet. */
function PlainScreen({ route }: ScreenProps<RouteName>) {
  return (
    <View style={styles.screen}>
      <Toolbar type="normal" toolbarTitle={route.name} onBackPress={leavePlainScreen} />
      <View style={styles.body}>
        <AppText>{route.name}</AppText>
      </View>
    </View>
  )
}

/** Some routes replace the whole stack: then home is where one came from. */
function leavePlainScreen() {
  if (NavigationService.getNavigator()?.canGoBack()) NavigationService.goBack()
  else NavigationService.navigateAndReset(Screens.HomeScreen)
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  body: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  // A browser changes screens at once: the second half of a double tap would press whatever has come to lie there.
  settling: { animationDuration: '300ms', animationKeyframes: { '0%, 100%': { pointerEvents: 'none' } } } as ViewStyle,
})
