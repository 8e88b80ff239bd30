import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText, Heading } from '../../Components/AppText'
import { CloseButton } from '../../Components/buttons/CloseButton'
import { Icon } from '../../Components/Icon'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { BottomSheetWrapper } from '../../Components/sheets/BottomSheetWrapper'
import { FONT_STYLE } from '../../config/brand'
import type { OrderSummary } from '../../records/order'
import type { StoreData } from '../../records/outlet'
import { joinTexts } from '../../services/texts/commonUtils'
import { Colors } from '../../theme/Colors'
import type { ConcernType } from './concern'

type ListOf<Entry> = { list: Entry[]; onItemClick: (entry: Entry) => void }
type ListProps =
  | (ListOf<ConcernType> & { isConcernView: true; isOrderView?: never; isOutletView?: never })
  | (ListOf<OrderSummary> & { isConcernView?: never; isOrderView: true; isOutletView?: never })
  | (ListOf<StoreData> & { isConcernView?: never; isOrderView?: never; isOutletView: true })

type ConcernListSheetProps = ListProps & { showSheet: boolean; title: string; onClose: () => void }

/** Lets the customer choose a type of concern, a recent order or an outlet. A press outside changes nothing. */
export function ConcernListSheet(props: ConcernListSheetProps) {
  const { showSheet, title, onClose } = props
  const { height } = useWindowDimensions()
  return (
    <BottomSheetWrapper closeOnPressMask showSheet={showSheet} onClose={onClose}>
      <View style={[styles.panel, { maxHeight: height - 120 }]}>
        <View style={styles.header}>
          <Heading style={styles.title}>{title}</Heading>
          <CloseButton onPress={onClose} />
        </View>
        <FlatList
          data={rowsOf(props)}
          keyExtractor={({ id }) => id}
          renderItem={({ item }) => <Row {...item} />}
          ItemSeparatorComponent={Separator}
          ListEmptyComponent={<AppText style={styles.text}>No data found.</AppText>}
        />
      </View>
    </BottomSheetWrapper>
  )
}

type RowProps = { id: string; heading?: string; text: string; note?: string; onPress: () => void }

const formatLocality = ({ locality, city }: { locality?: string; city?: string }) => joinTexts(locality, city)

function rowsOf(props: ListProps): RowProps[] {
  if (props.isOrderView)
    return props.list.map(order => ({
      id: String(order.id),
      heading: `#${order.id}`,
      text: formatLocality(order),
      note: order.startTime,
      onPress: () => props.onItemClick(order),
    }))
  if (props.isOutletView)
    return props.list.map(outlet => ({
      id: String(outlet.id),
      text: formatLocality(outlet),
      onPress: () => props.onItemClick(outlet),
    }))
  return props.list.map(type => ({
    id: String(type.id),
    text: type.name ?? '',
    onPress: () => props.onItemClick(type),
  }))
}

const Row = ({ heading, text, note, onPress }: RowProps) => (
  <PressableOpacity style={styles.row} onPress={onPress}>
    <View style={styles.texts}>
      {heading && <AppText style={styles.heading}>{heading}</AppText>}
      <AppText style={styles.text}>{text}</AppText>
      {note && <AppText style={styles.note}>{note}</AppText>}
    </View>
    <Icon name="chevron-right" size={16} color={Colors.grey2} />
  </PressableOpacity>
)

const Separator = () => <View style={styles.separator} />

const styles = StyleSheet.create({
  panel: { padding: 10, backgroundColor: Colors.white },
  header: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 8 },
  title: { flex: 1, fontSize: 19, fontFamily: FONT_STYLE.INTER_BOLD },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 48,
    paddingHorizontal: 8,
    paddingVertical: 10,
  },
  separator: { height: 1, backgroundColor: Colors.separator_color },
  texts: { flex: 1, gap: 2 },
  heading: { fontSize: 15, fontFamily: FONT_STYLE.INTER_BOLD },
  text: { fontSize: 15 },
  note: { fontSize: 12.5, color: Colors.grey2 },
})
