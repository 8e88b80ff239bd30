export type TrackingPermission = {
  /** Asks the customer once whether other companies may know who they are. Later calls return the same answer. */
  askTrackingPermission(): Promise<boolean>
  /** Returns the answer without asking. It is false until the customer has agreed. */
  isTrackingAllowed(): Promise<boolean>
}
