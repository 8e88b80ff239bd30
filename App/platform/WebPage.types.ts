import type { StyleProp, ViewStyle } from 'react-native'

export type WebPageProps = {
  uri: string
  /** Each address that the page comes to; in a browser those of the app's own host, and those that the page posts */
  onUrl?: (url: string) => void
  /** What the page posts to the app */
  onMessage?: (text: string) => void
  onLoaded?: () => void
  style?: StyleProp<ViewStyle>
}
