import { useEffect } from 'react'
import type { TextProps } from 'react-native'
import { announce } from '../platform/announce'
import { AppText } from './AppText'

/** Use it for messages that appear by themselves: screen readers speak them at once. */
export function AnnouncedText({ children, ...props }: TextProps & { children: string }) {
  useEffect(() => announce(children), [children])
  return (
    <AppText role="alert" {...props}>
      {children}
    </AppText>
  )
}
