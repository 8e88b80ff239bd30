/*
 * Lets a customer answer the story page on display. One flag switches between a prompt and an open
 * text field: pressing the prompt sets it, and the keyboard's disappearance clears it. The typed
 * text isn't kept here; every change and both buttons are passed to the parent, together with the
 * index of the current page.
 */
import { useEffect, useState } from 'react'
import { Animated, Easing, StyleSheet, TextInput, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { Icon } from '../../../Components/Icon'
import { useKeyboardShown } from '../../../Components/inputs/useKeyboardShown'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { FONT_STYLE } from '../../../config/brand'
import { isBrowser, phoneOs } from '../../../platform/phoneOs'
import { isMotionReduced } from '../../../platform/reducedMotion'
import { Colors } from '../../../theme/Colors'

export type ReplyView = {
  onReplyTextChange: (text: string, page: number) => void
  onReplyButtonClick: (button: 'smiley' | 'send', page: number) => void
}
type StoryReplyFooterProps = ReplyView & {
  /** The page to which the customer replies */
  progressIndex: number
}

/** Shows a button that opens a text field for a reply to the page. */
export function StoryReplyFooter({ progressIndex, onReplyTextChange, onReplyButtonClick }: StoryReplyFooterProps) {
  const [isOpen, setIsOpen] = useState(false)
  const isKeyboardShown = useKeyboardShown()
  // Runs on mount and when the keyboard comes or goes, but not when `isOpen` changes. That matters
  // right after the prompt is pressed: the keyboard isn't up yet, and with `isOpen` among the
  // dependencies the field would close before autoFocus could raise it.
  useEffect(() => {
    if (!isKeyboardShown) setIsOpen(false)
  }, [isKeyboardShown])
  // The key on Prompt mounts it anew for another page, so its arrow starts from rest there.
  return (
    <View style={styles.column}>
      {isOpen ? (
        <View style={styles.row}>
          <PressableOpacity
            accessibilityLabel="Smiley"
            hitSlop={10}
            onPress={() => onReplyButtonClick('smiley', progressIndex)}
          >
            <Icon name="smiley" size={24} />
          </PressableOpacity>
          <TextInput
            autoFocus
            multiline
            numberOfLines={5}
            accessibilityLabel="Reply"
            placeholder="Type a reply..."
            onChangeText={text => onReplyTextChange(text, progressIndex)}
            style={[styles.field, { minHeight: phoneOs() === 'ios' ? 25 : 40 }]}
          />
          <PressableOpacity
            accessibilityLabel="Send"
            hitSlop={10}
            onPress={() => onReplyButtonClick('send', progressIndex)}
          >
            <Icon name="chevron-right" size={24} color={Colors.appColor} />
          </PressableOpacity>
        </View>
      ) : (
        <Prompt key={progressIndex} onPress={() => setIsOpen(true)} />
      )}
    </View>
  )
}

/** Shows the reply button with a bouncing arrow. */
function Prompt({ onPress }: { onPress: () => void }) {
  // The initializer function creates the animated value once; later renders reuse it.
  const [height] = useState(() => new Animated.Value(0))
  useEffect(() => {
    if (isMotionReduced()) return
    // The arrow rises by 15 points in 1.5 seconds, then the loop starts over. The native driver is
    // left out in a browser, which has none.
    const options = { toValue: -15, duration: 1500, easing: Easing.bounce, useNativeDriver: !isBrowser }
    // An endless animation that counted as an interaction would hold back work that waits for
    // interactions to end.
    const bounce = Animated.loop(Animated.timing(height, { ...options, isInteraction: false }))
    bounce.start()
    return () => bounce.stop()
  }, [height])
  return (
    <PressableOpacity accessibilityLabel="Reply" style={styles.prompt} onPress={onPress}>
      <Animated.View style={{ transform: [{ translateY: height }] }}>
        <Icon name="chevron-up" size={22} color={Colors.white} />
      </Animated.View>
      <AppText style={styles.promptText}>Reply</AppText>
    </PressableOpacity>
  )
}

const styles = StyleSheet.create({
  column: { maxHeight: 160, marginHorizontal: '5%', alignItems: 'center' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 12,
    borderRadius: 22,
    backgroundColor: Colors.white,
  },
  field: { flex: 1, maxHeight: 160, paddingVertical: 8, fontSize: 16, color: Colors.black },
  prompt: { alignItems: 'center', gap: 4 },
  promptText: { fontSize: 18, fontFamily: FONT_STYLE.INTER_BOLD, color: Colors.white },
})
