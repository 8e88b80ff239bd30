import { chooseFirstScreen, type StartFacts, usesSavedOutlet } from './firstScreen'

const located: StartFacts = {
  isAndroid: true,
  isSignedIn: true,
  isGpsEnabled: true,
  hasPermission: true,
  hasSavedOutlet: true,
  hasFilledCart: false,
  considerSavedOutletSelection: false,
  disableAutoOutletSelectionFlow: false,
}

test.each<[string, Partial<StartFacts>, string, boolean]>([
  ['an Android customer who is signed out', { isSignedIn: false }, 'sign in', false],
  [
    'an iPhone customer who is signed out',
    { isAndroid: false, isSignedIn: false, hasPermission: undefined },
    'locate',
    false,
  ],
  ['location on', {}, 'locate', false],
  ['location not known yet', { isGpsEnabled: undefined, hasPermission: undefined }, 'locate', false],
  ['location off', { isGpsEnabled: false }, 'saved outlet', true],
  ['location refused', { hasPermission: false }, 'saved outlet', true],
  ['a filled cart', { hasFilledCart: true }, 'saved outlet', true],
  ['a filled cart of no known outlet', { hasFilledCart: true, hasSavedOutlet: false }, 'locate', false],
  ['location off and no outlet yet', { isGpsEnabled: false, hasSavedOutlet: false }, 'locate', false],
  ['a brand that keeps the outlet', { considerSavedOutletSelection: true }, 'saved outlet', true],
  ['a brand whose customers choose', { disableAutoOutletSelectionFlow: true }, 'choose an outlet', false],
  [
    'the same with location off',
    { disableAutoOutletSelectionFlow: true, isGpsEnabled: false },
    'choose an outlet',
    true,
  ],
])('%s', (_, facts, screen, keepsOutlet) => {
  expect(chooseFirstScreen({ ...located, ...facts })).toBe(screen)
  expect(usesSavedOutlet({ ...located, ...facts })).toBe(keepsOutlet)
})
