import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { FONT_STYLE } from '../../config/brand'
import { buildSetting } from '../../config/buildSettings'
import { Image } from '../../platform/Image'
import { openUrl } from '../../platform/outsideLinks'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { Images } from '../../theme/Images'
import type { AccountMenuEntry } from './accountMenu'

type DebounceProps = { debounce: (action: () => void) => void }

export function AccountMenuCard({ entries, debounce }: DebounceProps & { entries: AccountMenuEntry[] }) {
  return (
    <View style={[styles.menu, Helpers.elevatedCard]}>
      {entries.map(({ title, icon, open }, index) => (
        <PressableOpacity
          key={icon}
          onPress={() => debounce(open)}
          style={[styles.entry, index > 0 && styles.entryBelow]}
        >
          <Image source={Images[icon]} tintColor={Colors.appColor} contentFit="contain" style={styles.entryIcon} />
          <AppText style={styles.entryTitle}>{title}</AppText>
        </PressableOpacity>
      ))}
    </View>
  )
}

type AccountFooterProps = DebounceProps & { version: string; signOutText: string; onSignOut: () => void }

export function AccountFooter({ version, signOutText, onSignOut, debounce }: AccountFooterProps) {
  const openMaker = () => void openUrl(buildSetting('TESSARA_SITE_URL') ?? '')
  return (
    <>
      <View style={styles.about}>
        <AppText style={styles.version}>{version}</AppText>
        <PressableOpacity
          role="link"
          accessibilityLabel="Powered by Tessara"
          onPress={() => debounce(openMaker)}
          style={styles.maker}
        >
          <AppText style={styles.makerText}>Powered by</AppText>
          <Image source={Images.tessara_logo} contentFit="cover" style={styles.makerLogo} />
        </PressableOpacity>
      </View>
      <PressableOpacity onPress={() => debounce(onSignOut)} style={styles.signOut}>
        <AppText style={styles.signOutText}>{signOutText}</AppText>
      </PressableOpacity>
    </>
  )
}

const styles = StyleSheet.create({
  menu: { paddingHorizontal: 18, paddingVertical: 4, borderRadius: 16, backgroundColor: Colors.white },
  entry: { flexDirection: 'row', alignItems: 'center', gap: 16, minHeight: 52 },
  entryBelow: { borderTopWidth: 1, borderTopColor: Colors.lightGrey },
  entryIcon: { width: 20, height: 20 },
  entryTitle: { flex: 1, fontFamily: FONT_STYLE.INTER_MEDIUM, fontSize: 15 },

  about: { alignItems: 'center', gap: 4, marginTop: 8 },
  version: { fontSize: 12, color: Colors.text_color_grey },
  maker: { flexDirection: 'row', alignItems: 'center', gap: 4, padding: 6 },
  makerText: { fontSize: 13, color: Colors.text_color_grey },
  // The image has wide margins, which are cut off.
  makerLogo: { width: 90, height: 20 },
  signOut: { alignSelf: 'center', paddingVertical: 8, paddingHorizontal: 25 },
  signOutText: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 15, color: Colors.text_color_grey },
})
