import { ScrollView, StyleSheet } from 'react-native'
import { AppText } from '../../Components/AppText'
import { Icon } from '../../Components/Icon'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { BottomSheetWrapper } from '../../Components/sheets/BottomSheetWrapper'
import { FONT_STYLE } from '../../config/brand'
import type { LocalityEntry } from '../../records/address'
import { type Loose, sameId } from '../../records/readers'
import { Colors } from '../../theme/Colors'

type LocalitySelectorSheetProps = {
  showSheet: boolean
  onClose: () => void
  localityList?: LocalityEntry[]
  /** Its `localityId` */
  currentSelectedLocality?: Loose
  onLocalitySelected: (entry: LocalityEntry) => void
}

/** Lets the customer choose one of the localities that the server knows. */
export function LocalitySelectorSheet(props: LocalitySelectorSheetProps) {
  const { showSheet, onClose, localityList = [], currentSelectedLocality, onLocalitySelected } = props
  return (
    <BottomSheetWrapper showSheet={showSheet} onClose={onClose}>
      <ScrollView style={styles.sheet} contentContainerStyle={styles.list}>
        <AppText role="heading" style={styles.title}>
          Select locality
        </AppText>
        {localityList.map(entry => (
          <PressableOpacity
            key={String(entry.localityId)}
            role="radio"
            aria-checked={sameId(entry.localityId, currentSelectedLocality)}
            style={styles.row}
            onPress={() => onLocalitySelected(entry)}
          >
            <AppText style={styles.name}>{entry.localityName}</AppText>
            {sameId(entry.localityId, currentSelectedLocality) && <Icon name="check" size={18} color={Colors.green} />}
          </PressableOpacity>
        ))}
        {!localityList.length && <AppText style={styles.name}>No localities found.</AppText>}
      </ScrollView>
    </BottomSheetWrapper>
  )
}

const styles = StyleSheet.create({
  sheet: { maxHeight: 480, backgroundColor: Colors.white },
  list: { padding: 20, paddingBottom: 40 },
  title: { marginBottom: 8, fontSize: 17, fontFamily: FONT_STYLE.INTER_BOLD },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 46 },
  name: { flex: 1, fontSize: 15 },
})
