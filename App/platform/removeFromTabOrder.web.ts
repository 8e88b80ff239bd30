import type { View } from 'react-native'

export function removeFromTabOrder(view: View | null) {
  const focusables = (view as unknown as Element | null)?.querySelectorAll?.<HTMLElement>('button, [tabindex="0"]')
  focusables?.forEach(focusable => (focusable.tabIndex = -1))
}
