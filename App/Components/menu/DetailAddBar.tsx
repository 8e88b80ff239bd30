import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { FONT_STYLE, rupeeSymbol } from '../../config/brand'
import { useAppState } from '../../core/AppContext'
import type { MenuItem } from '../../records/menu'
import { isUnavailable } from '../../services/menu/itemAvailability'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { AppText } from '../AppText'
import { CtaButton } from '../buttons/CtaButton'
import { Spinner } from '../states/Spinner'
import { MenuItemAddButton } from './MenuItemAddButton'
import { SoldOutNotice } from './SoldOutNotice'
import type { useDetailAdd } from './useDetailAdd'
import type { useItemAdd } from './useItemAdd'

/** Shows the add button below embedded options. */
export function OptionsAddBar({ item, detail }: { item: MenuItem; detail: ReturnType<typeof useDetailAdd> }) {
  const isOut = useAppState(state => isUnavailable(item, state.currentStoreData))
  if (isOut)
    return (
      <Panel>
        <AppText style={styles.out}>OUT OF STOCK</AppText>
      </Panel>
    )
  if (detail.isSoldOut)
    return (
      <Panel>
        <SoldOutNotice />
      </Panel>
    )
  const price = detail.price ? `   |   ${rupeeSymbol}${detail.price}` : ''
  return (
    <View>
      <CtaButton
        isV2Button
        text={`Add${price}`}
        type={detail.isDisabled ? 'disable' : undefined}
        onClick={detail.add}
      />
      {detail.isBusy && <BusyCover />}
    </View>
  )
}

type ItemAddBarProps = { item: MenuItem; adding: ReturnType<typeof useItemAdd>; goToCart: () => void }

/** Shows the add button of an item without embedded options. */
export function ItemAddBar({ item, adding, goToCart }: ItemAddBarProps) {
  if (adding.isSoldOut)
    return (
      <Panel>
        <SoldOutNotice />
      </Panel>
    )
  return (
    <View style={styles.background}>
      <MenuItemAddButton
        data={item}
        isDetailView
        onAddClick={adding.add}
        onPlusClick={adding.addMore}
        onMinusClick={adding.remove}
        goToCart={goToCart}
      />
      {adding.isBusy && <BusyCover />}
    </View>
  )
}

const Panel = ({ children }: { children: ReactNode }) => <View style={styles.panel}>{children}</View>
/** Covers the buttons instead of replacing them, so that they keep the focus. */
const BusyCover = () => (
  <View style={[StyleSheet.absoluteFill, styles.panel]}>
    <Spinner size={26} width={3} color={Colors.appColor} />
  </View>
)

const styles = StyleSheet.create({
  background: { borderTopLeftRadius: 20, borderTopRightRadius: 20, backgroundColor: Colors.white },
  panel: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 76,
    padding: 14,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: Colors.white,
    ...Helpers.elevatedCard,
  },
  out: {
    alignSelf: 'stretch',
    paddingVertical: 12,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: Colors.error_red,
    fontFamily: FONT_STYLE.INTER_BOLD,
    textAlign: 'center',
    color: Colors.error_red,
  },
})
