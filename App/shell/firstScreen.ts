type FirstScreen = 'sign in' | 'saved outlet' | 'choose an outlet' | 'locate'

export type StartFacts = {
  isAndroid: boolean
  isSignedIn: boolean
  /** Unset while the phone has not answered yet: that counts as switched on. */
  isGpsEnabled?: boolean | null
  hasPermission?: boolean | null
  hasSavedOutlet: boolean
  /** With dishes or packs that were chosen at the saved outlet. */
  hasFilledCart: boolean
  considerSavedOutletSelection: boolean
  disableAutoOutletSelectionFlow: boolean
}

/** Where the splash leads. Whether the saved outlet becomes current is `usesSavedOutlet`. */
export function chooseFirstScreen(facts: StartFacts): FirstScreen {
  if (facts.isAndroid && !facts.isSignedIn) return 'sign in'
  if (facts.disableAutoOutletSelectionFlow) return 'choose an outlet'
  return usesSavedOutlet(facts) ? 'saved outlet' : 'locate'
}

/**
 * People are located afresh wherever that is possible, but not away from a filled cart; else the outlet of the last
 * time serves.
 */
export function usesSavedOutlet(facts: StartFacts): boolean {
  const cannotLocate = facts.isGpsEnabled === false || facts.hasPermission === false
  return facts.hasSavedOutlet && (facts.considerSavedOutletSelection || facts.hasFilledCart || cannotLocate)
}
