/*
 * Lays out the app's images, animations, icons and text components in titled groups, each with
 * several settings side by side. The data comes from constants, the icon file and the image table,
 * and goes straight into props. The only state is the rating that the last row of stars shows and
 * changes.
 */
import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import icons from '../../App/Assets/icons.json'
import { AppText } from '../../App/Components/AppText'
import { AutoHeightImage } from '../../App/Components/AutoHeightImage'
import { DashedLine } from '../../App/Components/DashedLine'
import { ExpandableText } from '../../App/Components/ExpandableText'
import { Icon, type IconName } from '../../App/Components/Icon'
import { MarqueeText } from '../../App/Components/MarqueeText'
import { StarRating } from '../../App/Components/StarRating'
import { FONT_STYLE } from '../../App/config/brand'
import { AnimationView } from '../../App/platform/AnimationView'
import { GreyImage } from '../../App/platform/GreyImage'
import { Colors } from '../../App/theme/Colors'
import { Helpers } from '../../App/theme/Helpers'
import { Images } from '../../App/theme/Images'

/**
 * Long enough to need folding on a phone's width. The other text in that group is one short
 * sentence, which shows the component with nothing to fold.
 */
const recipe =
  'Slow-cooked tomato sauce, soft mozzarella, roasted capsicum, sweet corn and black olives on a crust that rests for two days.'
/**
 * The running texts use it in two lengths: once, at 52 characters, and joined to itself, at 104,
 * to be wider than its row on a phone.
 */
const longText = 'Vetal Arcade, 4th Cross Road, Koramangala, Bengaluru'

/** Shows images, animations, texts and icons. */
export function ImagesPage() {
  // Belongs to the 'Food' stars alone. They get both the value and its setter, so a tap comes back
  // as the new rating; the four rows above have fixed ratings and no onRate.
  const [rating, setRating] = useState(3)
  // Weights and icons are listed from their sources, so a new font or icon appears here without a
  // change. A family or icon name is also the React key and has to be unique. The ratings 2.5 and
  // 4.3 are there for partly filled stars. In the running text group the space differs: a short
  // text, a box that fills the row, and a row of 200, where the icon's 16 and the gap of 8 leave
  // 176 for the text. Each image is drawn twice, coloured above and grey below, for comparison.
  return (
    <View style={styles.page}>
      <Part name="Weights">
        {Object.values(FONT_STYLE).map(family => (
          <AppText key={family} style={{ fontFamily: family, fontSize: 16 }}>
            {family} ₹449.50
          </AppText>
        ))}
        <AppText style={{ color: Colors.appColor }}>
          Use code <AppText style={{ fontFamily: FONT_STYLE.INTER_BOLD }}>PIZZA50</AppText> today
        </AppText>
      </Part>
      <Part name="Icons">
        <View style={styles.icons}>
          {(Object.keys(icons) as IconName[]).map(name => (
            <View key={name} style={styles.icon}>
              <Icon name={name} />
              <AppText numberOfLines={1} style={{ fontSize: 9 }}>
                {name}
              </AppText>
            </View>
          ))}
        </View>
      </Part>
      <Part name="Stars">
        {[0, 2.5, 4.3, 5].map(value => (
          <StarRating key={value} rating={value} size={18} />
        ))}
        <StarRating label="Food" rating={rating} size={32} onRate={setRating} />
      </Part>
      <Part name="Running text">
        <View style={styles.row}>
          <MarqueeText style={{ fontFamily: FONT_STYLE.INTER_BOLD }}>Fits</MarqueeText>
          <Icon name="info" size={16} />
        </View>
        <View style={styles.row}>
          <View style={Helpers.fill}>
            <MarqueeText speed={50}>{longText + longText}</MarqueeText>
          </View>
          <Icon name="chevron-down" size={16} />
        </View>
        <View style={[styles.row, { width: 200 }]}>
          <MarqueeText bounce passDurationMs={2000}>
            {longText}
          </MarqueeText>
          <Icon name="edit" size={16} />
        </View>
      </Part>
      <Part name="Folded text">
        <ExpandableText text={recipe} />
        <ExpandableText text="Short and sweet." />
      </Part>
      <Part name="Dashed lines">
        <DashedLine />
        <View style={styles.row}>
          <View style={{ height: 60 }}>
            <DashedLine isVertical color={Colors.green_material} dash={6} gap={5} thickness={2} />
          </View>
          <AppText>An upright one</AppText>
        </View>
      </Part>
      <Part name="Colour and grey">
        <View style={styles.row}>
          {[Images.incar_order_completed, Images.truecaller_logo, Images.default_pic].map((source, index) => (
            <View key={index}>
              <GreyImage isGrey={false} source={source} contentFit="contain" style={styles.image} />
              <GreyImage isGrey source={source} contentFit="contain" style={styles.image} />
            </View>
          ))}
        </View>
      </Part>
      <Part name="Images of unknown height">
        <AutoHeightImage isLocalImage source={Images.incar_dinein_illus} style={{ width: 300 }} />
        <AutoHeightImage placeholder isBlogBannerImage style={{ width: 200 }} />
      </Part>
      <Part name="Animations">
        <View style={styles.row}>
          <AnimationView source={Images.gift_lottie} loop style={styles.image} />
          <AnimationView source={Images.success_tick_animation} style={styles.image} />
          <AnimationView source={Images.confetti_success} loop cover style={styles.image} />
        </View>
      </Part>
    </View>
  )
}

/**
 * Titles a group. The spacing between the children comes from the gap in the style, so they need
 * no margins of their own.
 */
const Part = ({ name, children }: { name: string; children: ReactNode }) => (
  <View style={styles.part}>
    <AppText style={styles.name}>{name}</AppText>
    {children}
  </View>
)

/**
 * An icon cell has a fixed size to keep the grid even, which is why its name is cut to one line.
 * On a page 390 wide, the padding leaves 358, enough for five cells of 62 in a row.
 */
const styles = StyleSheet.create({
  page: { padding: 16, gap: 24 },
  part: { gap: 8 },
  name: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 18, color: Colors.appColor },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  icons: { flexDirection: 'row', flexWrap: 'wrap' },
  icon: { width: 62, height: 50, alignItems: 'center' },
  image: { width: 100, height: 100 },
})
