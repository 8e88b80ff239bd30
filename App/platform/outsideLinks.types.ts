import type { Loose } from '../records/readers'

export type Place = { latitude?: Loose; longitude?: Loose; name?: string }

export type OutsideLinks = {
  /** Opens a web page, a call, a chat … outside the app; false when nothing can open it, or when it must not be. */
  openUrl(url: string): Promise<boolean>
  callNumber(number: Loose): void
  /** Shows the way in the phone's maps, with the name at the place. */
  openOutletDirections(place: Place): void
  /** Begins a message in WhatsApp, to this number or to whomever the customer chooses. */
  openWhatsApp(text: string, number?: Loose): Promise<boolean>
  /** The app's own page in the phone's store */
  openStorePage(): void
  /** The app's own page in the phone's settings */
  openAppSettings(): void
}
