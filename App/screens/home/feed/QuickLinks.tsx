import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { FONT_STYLE } from '../../../config/brand'
import { lightAppColor } from '../../../config/flags'
import { Screens } from '../../../config/Screens'
import { UPDATE_GO_TO_LOCKER, UPDATE_GO_TO_ORDER } from '../../../core/AppActionTypes'
import { dispatchAction, useAppState } from '../../../core/AppContext'
import { NavigationService } from '../../../core/NavigationService'
import { Image } from '../../../platform/Image'
import { isOn } from '../../../records/readers'
import { requireSignIn } from '../../../services/session/requireSignIn'
import { useDebounce } from '../../../services/timing/useDebounce'
import { Colors } from '../../../theme/Colors'
import { Helpers } from '../../../theme/Helpers'
import { Images } from '../../../theme/Images'

type QuickLinkTile = {
  title: string
  subtitle: string
  image: number
  open: () => unknown
  /**
   * In a half-width tile: image size as a share of the tile's width, and how far the image overlaps the bottom and
   * right edges
   */
  half: [share: number, below: number, right: number]
  /** In a full-width tile: image size minus the tile's height, and the same overlaps */
  wide: [larger: number, below: number, right: number]
}

const pay: QuickLinkTile = {
  title: 'Pay & Save',
  subtitle: 'Pay bill at outlet',
  image: Images.direct_pay_ql,
  open: () => requireSignIn(() => NavigationService.navigate(Screens.TessaraPayScreen)),
  half: [0.7, 17, 23],
  wide: [0, 0, 0],
}
const reserve: QuickLinkTile = {
  title: 'Book & Dine',
  subtitle: 'Make a Reservation',
  image: Images.reserve_ql,
  open: () => requireSignIn(() => NavigationService.navigate(Screens.ReservationScreen)),
  half: [0.73, 12, 23],
  wide: [30, 0, 0],
}
const menu: QuickLinkTile = {
  title: 'Explore the Menu',
  subtitle: 'Explore seasonal favs',
  image: Images.menu_ql,
  open: () => dispatchAction({ type: UPDATE_GO_TO_ORDER, goToOrder: true }),
  half: [0.65, 15, 8],
  wide: [0, 10, -10],
}
const packs: QuickLinkTile = {
  title: 'PACKS',
  subtitle: 'Sip, Save & Savor',
  image: Images.vuzezu_locker_ql,
  open: () => dispatchAction({ type: UPDATE_GO_TO_LOCKER, goToLocker: true }),
  half: [0.62, 3, 20],
  wide: [-10, 0, 0],
}

const GAP = 8

/** Shows two to four shortcuts, depending on what the outlet offers. The last of three takes the full width. */
export function QuickLinks() {
  const width = useWindowDimensions().width - 30
  const takesBills = useAppState(({ currentStoreData }) => isOn(currentStoreData ? currentStoreData.tessara_pay : 0))
  const sellsPacks = useAppState(({ currentStoreData }) => isOn(currentStoreData ? currentStoreData.package_locker : 0))
  const { debounce } = useDebounce()
  const tiles = [takesBills && pay, reserve, menu, sellsPacks && packs].filter(tile => tile !== false)
  return (
    <View style={styles.block}>
      {tiles.map((tile, index) => (
        <Tile
          key={tile.title}
          tile={tile}
          width={width}
          isWide={tiles.length === 3 && index === 2}
          onPress={() => debounce(tile.open)}
        />
      ))}
    </View>
  )
}

type TileProps = { tile: QuickLinkTile; width: number; isWide: boolean; onPress: () => void }

function Tile({ tile, width, isWide, onPress }: TileProps) {
  const halfWidth = (width - GAP) / 2
  const size = isWide ? { width, height: width / 4 } : { width: halfWidth, height: halfWidth / 1.3 }
  const [share, below, right] = isWide ? tile.wide : tile.half
  const imageSize = isWide ? width / 4 + share : halfWidth * share
  return (
    <PressableOpacity onPress={onPress} style={[Helpers.elevatedCard, styles.tile, size]}>
      <View style={styles.clipped}>
        <Image
          source={tile.image}
          contentFit="contain"
          contentPosition="bottom right"
          style={[styles.image, { width: imageSize, height: imageSize, bottom: -below, right: -right }]}
        />
      </View>
      <View style={[styles.texts, isWide && styles.besideImage]}>
        <AppText style={styles.title}>{tile.title}</AppText>
        <LinearGradient colors={pill} locations={[0, 0.78]} start={[0, 0]} end={[1, 0]} style={styles.pill}>
          <AppText style={styles.subtitle}>{tile.subtitle}</AppText>
        </LinearGradient>
      </View>
    </PressableOpacity>
  )
}

const pill = lightAppColor
  ? ([Colors.appColor, 'rgba(0, 102, 48, 0)'] as const)
  : ([Colors.appColorFade, 'rgba(230, 255, 242, 0)'] as const)
const styles = StyleSheet.create({
  block: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP, marginTop: 15, marginHorizontal: 15 },
  tile: { borderRadius: 15, backgroundColor: Colors.white },
  // Clips the image at the tile's edge. The tile itself can't: that would cut off its shadow.
  clipped: { ...StyleSheet.absoluteFill, borderRadius: 15, overflow: 'hidden' },
  image: { position: 'absolute' },
  texts: { alignItems: 'flex-start', gap: 4, padding: 10 },
  besideImage: { flex: 1, justifyContent: 'center' },
  title: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 14, color: Colors.blackFade },
  pill: { paddingVertical: 3, paddingHorizontal: 8, marginLeft: -4, borderRadius: 10 },
  subtitle: {
    fontFamily: FONT_STYLE.INTER_SEMIBOLD,
    fontSize: 11,
    color: lightAppColor ? Colors.blackFade : Colors.appColor,
  },
})
