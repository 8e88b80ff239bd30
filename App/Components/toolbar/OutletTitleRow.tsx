import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import type { StoreData } from '../../records/outlet'
import { joinTexts } from '../../services/texts/commonUtils'
import { useDebounce } from '../../services/timing/useDebounce'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { AppText, Heading } from '../AppText'
import { Icon } from '../Icon'
import { PressableOpacity } from '../PressableOpacity'

type OutletTitleRowProps = {
  /** Tells screen readers which page this is: the outlet is the same on all of them. */
  page: string
  outlet?: Pick<StoreData, 'name' | 'locality' | 'city'> | '' | null
  onBack: () => void
  children?: ReactNode
}

/** Shows a back button and the outlet of the order. */
export function OutletTitleRow({ page, outlet, onBack, children }: OutletTitleRowProps) {
  const { debounce } = useDebounce()
  return (
    <View style={styles.row}>
      <PressableOpacity accessibilityLabel="Back" hitSlop={12} onPress={() => debounce(onBack)}>
        <Icon name="arrow-back" size={25} />
      </PressableOpacity>
      {outlet ? (
        <View style={styles.texts}>
          <Heading accessibilityLabel={joinTexts(page, outlet.name)} numberOfLines={1} style={styles.name}>
            {outlet.name}
          </Heading>
          <AppText numberOfLines={1} style={styles.locality}>
            {joinTexts(outlet.locality, outlet.city)}
          </AppText>
        </View>
      ) : null}
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { ...Helpers.textRow, columnGap: 12, rowGap: 6 },
  texts: { ...Helpers.rowTexts, gap: 2 },
  name: { fontSize: 16, fontFamily: FONT_STYLE.INTER_BOLD },
  locality: { fontSize: 13, color: Colors.grey2 },
})
