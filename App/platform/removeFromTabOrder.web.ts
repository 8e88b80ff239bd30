import type { View } from 'react-native'

export function removeFromTabOrder(view: View | null) {
  const stops = (view as unknown as Element | null)?.querySelectorAll?.<HTMLElement>('button, [tabindex="0"]')
  stops?.forEach(stop => (stop.tabIndex = -1))
}
