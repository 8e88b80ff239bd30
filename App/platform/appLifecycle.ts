import { AppState } from 'react-native'
import type { IsInForeground, IsOpened, OnForeground } from './appLifecycle.types'
import { phoneOs } from './phoneOs'

export const isInForeground: IsInForeground = () => AppState.currentState !== 'background'

export const isOpened: IsOpened = () => phoneOs() === 'android' || isInForeground()

export const onForeground: OnForeground = listener => {
  // iPhones report two states when the app is left or opened, and none while it starts.
  let active = isInForeground()
  const subscription = AppState.addEventListener('change', state => {
    if ((state === 'active') === active) return
    active = !active
    listener(active)
  })
  return () => subscription.remove()
}
