import type { StyleProp, ViewStyle } from 'react-native'

export type WebPageProps = {
  uri: string
  /** Each address that the page comes to; in a browser only those of the app's own host */
  onAddress?: (address: string) => void
  /** What the page posts to the app */
  onMessage?: (text: string) => void
  onLoaded?: () => void
  style?: StyleProp<ViewStyle>
}
