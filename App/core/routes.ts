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

/** The parameters of each route. Routes that aren't listed take any parameters. */
type RouteParameters = {
  SplashScreen: undefined
  LoginScreen:
    | {
        /** Where to go after signing in */
        nextRoute?: string
        /** What the splash screen already knows */
        whatsappApiResponse?: WhatsappLoginReply
        whatsappLoginToken?: string
        /** Opens the first screen without a sign-in. Only set on iPhones, if a sign-in link has opened the app. */
        openAsGuest?: () => void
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
  /** The customer from the sign-in reply, with `phone` without the country code */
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
        /** The reservation whose bill was just paid */ reservationData?: PaymentRequest['reservationData']
      }
    | undefined
  StoriesScreen: { storyPagesList: StoryPage[]; storyData: StoryRecord }
  PaymentGatewayScreen: PaymentRequest
  TrackOrder: {
    orderId?: Loose
    orderType?: Loose
    /** "fromHomeFeedViewOrder", "pastOrderFeed" or "transactions" */
    src?: string
    /** The list entry that opened the screen */
    pastOrderDetails?: OrderSummary | OrderRecord
    showRejectedView?: boolean
    /** After a payment: the order that was just loaded */
    cartResponse?: CartResponse
    rewardResponse?: OrderRewardReply
    reservationData?: PaymentRequest['reservationData']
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
  /** With the source "past_order", the customer can't change order and outlet. */
  RaiseConcernScreen: { orderId?: Loose; outletLocality?: string; source?: string } | undefined
  RateOrderScreen: {
    pastOrderDetails: OrderToRate
    rateOrderCallback?: () => void
  }
  /** `uploadTime` is the date from the article's card. */
  BlogScreen: { id?: Loose; uploadTime?: string } | undefined
  /** The photo of the customer's list, as the phone returns it */
  UploadScreen: { orderactive: string; ressponsss: { uri: string; path: string } }
  UploadCartScreen: { orderactive?: string; fileName?: string; filePath?: string; ressponsss: UploadReply }
  /** With `isReadOnly` it shows a placed order, otherwise an order that can be placed. */
  PastOrderDetailsScreen: {
    orderId?: Loose
    isReadOnly?: boolean
    pastOrderDetails?: { businessId?: Loose; re_order?: Loose }
    showRejectedView?: boolean
    oldOrderId?: Loose
  }
  // The older pages with deals and articles, and their shop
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
  /** `walletData` comes from the card that opens it. */
  WalletHistoryScreen: {
    walletData: WalletDetailsReply & { walletDetails: [WalletData, ...WalletData[]] }
    /** Reloads the wallet below. */
    getWalletApiCallback?: () => void
  }
  AllRewardsScreen: {
    /** 1: available, 2: the customer's own, 3: upcoming, 4: expired or redeemed */
    type: Loose
    /** Shows only rewards that haven't been revealed. */
    isScratchable?: boolean
    refreshRewardsCallback?: () => void
  }
  ReferEarnScreen: undefined
  LocationLoadingScreen:
    | {
        /** "app start" finds the first outlet; "dine in" checks whether the customer is at the current one. */
        source?: string
        isCurrentLocationCta?: boolean
        noOutletFoundCallback?: (noneFound: boolean) => void
        /** "cart" if the cart asks for a table */
        type?: string
        /** Called if dine-in ended without a table: the screen below returns to the previous order type. */
        showSelectOrderTypeBottomSheet?: () => void
        onTableDataReceived?: (tableName?: string) => void
        onRefreshCartHandler?: () => void
      }
    | undefined
  ScanAndOrderScreen: TableScanParameters
  QrCodeScanScreen: TableScanParameters
  DineInWelcomeScreen:
    | { tableNo?: string; waiterName?: string; /** Called when the guest continues. */ onDineInCallback?: () => void }
    | undefined
  ReservationScreen: undefined
  ReservationConfirmationScreen: {
    reservationData?: ReservationSummary
    /** "make_reservation" after a booking */
    source?: string
    isPaymentAvailable?: boolean
    /** Returns the text for this page or for the card. */
    getPaymentMessage?: (isOwnPage?: boolean) => string
    /** Shows a plain header instead of the reservation's status. */
    isDetailScreen?: boolean
  }
  ReservationsHistoryScreen: undefined
  /** Pays the bill of a reservation, or a bill at the current outlet. */
  TessaraPayScreen:
    | {
        /** The button to the menu then resets the stack to the home screen. */
        cantGoBack?: boolean
        reservationData?: PaymentRequest['reservationData']
      }
    | undefined
  StoreSelectorScreenNew: OutletSelectorParameters
  StoreSelectorScreenV2: OutletSelectorParameters
  /** Lists outlets near a city, a locality or a saved address. With `isCurrentLocationFlow`, `outletList` has them. */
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
        /** The button to the menu then resets the stack to the home screen. */
        cantGoBack?: boolean
        /** "Pack" if the cart was opened from the packs */
        source?: string
        isReadOnly?: boolean
        /** The order to show in read-only mode */
        orderId?: Loose
      }
    | undefined
  /** "home" lists the outlet's promo codes, "Cart" those for the cart. */
  PromoScreen:
    | {
        source?: string
        promos?: PromoRecord[] | null | ''
        orderDetails?: OrderRecord
        orderItemDetails?: OrderItemDetail[]
      }
    | undefined
  PromoLandingScreen: { maxDiscountPromo?: PromoRecord; onPromoLandingClose?: () => void } | undefined
  PromoSuccessScreen:
    | {
        source?: string
        discount?: Loose
        appliedPromo?: PromoRecord
        discountType?: Loose
      }
    | undefined
  DeliveryAddressScreen:
    | {
        /** With "cart" the customer chooses an address; otherwise they manage their addresses. */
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
    /** Receives the chosen place. */
    getData: (found: { item: { latitude?: Loose; longitude?: Loose } }) => void
    onCurrentLocationPress?: () => void
  }
  LocalityAddressFormScreen: AddressCallbacks & {
    title?: string
    isEditMode?: boolean
    passedAddressData?: DeliveryAddress
    /** The locality from the map */
    passedLocalityData?: { LocalityName?: string; CityName?: string } | DeliveryAddress
    latitude?: Loose
    longitude?: Loose
    /** For outlets with fixed localities */
    localityMapping?: Loose
    locality_list?: LocalityEntry[]
    currentSelectedLocality?: LocalityEntry
    newAddress?: boolean
  }
  AddressFormScreen:
    | {
        /** "1" opens `LocalityAddressFormScreen` instead. */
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
        /** Only `name`, `city`, `state` and the position are read from it. */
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
  /** Shows the outlets around a position. */
  StoreSelectorMapScreen: { curLatitude?: Loose; curLongitude?: Loose; locJson?: string } | undefined
  /** Shows the outlets around the last chosen place. */
  MapScreen: { source?: string } | undefined
  StoreSelectorScreen: { source?: string; changestore?: string } | undefined
  NearestDeliveryStoreListScreen: { storesList?: StoreData[]; source?: string } | undefined
  SearchLocationScreen: { filteredCityList?: CityRow[] } | undefined
  /** Searches a section, or the whole menu if there is no such section. */
  Search: { keyword?: string; source?: string; sectionName?: string; sectionId?: string } | undefined
  /** Lists items from several sections. */
  CollectionsListScreen: { collectionId?: Loose; collectionName?: string; collections?: boolean } | undefined
  /** The home feed's row with the measures */
  SafetyMeasures: { safetyMeasuresData?: FeedRow } | undefined
  RatingAndReviewScreen: undefined
  /** `NetBankingList` and `AddNewCardScreen` return the choice and close. */
  NetBankingList:
    | {
        bankList?: PaymentOption[]
        category?: PaymentCategory
        onBankSelect?: (bank: PaymentOption, category?: PaymentCategory) => void
      }
    | undefined
  AddNewCardScreen: { onAddNewCard?: (card: NewCardDetails) => void } | undefined
  /** Searches a section if there is a `sectionId`. */
  SearchHome: { keyword?: string; sectionId?: Loose; sectionName?: string } | undefined
  MenuCategoryList: SectionParameters
  ExploreMenuSectionsScreen: SectionParameters
  /** Shows one item: cards pass its record, links its ids or its slug. */
  MenuItemDetail:
    | {
        menuItemData?: MenuItem
        /** Loads the item from the menu by `menuItemData`. */
        isApiDriven?: boolean
        sectionId?: Loose
        itemId?: Loose
        slug?: string
        isDeepLink?: boolean
        isSlashView?: boolean
        /**
         * "cart" if the cart is below. Going back then calls `refreshCart`, or `refreshCart2` if the cart has no lines.
         */
        source?: string
        refreshCart?: () => void
        refreshCart2?: () => void
      }
    | undefined
  MenuToppingsWizardDiscountFlowSheetScreen:
    | {
        /** The two steps from `getDiscountFlowWizardListV2` */
        toppingsData?: WizardStep[]
        menuItem?: MenuItem
        /** Receives the finished line. */
        onWizardBogoSheetAddClickCallback?: (line: CartLine) => void
      }
    | undefined
  MenuToppingsWizardBogoSheetScreen: {
    /** The two steps from `getWizardListV2` */
    toppingsData: WizardStep[]
    menuItem: MenuItem
    /** The items of the first section can be chosen instead. */
    sectionData: MenuSection[]
    /** Receives the finished line. Without it, the wizard adds the line to the cart. */
    onWizardBogoSheetAddClickCallback?: (line: CartLine) => void
    /** Called after the line was added. */
    callSuggestionsApi?: () => void
  }
}
/** Callbacks that receive a saved address */
type AddressCallbacks = {
  onRefreshList?: () => void
  onDeliveryAddressSelect?: (address: DeliveryAddress, isNew?: boolean) => void
}
/** A section by its id, or by its slug with `apiDriven` */
type SectionParameters =
  | {
      comingfrom?: string
      sectionId?: Loose
      slug?: Loose
      apiDriven?: boolean
      sectionName?: string
      viewType?: Loose
      /** The item whose variants are listed first */
      subSection?: SubSection | SubSection[] | null
      /** Shows large images. */
      isPriceSlashView?: boolean
    }
  | undefined
/** Callbacks for the result of the scan, as in `LocationLoadingScreen` */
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

/** The props of a screen: its `route` with the parameters, and its own `navigation` */
export type ScreenProps<Name extends RouteName> = NativeStackScreenProps<Routes, Name>
