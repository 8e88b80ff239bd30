import type { StyleProp, ViewStyle } from 'react-native'

export type WebPageProps = {
  uri: string
  /**
   * Called with each URL that the page opens. In browsers, only for pages on the app's own host and for pages that post
   * their URL.
   */
  onUrl?: (url: string) => void
  /** Called with the texts that the page posts to the app. */
  onMessage?: (text: string) => void
  onLoaded?: () => void
  style?: StyleProp<ViewStyle>
}
