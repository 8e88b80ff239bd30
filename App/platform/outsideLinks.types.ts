import type { Loose } from '../records/readers'

export type Place = { latitude?: Loose; longitude?: Loose; name?: string }

export type OutsideLinks = {
  /** Opens a web page, a call, a chat … outside the app. Returns false if that isn't possible or allowed. */
  openUrl(url: string): Promise<boolean>
  callNumber(number: Loose): void
  /** Shows the position and its name in the phone's maps. */
  openOutletDirections(place: Place): void
  /** Starts a WhatsApp message to this number. Without one, the customer chooses the contact. */
  openWhatsApp(text: string, number?: Loose): Promise<boolean>
  /** Opens the app's page in the store. */
  openStorePage(): void
  /** Opens the app's page in the phone's settings. */
  openAppSettings(): void
}
