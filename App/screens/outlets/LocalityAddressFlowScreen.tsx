import { Image } from 'expo-image'
import { useEffect, useRef, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { AppText } from '../../Components/AppText'
import { CtaButton } from '../../Components/CtaButton'
import { Icon } from '../../Components/Icon'
import { Loader } from '../../Components/Loader'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { Toolbar } from '../../Components/Toolbar'
import { FONT_STYLE } from '../../config/brand'
import { getAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import type { LocalityRecord } from '../../records/address'
import { type Loose, type PlatformReply, sameId } from '../../records/readers'
import { API_CALL_TYPE, GET_LOCALITY_LIST_API } from '../../services/api/ApiUrls'
import { makeApiCall } from '../../services/api/makeApiCall'
import { newestOnly } from '../../services/api/replyGuards'
import { locateCustomer } from '../../services/outlets/locateCustomer'
import { getUserData } from '../../services/storage/storageHelpers'
import { searchAddresses } from '../../services/texts/fuzzySearch'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'

/** Finds the area of an address by its name; the map's pin goes there. */
export function LocalityAddressFlowScreen({ route }: ScreenProps<'LocalityAddressFlowScreen'>) {
  const { getData, onCurrentLocationPress } = route.params
  const { top } = useSafeAreaInsets()
  const [text, setText] = useState('')
  const { localities, searched, isLoading, search } = useLocalities()
  // What the platform has found for a text is not sifted by it again.
  const shown = text && text !== searched ? matching(localities, text) : localities

  function choose(item: LocalityRecord) {
    getData({ item })
    NavigationService.goBack()
  }
  function useCurrentLocation() {
    if (!onCurrentLocationPress) return
    onCurrentLocationPress()
    NavigationService.goBack()
  }
  return (
    <View style={styles.screen}>
      <View style={[styles.header, { paddingTop: top }]}>
        <Toolbar
          type="locality search"
          keyboardType="web-search"
          placeholder="Search a Location"
          value={text}
          onChangeText={typed => setText(typed.trimStart())}
          onSearchLocalityClick={() => text && search(text)}
          onBackPress={() => NavigationService.goBack()}
        />
      </View>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        <CtaButton isCurrentLocationCta text="Use your Current Location" onClick={useCurrentLocation} />
        {shown.length > 0 ? (
          <>
            <AppText role="heading" style={styles.title}>
              Select Locality
            </AppText>
            <View style={styles.card}>
              {shown.map((item, index) => (
                <PressableOpacity
                  key={String(item.locality_id)}
                  role="button"
                  style={[styles.row, index > 0 && styles.separated]}
                  onPress={() => choose(item)}
                >
                  <Image source={Images.Map_Marker_OrderSummary} contentFit="contain" style={styles.pin} />
                  <AppText style={styles.name}>{`${item.LocalityName}, ${item.CityName}`}</AppText>
                  <Icon name="chevron-right" size={18} color={Colors.grey3} />
                </PressableOpacity>
              ))}
            </View>
          </>
        ) : (
          !isLoading && <AppText style={styles.nothing}>Locality not found!</AppText>
        )}
      </ScrollView>
      <Loader show={isLoading && !localities.length} />
    </View>
  )
}

type NamedLocality = { address?: string; area?: string; city?: string; record: LocalityRecord }

function matching(localities: LocalityRecord[], text: string): LocalityRecord[] {
  const named = localities.map((record): NamedLocality => ({
    address: record.LocalityName,
    area: record.LocalityName,
    city: record.CityName,
    record,
  }))
  return searchAddresses(named, text).map(({ record }) => record)
}

/** All localities at once, and again in order of their distance when the phone tells its place */
function useLocalities() {
  const [localities, setLocalities] = useState<LocalityRecord[]>([])
  const [isLoading, setIsLoading] = useState(true)
  const [searched, setSearched] = useState('')
  const [startRequest] = useState(newestOnly)
  const isHere = useRef(true)
  const hasSearched = useRef(false)

  async function load(text = '', latitude: Loose = '', longitude: Loose = '') {
    const isNewest = startRequest()
    setIsLoading(true)
    const { currentStoreData: outlet } = getAppState()
    const { contactId, contactMappingId } = (await getUserData()) ?? {}
    const address = GET_LOCALITY_LIST_API(
      contactId,
      contactMappingId,
      outlet ? outlet.id : '',
      encodeURIComponent(text),
      latitude,
      longitude,
    )
    let found: LocalityRecord[] = []
    const read = ({ status, data }: PlatformReply & { data?: LocalityRecord[] }) => {
      if (sameId(status, 1)) found = data ?? []
    }
    await makeApiCall(API_CALL_TYPE.GET_CALL, address, read)
    if (!isHere.current || !isNewest()) return
    setLocalities(found)
    setSearched(text)
    setIsLoading(false)
  }
  useEffect(() => {
    isHere.current = true
    async function start() {
      void load()
      const place = await locateCustomer({
        timeout: 60_000,
        highAccuracy: false,
        maximumAge: 50_000,
        isWanted: () => isHere.current && !hasSearched.current,
      })
      if (typeof place !== 'string') await load('', place.latitude, place.longitude)
    }
    void start()
    return () => void (isHere.current = false)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when the search opens
  }, [])
  function search(text: string) {
    hasSearched.current = true
    void load(text)
  }
  return { localities, searched, isLoading, search }
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.homeBg },
  header: { backgroundColor: Colors.white },
  page: { gap: 14, padding: 15, paddingBottom: 60 },
  title: { fontSize: 16, fontFamily: FONT_STYLE.INTER_BOLD },
  card: { borderRadius: 16, backgroundColor: Colors.white },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 54, paddingHorizontal: 14 },
  separated: { borderTopWidth: 1, borderTopColor: Colors.separator_color },
  pin: { width: 24, height: 26 },
  name: { flex: 1, fontSize: 15 },
  nothing: { marginTop: 60, fontSize: 15, textAlign: 'center', color: Colors.grey2 },
})
