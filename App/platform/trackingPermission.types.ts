export type TrackingPermission = {
  /** Asks, once, whether the app may tell others who the customer is; later calls repeat the answer. */
  askTrackingPermission(): Promise<boolean>
  /** The answer so far, without asking: false until the customer has agreed. */
  isTrackingAllowed(): Promise<boolean>
}
