import { useState } from 'react'
import { StyleSheet, useWindowDimensions } from 'react-native'
import { ListHeader } from '../../../Components/ListHeader'
import { PackList } from '../../../Components/packs/PackList'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { UPDATE_GO_TO_LOCKER } from '../../../core/AppActionTypes'
import { dispatchAction, useAppState } from '../../../core/AppContext'
import { Image } from '../../../platform/Image'
import type { FeedRow } from '../../../records/feed'
import { isOn } from '../../../records/readers'
import { isValidNumber, isValidVal } from '../../../services/texts/commonUtils'
import { useDebounce } from '../../../services/timing/useDebounce'
import { Images } from '../../../theme/Images'

/** Shows the banner for packs and the customer's active packs, if the outlet sells packs. */
export function MenuPacks() {
  const sellsPacks = useAppState(({ currentStoreData: outlet }) => isOn((outlet || {}).package_locker))
  const banner = useAppState(state => state.vuzezuLockerBannerResponse)
  const packs = useAppState(state => state.purchasedPacksResponse.itemDetails)
  if (!sellsPacks) return null
  return (
    <>
      {isValidVal(banner?.menu_linked_image) && <PacksBanner banner={banner!} />}
      {Boolean(packs?.length) && (
        <>
          <ListHeader title="Active Packs" />
          <PackList source="feed" isMenu packsData={packs!} />
        </>
      )}
    </>
  )
}

function PacksBanner({ banner }: { banner: FeedRow }) {
  const width = useWindowDimensions().width - 30
  const { debounce } = useDebounce()
  const [hasFailed, setHasFailed] = useState(false)
  const number = (value: FeedRow['menu_banner_height'], usual: number) => (isValidNumber(value) ? Number(value) : usual)
  const height = (number(banner.menu_banner_height, 150) / number(banner.menu_banner_width, 600)) * width
  return (
    <PressableOpacity
      accessibilityLabel={isValidVal(banner.title) ? banner.title : 'Packs'}
      onPress={() => debounce(() => dispatchAction({ type: UPDATE_GO_TO_LOCKER, goToLocker: true }))}
      style={styles.banner}
    >
      <Image
        source={hasFailed ? Images.default_banner : banner.menu_linked_image}
        placeholder={Images.default_banner}
        placeholderContentFit="cover"
        contentFit={hasFailed ? 'cover' : 'contain'}
        onError={() => setHasFailed(true)}
        style={{ width, height, borderRadius: 15 }}
      />
    </PressableOpacity>
  )
}

const styles = StyleSheet.create({ banner: { marginHorizontal: 15, marginVertical: 10 } })
