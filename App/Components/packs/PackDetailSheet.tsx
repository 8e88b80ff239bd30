import { type Ref, useMemo, useState } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { Screens } from '../../config/Screens'
import { NavigationService } from '../../core/NavigationService'
import { useBlockOnChange } from '../../platform/blockPresses'
import { useReplacedFocus } from '../../platform/useReplacedFocus'
import type { PackOption, PackRecord } from '../../records/pack'
import { isOn, type Loose, sameId, wholeNumber } from '../../records/readers'
import { goToCart } from '../../services/cart/openCart'
import { changePackUnits, usePackUnits } from '../../services/packs/packRedemption'
import { getBestValueOption } from '../../services/packs/packRules'
import { isLoggedIn } from '../../services/storage/storageHelpers'
import { isValidVal } from '../../services/texts/commonUtils'
import { Colors } from '../../theme/Colors'
import { AppText, Heading } from '../AppText'
import { CtaButton } from '../buttons/CtaButton'
import { ctaStyles } from '../buttons/ctaLook'
import { HtmlText } from '../HtmlText'
import { Icon, type IconName } from '../Icon'
import { useClosingSheet } from '../menu/useClosingSheet'
import { PressableOpacity } from '../PressableOpacity'
import { BottomSheetWrapper } from '../sheets/BottomSheetWrapper'
import { PackCard } from './PackCard'
import { PackOptionCard } from './PackOptionCard'

type PackDetailSheetProps = { data: PackRecord; purchased: boolean; lockerId?: Loose; onClose: () => void }

/** Shows a pack on offer with its options, or a bought one with its remaining units. */
export function PackDetailSheet({ data: pack, purchased, lockerId, onClose }: PackDetailSheetProps) {
  const { height } = useWindowDimensions()
  const { isOpen, close } = useClosingSheet(onClose)
  return (
    <BottomSheetWrapper showSheet={isOpen} onClose={close} height={500} isItemWidget closeOnPressMask>
      <View style={[styles.panel, { maxHeight: height - 130 }]}>
        <ScrollView contentContainerStyle={[styles.content, purchased && styles.aboveBar]}>
          <PackCard data={pack} purchased={purchased} isDetailView />
          {!purchased && <Sizes pack={pack} lockerId={lockerId} close={close} />}
          {purchased && isValidVal(pack.termsCondition) && (
            <View style={styles.terms}>
              <AppText style={styles.heading}>Terms & Conditions</AppText>
              <HtmlText html={pack.termsCondition!} style={styles.termsText} />
            </View>
          )}
        </ScrollView>
        {purchased && <RedeemBar pack={pack} close={close} />}
      </View>
    </BottomSheetWrapper>
  )
}

/** Sorts the option with the highest saving first. */
const bySaving = (one: PackOption, other: PackOption) => wholeNumber(other.save) - wholeNumber(one.save)

function Sizes({ pack, lockerId, close }: { pack: PackRecord; lockerId?: Loose; close: () => void }) {
  const best = getBestValueOption(pack.items)
  const [selected, setSelected] = useState(() => {
    const inStock = pack.items?.filter(({ isStock }) => isOn(isStock))
    return (getBestValueOption(inStock) ?? best)?.id
  })
  const options = useMemo(() => [...(pack.items ?? [])].sort(bySaving), [pack])
  if (!options.length) return null
  return (
    <View role="radiogroup">
      <Heading style={[styles.heading, styles.choose]}>Choose Your Pack</Heading>
      {options.map(option => (
        <PackOptionCard
          key={String(option.id)}
          data={option}
          parentItem={pack}
          lockerId={lockerId}
          bestValue={sameId(option.id, best?.id)}
          isSelected={sameId(option.id, selected)}
          onItemClick={() => setSelected(option.id)}
          handleOnClose={close}
        />
      ))}
    </View>
  )
}

/** Shows the units in the food cart and the button to the cart. */
function RedeemBar({ pack, close }: { pack: PackRecord; close: () => void }) {
  const quantity = usePackUnits(pack)
  useBlockOnChange(quantity > 0)
  const mainButton = useReplacedFocus()
  const change = (action: 'add' | 'delete') => void changePackUnits(pack, action)
  if (quantity === 0)
    return (
      <View style={styles.bar}>
        <CtaButton ref={mainButton} isV2Button text="Redeem" onClick={() => change('add')} />
      </View>
    )
  return (
    <View style={[ctaStyles.panel, styles.bar, styles.stepperRow]}>
      <View style={styles.stepper}>
        <Step icon="minus" label="Remove one" onPress={() => change('delete')} />
        <AppText accessibilityLabel={`${quantity} in your cart`} style={styles.quantity}>
          {quantity}
        </AppText>
        <Step ref={mainButton} icon="plus" label="Add one more" onPress={() => change('add')} />
      </View>
      <View style={styles.checkout}>
        <CtaButton text="Checkout" showCartIcon onClick={() => checkOut(close)} />
      </View>
    </View>
  )
}

type StepProps = { ref?: Ref<View>; icon: IconName; label: string; onPress: () => void }
const Step = ({ ref, icon, label, onPress }: StepProps) => (
  <PressableOpacity ref={ref} accessibilityLabel={label} hitSlop={8} onPress={onPress} style={styles.step}>
    <Icon name={icon} size={18} color={Colors.appColor} />
  </PressableOpacity>
)

function checkOut(close: () => void) {
  close()
  void isLoggedIn().then(isSignedIn =>
    isSignedIn
      ? goToCart({ source: 'Pack' })
      : NavigationService.navigate(Screens.LoginScreen, { nextRoute: 'Pack', source: 'Pack' }),
  )
}

const styles = StyleSheet.create({
  panel: { overflow: 'hidden', borderTopLeftRadius: 20, borderTopRightRadius: 20, backgroundColor: Colors.homeBg },
  content: { paddingTop: 10, paddingBottom: 30 },
  aboveBar: { paddingBottom: 80 },
  heading: { fontSize: 15, fontFamily: FONT_STYLE.INTER_BOLD },
  choose: { marginHorizontal: 19, marginTop: 12, marginBottom: 10 },
  terms: {
    gap: 10,
    marginHorizontal: 15,
    marginTop: 8,
    marginBottom: 12,
    padding: 14,
    borderWidth: 1,
    borderColor: Colors.separator_color,
    borderRadius: 14,
    backgroundColor: Colors.white,
  },
  termsText: { fontSize: 14, color: Colors.black },
  bar: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  stepperRow: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  stepper: {
    flex: 1,
    height: 42,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderWidth: 1,
    borderRadius: 12,
    borderColor: Colors.appColor,
  },
  step: { width: 44, height: '100%', alignItems: 'center', justifyContent: 'center' },
  quantity: { fontSize: 16, fontFamily: FONT_STYLE.INTER_BOLD, color: Colors.appColor },
  checkout: { flex: 1.3 },
})
