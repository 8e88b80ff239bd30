import { chooseFirstScreen, type StartFacts, usesSavedOutlet } from './firstScreen'

const located: StartFacts = {
  android: true,
  signedIn: true,
  gpsEnabled: true,
  permissionAvailable: true,
  hasSavedOutlet: true,
  hasFilledCart: false,
  considerSavedOutletSelection: false,
  disableAutoOutletSelectionFlow: false,
}

test.each<[string, Partial<StartFacts>, string, boolean]>([
  ['an Android customer who is signed out', { signedIn: false }, 'sign in', false],
  [
    'an iPhone customer who is signed out',
    { android: false, signedIn: false, permissionAvailable: undefined },
    'locate',
    false,
  ],
  ['location on', {}, 'locate', false],
  ['location not known yet', { gpsEnabled: undefined, permissionAvailable: undefined }, 'locate', false],
  ['location off', { gpsEnabled: false }, 'saved outlet', true],
  ['location refused', { permissionAvailable: false }, 'saved outlet', true],
  ['a filled cart', { hasFilledCart: true }, 'saved outlet', true],
  ['a filled cart of no known outlet', { hasFilledCart: true, hasSavedOutlet: false }, 'locate', false],
  ['location off and no outlet yet', { gpsEnabled: false, hasSavedOutlet: false }, 'locate', false],
  ['a brand that keeps the outlet', { considerSavedOutletSelection: true }, 'saved outlet', true],
  ['a brand whose customers choose', { disableAutoOutletSelectionFlow: true }, 'choose an outlet', false],
  ['the same with location off', { disableAutoOutletSelectionFlow: true, gpsEnabled: false }, 'choose an outlet', true],
])('%s', (_, facts, screen, keepsOutlet) => {
  expect(chooseFirstScreen({ ...located, ...facts })).toBe(screen)
  expect(usesSavedOutlet({ ...located, ...facts })).toBe(keepsOutlet)
})
