import type { ExpoConfig } from 'expo/config'

/**
 * What the app collects, and for which purposes. Facebook gets the data for advertising, but customer data only if the
 * customer allows tracking.
 */
const purposes: Record<string, ('AppFunctionality' | 'Analytics' | 'DeveloperAdvertising')[]> = {
  Name: ['AppFunctionality', 'DeveloperAdvertising'],
  EmailAddress: ['AppFunctionality', 'DeveloperAdvertising'],
  PhoneNumber: ['AppFunctionality', 'DeveloperAdvertising'],
  UserID: ['AppFunctionality', 'DeveloperAdvertising'],
  DeviceID: ['AppFunctionality'], // for push messages
  PhysicalAddress: ['AppFunctionality'],
  PreciseLocation: ['AppFunctionality'],
  PaymentInfo: ['AppFunctionality'],
  PurchaseHistory: ['AppFunctionality', 'Analytics', 'DeveloperAdvertising'],
  SearchHistory: ['AppFunctionality', 'Analytics', 'DeveloperAdvertising'],
  ProductInteraction: ['Analytics', 'DeveloperAdvertising'],
  Contacts: ['AppFunctionality'], // who gets a gift
  PhotosorVideos: ['AppFunctionality'], // of shopping lists
  CustomerSupport: ['AppFunctionality'],
  OtherUserContent: ['AppFunctionality'], // ratings and instructions
  OtherDataTypes: ['AppFunctionality'], // gender, birthday and anniversary
  CrashData: ['AppFunctionality'],
  PerformanceData: ['AppFunctionality'],
}

type PrivacyManifest = NonNullable<ExpoConfig['ios']>['privacyManifests']

/** For the App Store. Expo and CocoaPods add which restricted functions of the phone the libraries use. */
export const privacyManifest = ({ hasFacebook }: { hasFacebook: boolean }): PrivacyManifest => ({
  NSPrivacyTracking: hasFacebook,
  // Facebook's SDK uses this host only if the customer allows tracking, and iPhones block it otherwise.
  NSPrivacyTrackingDomains: hasFacebook ? ['ep1.facebook.com'] : [],
  NSPrivacyCollectedDataTypes: Object.entries(purposes).map(([type, all]) => {
    const uses = all.filter(use => hasFacebook || use !== 'DeveloperAdvertising')
    return {
      NSPrivacyCollectedDataType: `NSPrivacyCollectedDataType${type}`,
      NSPrivacyCollectedDataTypeLinked: true,
      NSPrivacyCollectedDataTypeTracking: uses.includes('DeveloperAdvertising'),
      NSPrivacyCollectedDataTypePurposes: uses.map(use => `NSPrivacyCollectedDataTypePurpose${use}`),
    }
  }),
})
