import { StyleSheet, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { useAppState, useDeferredAppState } from '../../../core/AppContext'
import { Image } from '../../../platform/Image'
import { isValidVal } from '../../../services/texts/commonUtils'
import { Colors } from '../../../theme/Colors'
import { Images } from '../../../theme/Images'
import { ReorderCard } from './ReorderCard'

/** Shows the last order and the outlet's licence, with space for the cart bar below. */
export function FeedFooter({ canReorder }: { canReorder: boolean }) {
  const licence = useAppState(({ currentStoreData }) => (currentStoreData ? currentStoreData.fssai_no : ''))
  const hasLines = useDeferredAppState(state => state.addedMenuItems.length > 0)
  return (
    <View style={{ paddingBottom: hasLines ? 120 : 70 }}>
      {canReorder && <ReorderCard />}
      {isValidVal(licence) && licence !== 'N/A' && (
        <View style={styles.licence}>
          <Image source={Images.fssai_monochrome} contentFit="contain" style={styles.icon} />
          <AppText style={styles.text}>{`License No. ${licence}`}</AppText>
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  licence: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 10, paddingTop: 30 },
  icon: { width: 50, height: 25 },
  text: { flexShrink: 1, fontSize: 12, color: Colors.gray_text },
})
