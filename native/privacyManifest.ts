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

/** For the App Store. Expo and CocoaPods add which restricted functions of the phone the libraries use. */
export const privacyManifest: NonNullable<ExpoConfig['ios']>['privacyManifests'] = {
  NSPrivacyTracking: true,
  // Facebook's SDK uses this host only if the customer allows tracking, and iPhones block it otherwise.
  NSPrivacyTrackingDomains: ['ep1.facebook.com'],
  NSPrivacyCollectedDataTypes: Object.entries(purposes).map(([type, uses]) => ({
    NSPrivacyCollectedDataType: `NSPrivacyCollectedDataType${type}`,
    NSPrivacyCollectedDataTypeLinked: true,
    NSPrivacyCollectedDataTypeTracking: uses.includes('DeveloperAdvertising'),
    NSPrivacyCollectedDataTypePurposes: uses.map(use => `NSPrivacyCollectedDataTypePurpose${use}`),
  })),
}
