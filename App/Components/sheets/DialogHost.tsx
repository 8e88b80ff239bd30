import { useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { onBackPress } from '../../platform/backButton'
import { FocusTrap } from '../../platform/FocusTrap'
import { onDialog } from '../../platform/dialogs'
import type { Dialog, DialogButton } from '../../platform/dialogs.types'
import { useBlockOnOpen } from '../../platform/blockPresses'
import { Colors } from '../../theme/Colors'
import { AppText } from '../AppText'
import { PressableOpacity } from '../PressableOpacity'

/** Shows the dialogs of browsers one at a time, the newest first. */
export function DialogHost() {
  const [dialogs, setDialogs] = useState<{ key: number; dialog: Dialog }[]>([])
  useEffect(() => {
    let key = 0
    return onDialog(dialog => {
      const entry = { key: ++key, dialog }
      setDialogs(others => [...others, entry])
    })
  }, [])
  const newest = dialogs.at(-1)
  if (!newest) return null
  const close = () => setDialogs(others => others.filter(other => other !== newest))
  return <DialogCard key={newest.key} {...newest.dialog} onClose={close} />
}

function DialogCard({ title, text, buttons, cancelable, onClose }: Dialog & { onClose: () => void }) {
  const isAnswered = useRef(false)
  useBlockOnOpen()
  function choose(button?: DialogButton) {
    if (isAnswered.current) return
    isAnswered.current = true
    onClose()
    button?.onPress?.()
  }
  const dismiss = () => cancelable && choose()
  useEffect(
    () =>
      onBackPress(() => {
        dismiss()
        return true
      }),
    // eslint-disable-next-line react-hooks/exhaustive-deps -- a dialog never changes
    [],
  )
  return (
    <View style={styles.backdrop}>
      <Pressable style={StyleSheet.absoluteFill} accessible={false} onPress={dismiss} />
      <View role="alertdialog" aria-modal aria-label={title || text} style={styles.card}>
        <FocusTrap />
        {title !== '' && <AppText style={styles.title}>{title}</AppText>}
        {text !== '' && <AppText style={styles.text}>{text}</AppText>}
        <View style={styles.buttons}>
          {buttons.map((button, index) => {
            const isMain = index === buttons.length - 1
            return (
              <PressableOpacity
                key={button.text}
                style={[styles.button, isMain && styles.mainButton]}
                onPress={() => choose(button)}
              >
                <AppText style={[styles.label, isMain && styles.mainLabel]}>{button.text}</AppText>
              </PressableOpacity>
            )
          })}
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  backdrop: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'center',
    alignItems: 'center',
    padding: 30,
    backgroundColor: '#00000077',
  },
  card: { width: '100%', maxWidth: 360, padding: 20, borderRadius: 20, backgroundColor: Colors.white },
  title: { fontSize: 19, fontFamily: FONT_STYLE.INTER_BOLD, marginBottom: 8 },
  text: { fontSize: 15, lineHeight: 22, color: Colors.grey2 },
  buttons: { flexDirection: 'row', gap: 10, marginTop: 22 },
  button: {
    flex: 1,
    minHeight: 46,
    paddingHorizontal: 8,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.lightGrey,
  },
  mainButton: { backgroundColor: Colors.appColor },
  label: { fontSize: 15, fontFamily: FONT_STYLE.INTER_SEMIBOLD, textAlign: 'center' },
  mainLabel: { color: Colors.white },
})
