/*
 * Checks the conversion from window coordinates to those of the sheets. With a status bar of 24, a
 * view at 300 with a height of 40 gets the top 300 - 24 = 276 and the bottom 276 + 40 = 316.
 */
import { renderHook } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import type { View } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { useAnchorBox } from './useAnchorBox'

const phone = { frame: { x: 0, y: 0, width: 412, height: 892 }, insets: { top: 24, bottom: 0, left: 0, right: 0 } }
const wrapper = ({ children }: { children: ReactNode }) => (
  <SafeAreaProvider initialMetrics={phone}>{children}</SafeAreaProvider>
)

test('on phones, a sheet that points at a view isn’t too low by the height of the status bar', () => {
  // Reports at once, so the box is there without waiting.
  const view = { measureInWindow: report => report(20, 300, 372, 40) } as View
  const anchor = { current: view }
  const { result } = renderHook(() => useAnchorBox(anchor), { wrapper })
  expect(result.current).toEqual({ top: 276, bottom: 316 })
})
