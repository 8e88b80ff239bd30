import { ScrollView, StyleSheet } from 'react-native'
import { AppText, Heading } from '../../Components/AppText'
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
    <BottomSheetWrapper closeOnPressMask showSheet={showSheet} onClose={onClose}>
      <Heading style={styles.title}>Select locality</Heading>
      <ScrollView style={styles.sheet} contentContainerStyle={styles.list}>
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
  title: {
    padding: 20,
    paddingBottom: 8,
    fontSize: 17,
    fontFamily: FONT_STYLE.INTER_BOLD,
    backgroundColor: Colors.white,
  },
  sheet: { maxHeight: 430, backgroundColor: Colors.white },
  list: { paddingHorizontal: 20, paddingBottom: 40 },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 46 },
  name: { flex: 1, fontSize: 15 },
})
