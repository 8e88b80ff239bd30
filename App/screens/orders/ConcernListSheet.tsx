import { FlatList, StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { Icon } from '../../Components/Icon'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { TitledBottomSheet } from '../../Components/TitledBottomSheet'
import { FONT_STYLE } from '../../config/brand'
import type { OrderSummary } from '../../records/order'
import type { StoreData } from '../../records/outlet'
import type { Loose } from '../../records/readers'
import { Colors } from '../../theme/Colors'
import type { ConcernType } from './concern'

type ConcernListSheetProps<Entry> = {
  title: string
  list: Entry[]
  /** What stands in a row */
  lines: (entry: Entry) => { text: string; title?: string; note?: string }
  onItemClick: (entry: Entry) => void
  onClose: () => void
}

/** One of the kinds of concerns, recent orders or outlets */
export function ConcernListSheet<Entry extends { id?: Loose }>(props: ConcernListSheetProps<Entry>) {
  const { title, list, lines, onItemClick, onClose } = props
  return (
    <TitledBottomSheet showSheet title={title} onBottomSheetClose={onClose}>
      <FlatList
        data={list}
        keyExtractor={({ id }) => String(id)}
        style={styles.list}
        contentContainerStyle={styles.content}
        ListEmptyComponent={<AppText style={styles.text}>No data found.</AppText>}
        renderItem={({ item }) => {
          const { title: heading, text, note } = lines(item)
          return (
            <PressableOpacity role="button" style={styles.row} onPress={() => onItemClick(item)}>
              <View style={styles.texts}>
                {heading && <AppText style={styles.heading}>{heading}</AppText>}
                <AppText style={styles.text}>{text}</AppText>
                {note && <AppText style={styles.note}>{note}</AppText>}
              </View>
              <Icon name="chevron-right" size={16} color={Colors.grey2} />
            </PressableOpacity>
          )
        }}
      />
    </TitledBottomSheet>
  )
}

const placeOf = ({ locality, city }: { locality?: string; city?: string }) =>
  [locality, city].filter(Boolean).join(', ')

export const typeLines = ({ name = '' }: ConcernType) => ({ text: name })
export const outletLines = (outlet: StoreData) => ({ text: placeOf(outlet) })
export const orderLines = (order: OrderSummary) => ({
  title: `#${order.id}`,
  text: placeOf(order),
  note: order.startTime,
})

const styles = StyleSheet.create({
  list: { maxHeight: 420 },
  content: { padding: 10 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 48,
    paddingHorizontal: 8,
    paddingVertical: 10,
    borderBottomWidth: 1,
    borderBottomColor: Colors.separator_color,
  },
  texts: { flex: 1, gap: 2 },
  heading: { fontSize: 15, fontFamily: FONT_STYLE.INTER_BOLD },
  text: { fontSize: 15 },
  note: { fontSize: 12.5, color: Colors.grey2 },
})
