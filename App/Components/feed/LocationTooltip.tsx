/*
 * Shows a bubble below an anchor view for as long as the app state asks for it. The OK button, the
 * dimmed area and the handler registered with the open sheets all dispatch the same action, which
 * clears the flag and so unmounts the bubble.
 */
import { type RefObject, useEffect } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { UPDATE_SHOW_LOC_TOOLTIP } from '../../core/AppActionTypes'
import { dispatchAction, useAppState } from '../../core/AppContext'
import { registerOpenSheet } from '../../core/openSheets'
import { Colors } from '../../theme/Colors'
import { AnnouncedText } from '../AnnouncedText'
import { Portal } from '../sheets/OverlayHost'
import { useAnchorBox } from '../sheets/useAnchorBox'
import { GradientButton } from './GradientButton'

const hide = () => dispatchAction({ type: UPDATE_SHOW_LOC_TOOLTIP, showLocTooltip: false })

/** Tells the customer, below the outlet's name, that the app has switched to a nearer outlet. */
export function LocationTooltip({ anchor, isDelayed }: { anchor: RefObject<View | null>; isDelayed?: boolean }) {
  // A deep link to an outlet suppresses the bubble even while the flag is set.
  const isWanted = useAppState(state => state.showLocTooltip && !state.deepLinkBusinessUri)
  // A delay only holds the bubble back. The flag stays set, so the bubble appears once isDelayed
  // turns false.
  return isWanted && !isDelayed && <Bubble anchor={anchor} />
}

function Bubble({ anchor }: { anchor: RefObject<View | null> }) {
  const anchorBox = useAnchorBox(anchor)
  // Registers once per mount. What registerOpenSheet returns becomes the effect's cleanup and runs
  // when the bubble goes. The effect has to stay above the early return, since the anchor's box
  // may be null at first.
  useEffect(() => registerOpenSheet(hide), [])
  if (!anchorBox) return null
  return (
    <Portal>
      <Pressable role="button" accessibilityLabel="Hide" onPress={hide} style={styles.dimmed} />
      <View style={[styles.bubble, { top: anchorBox.bottom }]}>
        <View style={styles.arrow} />
        <AnnouncedText style={styles.text}>
          Your location has been changed to the nearest outlet around you
        </AnnouncedText>
        <GradientButton text="OK" onPress={hide} />
      </View>
    </Portal>
  )
}

const styles = StyleSheet.create({
  dimmed: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.2)' },
  bubble: {
    position: 'absolute',
    left: 20,
    right: 20,
    alignItems: 'center',
    gap: 12,
    padding: 16,
    borderRadius: 12,
    backgroundColor: Colors.lightOrange,
  },
  // A rotated square: only its upper corner sticks out of the bubble.
  arrow: {
    position: 'absolute',
    top: -7,
    left: 43,
    width: 14,
    height: 14,
    transform: [{ rotate: '45deg' }],
    backgroundColor: Colors.lightOrange,
  },
  text: { fontSize: 15, lineHeight: 21, textAlign: 'center' },
})
