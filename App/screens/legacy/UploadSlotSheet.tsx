import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { Icon } from '../../Components/Icon'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { SimpleButton } from '../../Components/SimpleButton'
import { TitledBottomSheet } from '../../Components/TitledBottomSheet'
import { FONT_STYLE } from '../../config/brand'
import { showToast } from '../../platform/toasts'
import type { DeliverySlot } from '../../records/cart'
import { sameId } from '../../records/readers'
import { Colors } from '../../theme/Colors'
import { firstSlotOf, type ListSlot, slotTime } from './uploadOrder'

type UploadSlotSheetProps = {
  days: DeliverySlot[]
  chosen?: ListSlot
  onSelect: (slot: ListSlot) => void
  onClose: () => void
}

/** The day and the hour of a list's delivery */
export function UploadSlotSheet({ days, chosen, onSelect, onClose }: UploadSlotSheetProps) {
  const [date, setDate] = useState(chosen?.date)
  const [slot, setSlot] = useState(chosen)
  const [unfolded, setUnfolded] = useState<'dates' | 'times'>()
  const fold = (list: typeof unfolded) => setUnfolded(known => (known === list ? undefined : list))
  const slots = days.find(day => day.date === date)?.slots ?? []
  return (
    <TitledBottomSheet showSheet title="Select Delivery Slot" onBottomSheetClose={onClose}>
      <ScrollView style={styles.sheet} contentContainerStyle={styles.content}>
        <AppText style={styles.title}>Select Slot Date</AppText>
        <Box text={date} label="Slot date" onPress={() => fold('dates')} />
        {unfolded === 'dates' &&
          days.map(day => (
            <Row
              key={day.date}
              text={day.date ?? ''}
              isChosen={day.date === date}
              onPress={() => {
                setDate(day.date)
                setSlot(firstSlotOf(day))
                setUnfolded(undefined)
              }}
            />
          ))}
        <AppText style={styles.title}>Select Slot Time</AppText>
        <Box
          text={slot ? slotTime(slot.slot) : date && 'No Slots available'}
          label="Slot time"
          onPress={() => fold('times')}
        />
        {unfolded === 'times' &&
          slots.map(option => (
            <Row
              key={String(option.id)}
              text={slotTime(option)}
              isChosen={sameId(option.id, slot?.slot.id)}
              onPress={() => {
                setSlot({ date: date!, slot: option })
                setUnfolded(undefined)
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
            onClick={() => (slot ? onSelect(slot) : showToast('Please select available slots'))}
          />
        </View>
      </View>
    </TitledBottomSheet>
  )
}

const Box = ({ text = '', label, onPress }: { text?: string; label: string; onPress: () => void }) => (
  <PressableOpacity role="button" accessibilityLabel={`${label}: ${text}`} style={styles.box} onPress={onPress}>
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
  title: { marginTop: 6, fontSize: 16, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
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
