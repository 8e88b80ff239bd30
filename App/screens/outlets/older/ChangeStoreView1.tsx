import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { Icon } from '../../../Components/Icon'
import { MarqueeText } from '../../../Components/MarqueeText'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { Toolbar } from '../../../Components/toolbar/Toolbar'
import { FONT_STYLE } from '../../../config/brand'
import { Screens } from '../../../config/Screens'
import { useAppState } from '../../../core/AppContext'
import { NavigationService } from '../../../core/NavigationService'
import { getStoresList } from '../../../services/storage/storageHelpers'
import { joinTexts } from '../../../services/texts/commonUtils'
import { useDebounce } from '../../../services/timing/useDebounce'
import { Colors } from '../../../theme/Colors'

/** With more outlets, the customer chooses a position on a map instead of an outlet from the list. */
const MAX_LISTED_OUTLETS = 10

/** Shows the current outlet, and a way to another if there are several. */
export function ChangeStoreView1() {
  const outlet = useAppState(state => state.currentStoreData)
  const [count, setCount] = useState(0)
  useEffect(() => void getStoresList().then(outlets => setCount(outlets?.length ?? 0)), [])
  const { debounce } = useDebounce()

  function change() {
    if (count > MAX_LISTED_OUTLETS) NavigationService.navigate(Screens.CurrentLocationScreen, { source: 'home' })
    else if (count > 1)
      NavigationService.navigate(Screens.StoreSelectorScreen, { source: 'home', changestore: 'Explore' })
  }
  return (
    <View style={styles.screen}>
      <Toolbar type="normal" toolbarTitle="Your Outlet" onBackPress={NavigationService.goBack} />
      {outlet && (
        <PressableOpacity onPress={() => debounce(change)} style={styles.bar}>
          <Icon name="location" size={18} color={Colors.appColor} />
          <MarqueeText bounce passDurationMs={8000} gap={120} delay={1000} style={styles.place}>
            {joinTexts(outlet.locality, outlet.city)}
          </MarqueeText>
          {count > 1 && <AppText style={styles.change}>Change Store</AppText>}
        </PressableOpacity>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  bar: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 15 },
  place: { fontSize: 15, fontFamily: FONT_STYLE.INTER_MEDIUM },
  change: { marginLeft: 'auto', fontSize: 13, fontFamily: FONT_STYLE.INTER_SEMIBOLD, color: Colors.appColor },
})
