import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { SimpleButton } from '../../Components/buttons/SimpleButton'
import { Icon } from '../../Components/Icon'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { TitledBottomSheet } from '../../Components/sheets/TitledBottomSheet'
import { FONT_STYLE } from '../../config/brand'
import { showToast } from '../../platform/toasts'
import type { DeliverySlot } from '../../records/cart'
import { sameId } from '../../records/readers'
import { Colors } from '../../theme/Colors'
import { firstSlotOf, type ListSlot, slotEntry } from './uploadOrder'

type UploadSlotSheetProps = {
  days: DeliverySlot[]
  chosen?: ListSlot
  /** Called for each choice, before "SELECT" */
  onChoose: (slot: ListSlot) => void
  onSelect: () => void
  onClose: () => void
}

/** Lets the customer choose the day and slot of a photo order. */
export function UploadSlotSheet({ days, chosen, onChoose, onSelect, onClose }: UploadSlotSheetProps) {
  const [expanded, setExpanded] = useState<'dates' | 'times'>()
  const toggle = (list: typeof expanded) => setExpanded(known => (known === list ? undefined : list))
  const slots = days.find(day => day.date === chosen?.date)?.slots ?? []
  return (
    <TitledBottomSheet showSheet whiteHeader title="Select Delivery Slot" titleSize={22} onBottomSheetClose={onClose}>
      <ScrollView style={styles.sheet} contentContainerStyle={styles.content}>
        <AppText style={styles.title}>Select Slot Date</AppText>
        <Box text={chosen?.date} label="Slot date" onPress={() => toggle('dates')} />
        {expanded === 'dates' &&
          days.map(day => (
            <Row
              key={day.date}
              text={day.date ?? ''}
              isChosen={day.date === chosen?.date}
              onPress={() => {
                onChoose(firstSlotOf(day))
                setExpanded(undefined)
              }}
            />
          ))}
        <AppText style={styles.title}>Select Slot Time</AppText>
        <Box text={chosen?.text} label="Slot time" onPress={() => toggle('times')} />
        {expanded === 'times' &&
          slots.map(option => (
            <Row
              key={String(option.id)}
              text={slotEntry(option)}
              isChosen={sameId(option.id, chosen?.slot?.id)}
              onPress={() => {
                onChoose({ date: chosen!.date, slot: option, text: slotEntry(option) })
                setExpanded(undefined)
              }}
            />
          ))}
      </ScrollView>
      <View style={styles.buttons}>
        <View style={styles.half}>
          <SimpleButton type="outline" text="CANCEL" onClick={onClose} />
        </View>
        <View style={styles.half}>
          <SimpleButton
            text="SELECT"
            onClick={() => (chosen?.slot ? onSelect() : showToast('Please select available slots'))}
          />
        </View>
      </View>
    </TitledBottomSheet>
  )
}

const Box = ({ text = '', label, onPress }: { text?: string; label: string; onPress: () => void }) => (
  <PressableOpacity accessibilityLabel={`${label}: ${text}`} style={styles.box} onPress={onPress}>
    <AppText style={styles.half}>{text}</AppText>
    <Icon name="chevron-down" size={16} />
  </PressableOpacity>
)

const Row = ({ text, isChosen, onPress }: { text: string; isChosen: boolean; onPress: () => void }) => (
  <PressableOpacity role="radio" aria-checked={isChosen} style={styles.row} onPress={onPress}>
    <AppText style={styles.half}>{text}</AppText>
    {isChosen && <Icon name="check" size={18} color={Colors.green} />}
  </PressableOpacity>
)

const styles = StyleSheet.create({
  sheet: { maxHeight: 420 },
  content: { gap: 8, padding: 18 },
  title: { marginTop: 6, fontSize: 18, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 46,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: Colors.appColor,
  },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingHorizontal: 14 },
  buttons: { flexDirection: 'row', gap: 12, padding: 15 },
  half: { flex: 1 },
})
