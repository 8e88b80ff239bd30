import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { ScreenStateOverlay } from '../../Components/ScreenStateOverlay'
import { Toolbar } from '../../Components/Toolbar'
import { FONT_STYLE } from '../../config/brand'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { switchStore } from '../../services/outlets/switchStore'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { OutletCard } from './OutletCard'
import { useOutletPick } from './useOutletPick'
import { useOutletSearch } from './useOutletSearch'

/** Finds an outlet by a part of its name, locality or city. */
export function OutletSearchScreen({ route }: ScreenProps<'OutletSearchScreen'>) {
  const { storesList, source } = route.params ?? {}
  const { text, setText, isLoading, results, canSearch, isNothingFound } = useOutletSearch(storesList)
  const pick = useOutletPick(outlet => switchStore(outlet, { ifCurrent: 'keepOrder', goToExplore: Boolean(source) }))
  const { height } = useWindowDimensions()
  return (
    <View style={styles.screen}>
      <View style={[Helpers.elevatedCard, styles.header]}>
        {canSearch ? (
          <Toolbar
            type="locality search"
            placeholder="Search for area, city name..."
            keyboardType="web-search"
            autoFocus
            value={text}
            onChangeText={setText}
            onBackPress={NavigationService.goBack}
          />
        ) : (
          <Toolbar type="normal" toolbarTitle="Select Outlet" onBackPress={NavigationService.goBack} />
        )}
      </View>
      <FlatList
        data={results}
        keyExtractor={outlet => String(outlet.id)}
        renderItem={({ item }) => <OutletCard outlet={item} list="search" onPress={() => pick(item)} />}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.list}
        ListHeaderComponent={results.length > 0 ? <AppText style={styles.title}>Select Outlet</AppText> : null}
      />
      {isNothingFound && (
        <AppText accessibilityLiveRegion="polite" style={[styles.none, { top: height / 4 - 30 }]}>
          No outlet found!
        </AppText>
      )}
      <ScreenStateOverlay showLoader={isLoading} />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.homeBg },
  header: {
    zIndex: 1,
    minHeight: 60,
    justifyContent: 'center',
    paddingBottom: 8,
    borderBottomLeftRadius: 20,
    borderBottomRightRadius: 20,
    backgroundColor: Colors.white,
  },
  list: { paddingBottom: 100 },
  title: { paddingHorizontal: 15, paddingTop: 18, fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 16 },
  none: { position: 'absolute', alignSelf: 'center', fontSize: 20, color: Colors.grey3 },
})
