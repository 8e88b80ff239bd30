import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../App/Components/AppText'
import { ComboWizardSheet } from '../../App/Components/customisation/ComboWizardSheet'
import { CustomizationsSheet } from '../../App/Components/customisation/CustomizationsSheet'
import type { PrepareAdd } from '../../App/Components/customisation/sheets.types'
import { ToppingGroupsSheet } from '../../App/Components/customisation/ToppingGroupsSheet'
import { VariantCustomizationsSheet } from '../../App/Components/customisation/VariantCustomizationsSheet'
import { VariantToppingsSheet } from '../../App/Components/customisation/VariantToppingsSheet'
import { PressableOpacity } from '../../App/Components/PressableOpacity'
import { Portal } from '../../App/Components/sheets/OverlayHost'
import * as types from '../../App/core/AppActionTypes'
import { dispatchAction, getAppState, useAppState } from '../../App/core/AppContext'
import type { ScreenProps } from '../../App/core/routes'
import type { ToppingGroup, VariantToppingsData } from '../../App/records/customisation'
import { hasVariants, isCombo, isTwoForOne, type MenuItem } from '../../App/records/menu'
import type { StoreData } from '../../App/records/outlet'
import { MenuToppingsWizardBogoSheetScreen } from '../../App/screens/customisation/MenuToppingsWizardBogoSheetScreen'
import { addPlainLine, addVariantLine, addWizardLine } from '../../App/services/cart/itemLines'
import { cartLinesTotal } from '../../App/services/cart/localTotal'
import { getTemplateWithSectionsV2, getWizardList, getWizardListV2 } from '../../App/services/menu/menuFeedUtils'
import { Colors } from '../../App/theme/Colors'
import { menuFeed } from '../../sandbox/data/menuFeed'
import { outlets } from '../../sandbox/data/outlets'

/** Puts the outlet's menu into the app state, like the app does after loading it. */
function chooseOutlet(outlet: StoreData) {
  const { menu = [], templates = [] } = menuFeed(outlet).rows ?? {}
  dispatchAction({ type: types.UPDATE_CURRENT_STORE, currentStoreData: outlet })
  dispatchAction({ type: types.UPDATE_MENU_FEED_RESPONSE, menuFeedResponse: menu })
  dispatchAction({ type: types.UPDATE_TOPPING_LIST, toppingList: templates })
}

/** Lists all items with options. "yours" opens the customised items in the cart. */
export function ChoicesPage() {
  useState(() => chooseOutlet(outlets[0]!))
  const [open, setOpen] = useState<{ item: MenuItem; isYours?: boolean; isEmbedded?: boolean }>()
  const menu = useAppState(state => state.menuFeedResponse) ?? []
  const lines = useAppState(state => state.addedMenuItems)
  const items = menu.flatMap(section => section.items ?? []).filter(hasChoices)
  return (
    <View style={styles.page}>
      <AppText>{`${lines.length} in the cart: ₹ ${cartLinesTotal(lines, menu)}`}</AppText>
      <Choice name="Close the outlet" onPress={() => chooseOutlet({ ...outlets[0]!, outlet_closed: 1 })} />
      {items.map(item => (
        <View key={String(item.id)} style={styles.row}>
          <Choice name={item.itemName ?? ''} onPress={() => setOpen({ item })} />
          <Choice name="embedded" onPress={() => setOpen({ item, isEmbedded: true })} />
          <Choice name="yours" onPress={() => setOpen({ item, isYours: true })} />
        </View>
      ))}
      {open && (
        <Choices key={JSON.stringify([open.item.id, open.isYours])} {...open} onClose={() => setOpen(undefined)} />
      )}
    </View>
  )
}

const hasChoices = (item: MenuItem) => Boolean(hasVariants(item) || item.templates?.length || item.wizardSteps?.length)

type ChoicesProps = { item: MenuItem; isYours?: boolean; isEmbedded?: boolean; onClose: () => void }

function Choices({ item, isYours, isEmbedded, onClose }: ChoicesProps) {
  const [choices] = useState(() => getTemplateWithSectionsV2(item, getAppState().toppingList))
  const [price, setPrice] = useState(0)
  const host = useRef<PrepareAdd | null>(null)
  const shared = { menuItem: item, showSheet: true, onClose }
  const embedding = isEmbedded && {
    embeddedView: true,
    isDetailBottomSheet: true,
    handleOnClose: onClose,
    onAddClickRef: host,
    onPriceChange: setPrice,
  }
  if (isYours) {
    const Sheet = hasVariants(item) ? VariantCustomizationsSheet : CustomizationsSheet
    return <Sheet showSheet menuItemData={item} onItemClick={onClose} onClose={onClose} />
  }
  if (isTwoForOne(item)) return <TwoForOne item={item} />
  if (isCombo(item))
    return (
      <ComboWizardSheet
        {...shared}
        toppingsData={getWizardList(item, getAppState().toppingList) ?? []}
        onAddClick={line => addWizardLine(item, line)}
      />
    )
  const sheet = hasVariants(item) ? (
    <VariantToppingsSheet
      {...shared}
      {...embedding}
      toppingsData={choices as VariantToppingsData}
      onAddClick={line => addVariantLine(item, line)}
    />
  ) : (
    <ToppingGroupsSheet
      {...shared}
      {...embedding}
      toppingsData={choices as ToppingGroup[]}
      onAddClick={options => {
        addPlainLine(item, options)
        onClose()
      }}
    />
  )
  if (!isEmbedded) return sheet
  return (
    <View style={styles.detail}>
      {sheet}
      <Choice name={`Add for ₹ ${price}`} onPress={() => host.current?.()?.(true)} />
    </View>
  )
}

function TwoForOne({ item }: { item: MenuItem }) {
  const { toppingList, menuFeedResponse } = getAppState()
  const [params] = useState({
    toppingsData: getWizardListV2(item.wizardSteps, toppingList) ?? [],
    menuItem: item,
    sectionData: menuFeedResponse?.slice(0, 1) ?? [],
  })
  const props = { route: { params } } as ScreenProps<'MenuToppingsWizardBogoSheetScreen'>
  return (
    <Portal>
      <MenuToppingsWizardBogoSheetScreen {...props} />
    </Portal>
  )
}

const Choice = ({ name, onPress }: { name: string; onPress: () => void }) => (
  <PressableOpacity role="button" onPress={onPress} style={styles.choice}>
    <AppText>{name}</AppText>
  </PressableOpacity>
)

const styles = StyleSheet.create({
  page: { minHeight: 892, gap: 8, padding: 10 },
  row: { flexDirection: 'row', gap: 8 },
  choice: { padding: 10, borderRadius: 8, backgroundColor: Colors.lightGrey },
  detail: { position: 'absolute', top: 0, right: 0, left: 0, paddingHorizontal: 10, backgroundColor: Colors.homeBg },
})
