import { useIsFocused } from '@react-navigation/native'
import { LinearGradient } from 'expo-linear-gradient'
import { type ReactNode, useEffect, useState } from 'react'
import { Keyboard, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { CloseButton } from '../../../Components/buttons/CloseButton'
import { AboveKeyboard } from '../../../Components/inputs/AboveKeyboard'
import { useKeyboardShown } from '../../../Components/inputs/useKeyboardShown'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { FONT_STYLE } from '../../../config/brand'
import { UPDATE_GO_TO_ORDER, UPDATE_GO_TO_WALLET } from '../../../core/AppActionTypes'
import { dispatchAction } from '../../../core/AppContext'
import { Image } from '../../../platform/Image'
import type { StoryPage } from '../../../records/feed'
import { openCart } from '../../../services/cart/openCart'
import { useDebounce } from '../../../services/timing/useDebounce'
import { Colors } from '../../../theme/Colors'
import { ProgressBar } from './ProgressBar'
import { StoryPageView } from './StoryPageView'
import { useStoryProgress } from './storyProgress'
import { type ReplyView, StoryReplyFooter } from './StoryReplyFooter'

type StoryContainerProps = {
  storyPagesList: StoryPage[]
  onComplete: () => void
  /** Lets customers reply to a page. */
  replyView?: ReplyView & { isShowReply?: boolean }
  /** Replaces the reply button. */
  footerComponent?: ReactNode
}

/** Plays a story. A tap opens the next or the previous page, a finger held down pauses the page. */
export function StoryContainer({ storyPagesList, onComplete, replyView, footerComponent }: StoryContainerProps) {
  const { height } = useWindowDimensions()
  const { debounce } = useDebounce()
  const [current, setCurrent] = useState(0)
  const [isTouched, setIsTouched] = useState(false)
  const count = storyPagesList.length
  const page = storyPagesList[current]
  const runPageAction = pageActions.get(page?.tg)
  const isTyping = useKeyboardShown()
  // Also pauses below another screen: at its end, the story would close that screen instead of itself.
  const isPaused = !useIsFocused() || isTouched || isTyping || count === 0
  const progress = useStoryProgress(current, isPaused, () => {
    if (current + 1 < count) setCurrent(current + 1)
    else onComplete()
  })

  // Preload all images, so that pages don't have to wait for them.
  useEffect(() => {
    const images = storyPagesList.flatMap(({ image }) => image || [])
    if (images.length > 0) Image.prefetch(images).catch(() => {})
  }, [storyPagesList])

  const footer =
    footerComponent ?? (replyView?.isShowReply ? <StoryReplyFooter progressIndex={current} {...replyView} /> : null)

  const renderZone = (label: string, next: number) => (
    <Pressable
      role="button"
      accessibilityLabel={label}
      onPressIn={() => {
        Keyboard.dismiss()
        setIsTouched(true)
      }}
      onPressOut={() => setIsTouched(false)}
      // With a handler for long presses, releasing a held finger doesn't count as a tap.
      delayLongPress={300}
      onLongPress={() => {}}
      onPress={() => (count === 0 ? onComplete() : setCurrent(Math.min(Math.max(next, 0), count - 1)))}
      style={styles.zone}
    />
  )
  return (
    <View style={styles.screen}>
      <StoryPageView key={current} page={page} isPaused={isPaused} />
      <View style={[styles.zones, { top: height / 4 }]}>
        {renderZone('Previous page', current - 1)}
        {renderZone('Next page', current + 1)}
      </View>
      {footer && <AboveKeyboard style={styles.reply}>{footer}</AboveKeyboard>}
      <View style={styles.top}>
        <ProgressBar count={count} current={current} progress={progress} />
        <CloseButton size={25} hitSlop={12} onPress={() => debounce(onComplete)} />
      </View>
      {runPageAction && (
        <LinearGradient colors={shade} style={styles.footer}>
          <PressableOpacity
            onPress={() =>
              debounce(() => {
                // Close the story first: its target is on the home screen or opens above it.
                onComplete()
                runPageAction()
              })
            }
            style={styles.action}
          >
            <AppText style={styles.actionText}>{page.cta_text}</AppText>
          </PressableOpacity>
        </LinearGradient>
      )}
    </View>
  )
}

/** What the button of a page does, by `tg`. Pages with an unknown `tg` have no button. */
const pageActions = new Map<string | undefined, () => unknown>([
  ['menu', () => dispatchAction({ type: UPDATE_GO_TO_ORDER, goToOrder: true })],
  ['wallet', () => dispatchAction({ type: UPDATE_GO_TO_WALLET, goToWallet: true })],
  ['cart', () => openCart()],
])

const shade = ['rgba(51, 51, 51, 0)', Colors.black_text] as const
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.black },
  zones: { position: 'absolute', left: 0, right: 0, bottom: 0, flexDirection: 'row' },
  zone: { flex: 1 },
  reply: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  top: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingTop: 10, paddingRight: 10 },
  footer: {
    position: 'absolute',
    left: 10,
    right: 10,
    bottom: 10,
    alignItems: 'center',
    paddingTop: 40,
    paddingBottom: 65,
    borderBottomLeftRadius: 10,
    borderBottomRightRadius: 10,
    pointerEvents: 'box-none',
  },
  action: {
    paddingHorizontal: 30,
    paddingVertical: 10,
    borderRadius: 25,
    backgroundColor: Colors.white,
    boxShadow: '0 2px 5px rgba(0, 0, 0, 0.3)',
  },
  actionText: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 14, textAlign: 'center' },
})
