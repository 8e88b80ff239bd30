import { Image } from 'expo-image'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { FONT_STYLE } from '../../config/brand'
import { Config } from '../../config/serviceAddresses'
import type { MenuSectionEntry } from '../../records/menu'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'

type MenuSectionCardProps = { item: MenuSectionEntry; isSelected: boolean; onItemClick: () => void }

/** One section in the strip above its dishes */
export function MenuSectionCard({ item, isSelected, onItemClick }: MenuSectionCardProps) {
  const { width } = useWindowDimensions()
  return (
    <PressableOpacity
      role="tab"
      accessibilityLabel={item.sectionName}
      aria-selected={isSelected}
      style={[styles.tile, { width: width / 5 }, isSelected && styles.selected]}
      onPress={onItemClick}
    >
      <Image
        source={item.image ? Config.STATIC_IMG_URL + item.image : Images.monochrome}
        placeholder={Images.monochrome}
        style={styles.picture}
      />
      <AppText numberOfLines={2} style={[styles.name, isSelected && styles.selectedName]}>
        {item.sectionName}
      </AppText>
      <View style={[styles.bar, isSelected && styles.selectedBar]} />
    </PressableOpacity>
  )
}

const styles = StyleSheet.create({
  tile: { height: 110, alignItems: 'center', paddingTop: 8 },
  selected: { borderTopLeftRadius: 10, borderTopRightRadius: 10, backgroundColor: Colors.appColorFadeXl },
  picture: { width: 50, height: 50, borderRadius: 25 },
  name: {
    marginTop: 4,
    paddingHorizontal: 2,
    fontSize: 12,
    lineHeight: 15,
    textAlign: 'center',
    color: Colors.text_color,
  },
  selectedName: { fontFamily: FONT_STYLE.INTER_BOLD, color: Colors.appColor },
  bar: {
    position: 'absolute',
    bottom: 0,
    width: '90%',
    height: 5,
    borderTopLeftRadius: 5,
    borderTopRightRadius: 5,
  },
  selectedBar: { backgroundColor: Colors.appColor },
})
