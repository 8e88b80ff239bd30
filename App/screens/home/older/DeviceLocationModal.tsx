import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText, Heading } from '../../../Components/AppText'
import { CtaButton } from '../../../Components/buttons/CtaButton'
import { Icon } from '../../../Components/Icon'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { Spinner } from '../../../Components/states/Spinner'
import { FONT_STYLE } from '../../../config/brand'
import { Screens } from '../../../config/Screens'
import { NavigationService } from '../../../core/NavigationService'
import type { Position } from '../../../platform/location'
import { showFailure, showToast } from '../../../platform/toasts'
import type { StoreData } from '../../../records/outlet'
import type { ServerReply } from '../../../records/readers'
import { FETCH_NEAREST_OUTLET_API } from '../../../services/api/ApiUrls'
import { fetchReply } from '../../../services/api/fetchReply'
import { locateCustomer } from '../../../services/outlets/locateCustomer'
import { openOutletSelector } from '../../../services/outlets/outletSelector'
import { switchStore } from '../../../services/outlets/switchStore'
import { Colors } from '../../../theme/Colors'
import { ModalCard } from '../overlays/ModalCard'

type DeviceLocationModalProps = { show: boolean; onClose: () => void }

/** The older version of `LocationBottomSheet`. Nothing shows it yet. */
export function DeviceLocationModal({ show, onClose }: DeviceLocationModalProps) {
  const [isLocating, setIsLocating] = useState(false)
  const isShown = useRef(show)
  isShown.current = show
  const isWanted = () => isShown.current
  useEffect(() => () => void (isShown.current = false), [])

  function close() {
    setIsLocating(false)
    onClose()
  }
  function openSelector(showNoNearestOutletMsg?: boolean) {
    close()
    openOutletSelector({ showNoNearestOutletMsg })
  }
  async function enable() {
    setIsLocating(true)
    const found = await locateCustomer({ timeout: 60_000, highAccuracy: false, isWanted })
    if (typeof found !== 'string') return goToOutletsAround(found)
    if (['denied', 'coarse', 'blocked', 'disabled'].includes(found)) showToast('Location permission not granted')
    else if (!['off', 'CANCELLED', 'ended'].includes(found)) showFailure()
    setIsLocating(false)
  }
  async function goToOutletsAround({ latitude, longitude }: Position) {
    const url = FETCH_NEAREST_OUTLET_API(latitude, longitude)
    const reply = await fetchReply<ServerReply & { list?: StoreData[] }>(url)
    if (!reply) setIsLocating(false)
    if (!isWanted()) return
    if (!reply) return showFailure()
    const { status, list } = reply
    if (status !== 1 || !list?.length) return openSelector(true)
    close()
    if (list.length === 1) return void switchStore(list[0], { delay: 500 })
    NavigationService.navigate(Screens.NearestStoreListScreen, {
      outletList: list,
      isCurrentLocationFlow: true,
      source: '',
    })
  }

  if (!show) return null
  return (
    <ModalCard label="Device Location is not enabled" onBack={close}>
      <View style={styles.column}>
        <View style={styles.circle}>
          <Icon name="location" size={28} color={Colors.error_red} />
        </View>
        <Heading style={styles.title}>Device Location is not enabled</Heading>
        <AppText style={styles.text}>
          Please enable device location to ensure accurate address and faster delivery
        </AppText>
        <View style={styles.divider} />
        {isLocating ? (
          <Spinner size={30} width={3} color={Colors.appColor} />
        ) : (
          <>
            <PressableOpacity onPress={() => openSelector()} style={styles.search}>
              <Icon name="search" size={18} color={Colors.appColor} />
              <AppText style={styles.searchText}>Search Location Manually</AppText>
            </PressableOpacity>
            <CtaButton text="Enable Device Location" onClick={enable} />
          </>
        )}
      </View>
    </ModalCard>
  )
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: 14 },
  circle: {
    width: 56,
    height: 56,
    borderRadius: 28,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.light_red3,
  },
  title: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 17 },
  text: { fontSize: 14, lineHeight: 20, color: Colors.grey2, textAlign: 'center' },
  divider: { alignSelf: 'stretch', height: 1, backgroundColor: Colors.separator_color },
  search: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 5 },
  searchText: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 14, color: Colors.appColor },
})
