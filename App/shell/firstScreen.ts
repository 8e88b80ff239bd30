type FirstScreen = 'sign in' | 'saved outlet' | 'choose an outlet' | 'locate'

export type StartFacts = {
  isAndroid: boolean
  isSignedIn: boolean
  /** Undefined if the phone hasn't replied yet: it counts as switched on. */
  isGpsEnabled?: boolean | null
  hasPermission?: boolean | null
  hasSavedOutlet: boolean
  /** Items or packs were chosen at the saved outlet. */
  hasFilledCart: boolean
  considerSavedOutletSelection: boolean
  disableAutoOutletSelectionFlow: boolean
}

/** Returns which screen follows the splash screen. */
export function chooseFirstScreen(facts: StartFacts): FirstScreen {
  if (facts.isAndroid && !facts.isSignedIn) return 'sign in'
  if (facts.disableAutoOutletSelectionFlow) return 'choose an outlet'
  return usesSavedOutlet(facts) ? 'saved outlet' : 'locate'
}

/**
 * Returns whether to keep the saved outlet. Customers are located again at each start, unless they have a filled cart
 * or can't be located.
 */
export function usesSavedOutlet(facts: StartFacts): boolean {
  const cannotLocate = facts.isGpsEnabled === false || facts.hasPermission === false
  return facts.hasSavedOutlet && (facts.considerSavedOutletSelection || facts.hasFilledCart || cannotLocate)
}
