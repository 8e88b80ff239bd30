import type { NativeStackScreenProps } from '@react-navigation/native-stack'
import type { Screens } from '../config/Screens'
import type { DeliveryAddress, LocalityEntry } from '../records/address'
import type { CartLine, CartResponse, PromoRecord } from '../records/cart'
import type { WizardStep } from '../records/customisation'
import type { ReservationSummary } from '../records/dineIn'
import type { FeedRow, StoryPage, StoryRecord } from '../records/feed'
import type { LegacyDeal, MerchantDetailReply, UploadReply } from '../records/legacy'
import type { MenuItem, MenuSection, SubSection } from '../records/menu'
import type { OrderItemDetail, OrderRecord, OrderSummary, ReorderRecord, OrderToRate } from '../records/order'
import type { CityRow, StoreData } from '../records/outlet'
import type { NewCardDetails, PaymentCategory, PaymentOption, PaymentRequest } from '../records/payment'
import type { Loose } from '../records/readers'
import type { OrderRewardReply, WalletData, WalletDetailsReply } from '../records/reward'
import type { WhatsappLoginReply } from '../records/user'

export type RouteName = Exclude<keyof typeof Screens, 'changeaddressBottomScreen' | 'InCarDining' | 'ChangeStoreView2'>

/** What each route is opened with. A route that is not listed yet takes any parameters. */
type RouteParameters = {
  SplashScreen: undefined
  LoginScreen:
    | {
        /** Where to go on after signing in. */
        nextRoute?: string
        /** What the splash has learnt already. */
        whatsappApiResponse?: WhatsappLoginReply
        whatsappLoginToken?: string
        Cart?: string
        showHome?: boolean
        showCart?: boolean
        source?: string
        Mapstore?: string
        From?: string
      }
    | undefined
  OTPScreen: {
    mobile: string
    nextRoute?: string
    showHome?: boolean
    source?: string
    profiletitle?: string
    cart?: string
  }
  /** The customer as the sign-in has just found them, `phone` without country code. */
  LoginProfileUpdateScreen:
    | {
        userName?: string
        emailId?: string
        gender?: string
        isNewUser?: Loose
        dob?: string
        anniversary?: string
        phone?: string
        nextRoute?: string
      }
    | undefined
  MapStore: { showBackPress?: boolean } | undefined
  PersonalInformation: { source?: string } | undefined
  AccountDeletionScreen: undefined
  AccountDeletionOTPScreen: undefined
  HomeScreen:
    | {
        orderactive?: string
        source?: string
        /** Whose bill was just paid */ reservationData?: PaymentRequest['reservationData']
      }
    | undefined
  StoriesScreen: { storyPagesList: StoryPage[]; storyData: StoryRecord }
  PaymentGatewayScreen: PaymentRequest
  TrackOrder: {
    orderId?: Loose
    orderType?: Loose
    /** "fromHomeFeedViewOrder", "pastOrderFeed" or "transactions" */
    src?: string
    /** The entry of the list that opened it */
    pastOrderDetails?: OrderSummary | OrderRecord
    showRejectedView?: boolean
    /** Right after a payment: the order as it was just read */
    cartResponse?: CartResponse
    rewardResponse?: OrderRewardReply
    reservationData?: PaymentRequest['reservationData']
    resetReservationDataCallback?: () => void
  }
  WebViewScreen:
    | {
        title?: string
        url?: string
        /** "rewards" */
        tg?: string
        hideToolbar?: boolean
        /** The order that is paid on the page */
        orderDetails?: ReorderRecord
        onRefreshCart?: () => void
      }
    | undefined
  /** With the source "past_order" the order and its outlet are settled. */
  RaiseConcernScreen: { orderId?: Loose; outletLocality?: string; source?: string } | undefined
  RateOrderScreen: {
    pastOrderDetails: OrderToRate
    rateOrderCallback?: () => void
  }
  /** An article, and when it came out as its card tells it */
  BlogScreen: { id?: Loose; uploadTime?: string } | undefined
  /** A picture of the customer's list, as the phone has handed it over */
  UploadScreen: { orderactive: string; ressponsss: { uri: string; path: string } }
  UploadCartScreen: { orderactive?: string; fileName?: string; filePath?: string; ressponsss: UploadReply }
  /** Read-only an order that was placed, otherwise one that is to be placed again */
  PastOrderDetailsScreen: {
    orderId?: Loose
    isReadOnly?: boolean
    pastOrderDetails?: { businessId?: Loose; re_order?: Loose }
    showRejectedView?: boolean
    oldOrderId?: Loose
  }
  // The older product of deals and articles, and its shop
  MyOrderDetailScreen: { orderId?: Loose; mode?: string }
  CitySelectorScreen: { source?: string } | undefined
  SearchScreen: { keyword?: string } | undefined
  DealsListScreen: { category?: string; title?: string } | undefined
  MerchantDetailScreen: { slug?: string; categoryUrl?: string; isEvent?: boolean }
  DealViewPagerScreen: {
    merchantData: MerchantDetailReply
    variantData?: LegacyDeal
    position?: number
    type?: string
  }
  ArticleDetailScreen: { slug?: string }
  EventDetailScreen: { slug?: string }
  PastOrdersScreen: { source?: string; showBackPress?: boolean } | undefined
  WalletScreen: { source?: string; showBackPress?: boolean } | undefined
  VuzezuLockerScreen: { source?: string; showBackPress?: boolean } | undefined
  /** Opened by the card that shows the same wallet */
  WalletHistoryScreen: {
    walletData: WalletDetailsReply & { walletDetails: [WalletData, ...WalletData[]] }
    /** Reads the wallet below again. */
    getWalletApiCallback?: () => void
  }
  AllRewardsScreen: {
    /** 1 available, 2 the customer's own, 3 upcoming, 4 expired or redeemed */
    type: Loose
    /** Of the own ones those that wait to be revealed */
    isScratchable?: boolean
    refreshRewardsCallback?: () => void
  }
  ReferEarnScreen: undefined
  LocationLoadingScreen:
    | {
        /** "app start" looks for the first outlet, "dine in" whether the customer sits at the current one. */
        source?: string
        isCurrentLocationCta?: boolean
        noOutletFoundCallback?: (noneFound: boolean) => void
        /** "cart" when the cart asks for a table. */
        type?: string
        /** Dine-in ended without a table: whoever began it goes back to the former order type. */
        showSelectOrderTypeBottomSheet?: () => void
        onTableDataReceived?: (tableName?: string) => void
        onRefreshCartHandler?: () => void
      }
    | undefined
  ScanAndOrderScreen: TableScanParameters
  QrCodeScanScreen: TableScanParameters
  DineInWelcomeScreen:
    | { tableNo?: string; waiterName?: string; /** Called when the guest goes on. */ onDineInCallback?: () => void }
    | undefined
  ReservationScreen: undefined
  ReservationConfirmationScreen: {
    reservationData?: ReservationSummary
    /** "make_reservation" right after a booking */
    source?: string
    isPaymentAvailable?: boolean
    /** In the words of this page, or of the card */
    getPaymentMessage?: (isOwnPage?: boolean) => string
    /** A plain header in place of the state */
    isDetailScreen?: boolean
  }
  ReservationsHistoryScreen: undefined
  /** The bill of a reservation, else one at the current outlet */
  TessaraPayScreen:
    | {
        /** The way to the menu opens the home screen afresh. */
        cantGoBack?: boolean
        reservationData?: PaymentRequest['reservationData']
      }
    | undefined
  StoreSelectorScreenNew: OutletSelectorParameters
  StoreSelectorScreenV2: OutletSelectorParameters
  /** A city, a locality or a saved address; with `isCurrentLocationFlow` the outlets come along. */
  NearestStoreListScreen:
    | {
        cityData?: CityRow | null
        locality?: string
        source?: string
        savedAddress?: DeliveryAddress
        isCurrentLocationFlow?: boolean
        outletList?: StoreData[]
      }
    | undefined
  OutletSearchScreen: { storesList?: StoreData[]; source?: string } | undefined
  CartScreenV2:
    | {
        /** A placed order to be repeated */
        oldOrderId?: Loose
        /** The way back to the menu opens the home screen afresh. */
        cantGoBack?: boolean
        /** "Pack" when the packs opened it */
        source?: string
        isReadOnly?: boolean
        /** The order shown in read-only mode */
        orderId?: Loose
      }
    | undefined
  /** "home" lists the codes of the outlet, "Cart" those of a cart. */
  PromoScreen:
    | {
        source?: string
        promos?: PromoRecord[] | null | ''
        orderDetails?: OrderRecord
        orderItemDetails?: OrderItemDetail[]
        onPromoSelect?: () => void
        onRefreshCart?: () => void
      }
    | undefined
  PromoLandingScreen: { maxDiscountPromo?: PromoRecord; onPromoLandingClose?: () => void } | undefined
  PromoSuccessScreen:
    | {
        source?: string
        discount?: Loose
        appliedPromo?: PromoRecord
        discountType?: Loose
        onRefreshCart?: () => void
      }
    | undefined
  DeliveryAddressScreen:
    | {
        /** "cart" chooses an address, otherwise they are managed. */
        source?: string
        onDeliveryAddressSelect?: (address: DeliveryAddress) => void
        deliveryAddressId?: Loose
      }
    | undefined
  NewAddressMapScreen:
    | (AddressCallbacks & {
        isEditMode?: boolean
        passedAddressData?: DeliveryAddress
        passedLocalityData?: DeliveryAddress
      })
    | undefined
  LocalityAddressFlowScreen: {
    /** Takes the place that was found. */
    getData: (found: { item: { latitude?: Loose; longitude?: Loose } }) => void
    onCurrentLocationPress?: () => void
  }
  LocalityAddressFormScreen: AddressCallbacks & {
    title?: string
    isEditMode?: boolean
    passedAddressData?: DeliveryAddress
    /** From the map */
    passedLocalityData?: { LocalityName?: string; CityName?: string } | DeliveryAddress
    latitude?: Loose
    longitude?: Loose
    /** Where addresses lie in fixed localities */
    localityMapping?: Loose
    locality_list?: LocalityEntry[]
    currentSelectedLocality?: LocalityEntry
    newAddress?: boolean
  }
  AddressFormScreen:
    | {
        /** "1" opens the form above */
        addressFlow?: Loose
        isEditMode?: boolean
        passedAddressData?: DeliveryAddress
        latitude?: Loose
        longitude?: Loose
        pincode?: Loose
        state?: string
        city?: string
        locality?: string
        landmark?: string
        localityId?: Loose
        showNoAddressDataView?: boolean
        onRefreshList?: () => void
      }
    | undefined
  AddNewAddress: { isEditMode?: boolean; passedAddressData?: DeliveryAddress; onRefreshList?: () => void } | undefined
  AddAddress: { onRefreshList?: () => void } | undefined
  EditAddress:
    | {
        /** Of its fields `name`, `city`, `state` and the position are read; the rest comes by itself. */
        addressData?: DeliveryAddress
        deliveryAddressId?: Loose
        contactno?: Loose
        email?: string
        house?: string
        locality?: string
        landmark?: string
        pincode?: Loose
        onRefreshList?: () => void
      }
    | undefined
  CurrentLocationScreen: { source?: string } | undefined
  /** The outlets around a point */
  StoreSelectorMapScreen: { curLatitude?: Loose; curLongitude?: Loose; locJson?: string } | undefined
  /** The outlets around the place that the customer chose last */
  MapScreen: { source?: string } | undefined
  StoreSelectorScreen: { source?: string; changestore?: string } | undefined
  NearestDeliveryStoreListScreen: { storesList?: StoreData[]; source?: string } | undefined
  SearchLocationScreen: { filteredCityList?: CityRow[] } | undefined
  /** Without a section, or with one that isn't on the menu, the whole menu is searched. */
  Search: { keyword?: string; source?: string; sectionName?: string; sectionId?: string } | undefined
  /** A group of dishes from all over the menu */
  CollectionsListScreen: { collectionId?: Loose; collectionName?: string; collections?: boolean } | undefined
  /** The row of the home screen that tells of them */
  SafetyMeasures: { safetyMeasuresData?: FeedRow } | undefined
  RatingAndReviewScreen: undefined
  /** Both hand back what was chosen and close. */
  NetBankingList:
    | {
        bankList?: PaymentOption[]
        category?: PaymentCategory
        onBankSelect?: (bank: PaymentOption, category?: PaymentCategory) => void
      }
    | undefined
  AddNewCardScreen: { onAddNewCard?: (card: NewCardDetails) => void } | undefined
  /** A section with `sectionId` */
  SearchHome: { keyword?: string; sectionId?: Loose; sectionName?: string } | undefined
  MenuCategoryList: SectionParameters
  ExploreMenuSectionsScreen: SectionParameters
  /** A dish: the record itself from a card, its ids or its slug from a link */
  MenuItemDetail:
    | {
        menuItemData?: MenuItem
        /** Shows the menu's record of `menuItemData`. */
        isApiDriven?: boolean
        sectionId?: Loose
        itemId?: Loose
        slug?: string
        isDeepLink?: boolean
        isSlashView?: boolean
        /** "cart" when the cart lies below. It is told on the way back, by the second one when it has no lines. */
        source?: string
        refreshCart?: () => void
        refreshCart2?: () => void
      }
    | undefined
  MenuToppingsWizardDiscountFlowSheetScreen:
    | {
        /** The two steps, as `getDiscountFlowWizardListV2` builds them */
        toppingsData?: WizardStep[]
        menuItem?: MenuItem
        /** Takes the finished line. */
        onWizardBogoSheetAddClickCallback?: (line: CartLine) => void
      }
    | undefined
  MenuToppingsWizardBogoSheetScreen: {
    /** The two steps, as `getWizardListV2` builds them */
    toppingsData: WizardStep[]
    menuItem: MenuItem
    /** The first section's items can be chosen instead. */
    sectionData: MenuSection[]
    /** Takes the finished line; without it the wizard puts the line into the cart. */
    onWizardBogoSheetAddClickCallback?: (line: CartLine) => void
    /** Called once the line has been taken. */
    callSuggestionsApi?: () => void
  }
}
/** How a saved address gets back to whoever wanted one */
type AddressCallbacks = {
  onRefreshList?: () => void
  onDeliveryAddressSelect?: (address: DeliveryAddress, isNew?: boolean) => void
}
/** A section by its id or, with `apiDriven`, by its slug */
type SectionParameters =
  | {
      comingfrom?: string
      sectionId?: Loose
      slug?: Loose
      apiDriven?: boolean
      sectionName?: string
      viewType?: Loose
      /** The dish with variants that comes first */
      subSection?: SubSection | SubSection[] | null
      /** Large pictures */
      isPriceSlashView?: boolean
    }
  | undefined
/** What whoever began the scan is told at its end; see `LocationLoadingScreen`. */
type TableScanParameters =
  | {
      source?: string
      type?: string
      mode?: string
      showSelectOrderTypeBottomSheet?: () => void
      onRefreshCartHandler?: () => void
      onTableDataReceived?: (tableName?: string) => void
    }
  | undefined
type OutletSelectorParameters =
  | {
      source?: string
      disableBackpress?: boolean
      showNoNearestOutletMsg?: boolean
      changestore?: string
      locality?: string
    }
  | undefined

export type Routes = {
  [Name in RouteName]: Name extends keyof RouteParameters ? RouteParameters[Name] : Record<string, unknown> | undefined
}

/** What a screen of the stack is given: its `route` with the parameters, and the `navigation` of its own place. */
export type ScreenProps<Name extends RouteName> = NativeStackScreenProps<Routes, Name>
