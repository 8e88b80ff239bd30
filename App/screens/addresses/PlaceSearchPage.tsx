import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { Icon } from '../../Components/Icon'
import { AboveKeyboard } from '../../Components/inputs/AboveKeyboard'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { Toolbar } from '../../Components/toolbar/Toolbar'
import { NavigationService } from '../../core/NavigationService'
import { Image } from '../../platform/Image'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'

type PlaceSearchPageProps = {
  text: string
  onType: (text: string) => void
  /** Called by the toolbar's search button */
  onSearch?: () => void
  startsWithKeyboard?: boolean
  children: ReactNode
}

/** Shows a search field for places, and the results below it. */
export function PlaceSearchPage({ text, onType, onSearch, startsWithKeyboard, children }: PlaceSearchPageProps) {
  return (
    <AboveKeyboard style={styles.screen}>
      <View style={styles.header}>
        <Toolbar
          type="locality search"
          keyboardType="web-search"
          placeholder="Search a Location"
          autoFocus={startsWithKeyboard}
          value={text}
          onChangeText={typed => onType(typed.trimStart())}
          onSearchLocalityClick={onSearch}
          onBackPress={() => NavigationService.goBack()}
        />
      </View>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        {children}
      </ScrollView>
    </AboveKeyboard>
  )
}

type PlaceListProps<Place> = {
  places: Place[]
  idOf: (place: Place) => unknown
  nameOf: (place: Place) => string | undefined
  icon?: number
  onChoose: (place: Place) => void
}

export function PlaceList<Place>({ places, idOf, nameOf, icon, onChoose }: PlaceListProps<Place>) {
  return (
    <View style={styles.card}>
      {places.map((place, index) => (
        <PressableOpacity
          key={String(idOf(place))}
          style={[styles.row, index > 0 && styles.separated]}
          onPress={() => onChoose(place)}
        >
          <Image source={icon ?? Images.Map_Marker_OrderSummary} contentFit="contain" style={styles.pin} />
          <AppText style={styles.name}>{nameOf(place)}</AppText>
          <Icon name="chevron-right" size={18} color={Colors.grey3} />
        </PressableOpacity>
      ))}
    </View>
  )
}

export const NothingFound = ({ text }: { text: string }) => <AppText style={styles.nothingFound}>{text}</AppText>

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.homeBg },
  header: { backgroundColor: Colors.white },
  page: { gap: 14, padding: 15, paddingBottom: 60 },
  card: { borderRadius: 16, backgroundColor: Colors.white },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 54, paddingHorizontal: 14 },
  separated: { borderTopWidth: 1, borderTopColor: Colors.separator_color },
  pin: { width: 24, height: 26 },
  name: { flex: 1, fontSize: 15 },
  nothingFound: { marginTop: 60, fontSize: 15, textAlign: 'center', color: Colors.grey2 },
})
