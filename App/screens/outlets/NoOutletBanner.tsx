import { useState } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { AppText } from '../../Components/AppText'
import { Icon } from '../../Components/Icon'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { isBrowser } from '../../platform/phoneOs'
import { Colors } from '../../theme/Colors'

type Banner = { isShown: boolean; offset: Animated.Value; hide: () => void; shake: () => void }

/** The banner shakes if a search finds no outlet nearby. */
export function useNoOutletBanner(shownAtStart = false): Banner {
  const [isShown, setIsShown] = useState(shownAtStart)
  const [offset] = useState(() => new Animated.Value(0))
  function shake() {
    setIsShown(true)
    const moves = [5, -5, 5, -5, 5, -5, 0].map(toValue =>
      Animated.timing(offset, { toValue, duration: 100, useNativeDriver: !isBrowser }),
    )
    Animated.sequence(moves).start()
  }
  return { isShown, offset, hide: () => setIsShown(false), shake }
}

export function NoOutletBanner({ isShown, offset, hide }: Banner) {
  if (!isShown) return null
  return (
    <Animated.View style={{ transform: [{ translateX: offset }] }}>
      <PressableOpacity accessibilityHint="Hides this note" onPress={hide} style={styles.box}>
        <AppText style={styles.text}>
          Oops! We couldn't locate any outlets near you at the moment. Don't worry, there are plenty of other great
          options to explore!
        </AppText>
        <Icon name="close" size={18} color={Colors.error_red} />
      </PressableOpacity>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    gap: 10,
    padding: 14,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: Colors.error_red,
    backgroundColor: Colors.light_red2,
  },
  text: { flex: 1, fontSize: 14, lineHeight: 20 },
})
