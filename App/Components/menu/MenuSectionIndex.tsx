import { type ReactNode, useEffect } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { registerOpenSheet } from '../../core/openSheets'
import { FocusTrap } from '../../platform/FocusTrap'
import { Image } from '../../platform/Image'
import { useDebounce } from '../../services/timing/useDebounce'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { Images } from '../../theme/Images'
import { AppText, Heading } from '../AppText'
import { CloseButton } from '../buttons/CloseButton'
import { Icon } from '../Icon'
import { PressableOpacity } from '../PressableOpacity'
import { Portal } from '../sheets/OverlayHost'

type MenuSectionIndexProps = { title: string; bottom?: number; onClose: () => void; children: ReactNode }

/** Shows a panel with the sections of the menu. */
export function MenuSectionIndex({ title, bottom = 30, onClose, children }: MenuSectionIndexProps) {
  useEffect(() => registerOpenSheet(onClose), [onClose])
  return (
    <Portal>
      <View style={styles.layer}>
        <Pressable role="button" accessibilityLabel={`Hide ${title}`} style={styles.mask} onPress={onClose} />
        <View role="dialog" aria-modal aria-label={title} style={[styles.panel, { marginBottom: bottom }]}>
          <FocusTrap />
          <View style={styles.header}>
            <Heading style={styles.title}>{title}</Heading>
            <CloseButton size={26} onPress={onClose} />
          </View>
          {children}
        </View>
      </View>
    </Portal>
  )
}

type MenuIndexButtonProps = { text: 'Menu' | 'Categories'; bottom: number; onPress: () => void }

export function MenuIndexButton({ text, bottom, onPress }: MenuIndexButtonProps) {
  const { debounce } = useDebounce()
  return (
    <PressableOpacity
      accessibilityLabel={`All sections of the ${text.toLowerCase()}`}
      style={[styles.pill, { bottom }]}
      onPress={() => debounce(onPress)}
    >
      {text === 'Menu' ? (
        <Image source={Images.dish_ic_white} style={styles.dish} />
      ) : (
        <Icon name="list" size={18} color={Colors.white} />
      )}
      <AppText style={styles.pillText}>{text}</AppText>
    </PressableOpacity>
  )
}

const styles = StyleSheet.create({
  layer: { flex: 1, justifyContent: 'flex-end', backgroundColor: Colors.translucent },
  mask: { position: 'absolute', inset: 0 },
  panel: { marginHorizontal: 40, overflow: 'hidden', borderRadius: 18, backgroundColor: Colors.white },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 18,
    paddingVertical: 14,
    borderBottomWidth: 1,
    borderBottomColor: Colors.separator_color,
  },
  title: { flex: 1, fontSize: 20, fontFamily: FONT_STYLE.INTER_BOLD },
  pill: {
    position: 'absolute',
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 18,
    paddingVertical: 11,
    borderRadius: 24,
    backgroundColor: Colors.black_text,
    ...Helpers.elevatedCard,
  },
  dish: { width: 18, height: 18 },
  pillText: { fontSize: 15, fontFamily: FONT_STYLE.INTER_BOLD, color: Colors.white },
})
