import { useEffect, useReducer, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { showToast, showToasts } from '../../platform/toasts'
import type { ToppingGroup } from '../../records/customisation'
import type { MenuItem, ToppingOption } from '../../records/menu'
import { Heading } from '../AppText'
import { OptionGroup } from './OptionGroup'
import { OptionGroupHeader } from './OptionGroupHeader'
import { OptionsSheet } from './OptionsSheet'
import { EmbeddedOptions } from './EmbeddedOptions'
import { closeDetail, linePrice, useEmbeddedAdd } from './embeddedOptions'
import type { VariantToppingsSheetProps } from './sheets.types'
import { ToppingOptionRow } from './ToppingOptionRow'
import { firstInStock, missingChoices, pressOption, startVariant, variantLine } from './variantChoices'

/** Shows the variants of an item, and the toppings of the chosen one. */
export function VariantToppingsSheet(props: VariantToppingsSheetProps) {
  const { toppingsData, menuItem, embeddedView, onAddClick, onClose } = props
  const [variants] = useState(toppingsData.template)
  const [chosen, setChosen] = useState(() => firstInStock(variants))
  // If all variants are sold out, the toppings of the first one are still shown.
  const shown: MenuItem | undefined = chosen ?? variants[0]
  useState(() => shown && startVariant(shown))
  const [, rerender] = useReducer(count => count + 1, 0)
  const groups = shown?.toppings ?? []

  useEffect(() => {
    if (!chosen) props.onCtaDisabledChange?.(true)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- checks the stock once, when the sheet opens
  }, [])

  function pickVariant(variant: MenuItem) {
    startVariant(variant)
    setChosen(variant)
    rerender()
  }
  function pickTopping(group: ToppingGroup, option: ToppingOption) {
    showToast(pressOption(groups, group, option))
    rerender()
  }
  function prepareAdd() {
    if (!chosen) return
    const missing = missingChoices(groups)
    if (missing.length > 0) return void showToasts(missing)
    const line = variantLine(chosen)
    return (closesDetail: boolean) => {
      if (!embeddedView || props.source === 'cart') onClose?.()
      else if (closesDetail) closeDetail(props)
      onAddClick?.(line)
    }
  }
  const price = linePrice({ itemId: menuItem.id, price: menuItem.sp, subItems: shown && [variantLine(shown)] })
  useEmbeddedAdd(props, prepareAdd, price)

  const choices = (
    <>
      {embeddedView ? (
        <OptionGroupHeader title="CHOOSE A VARIANT" isCentred />
      ) : (
        <Heading style={styles.title}>Choose a variant</Heading>
      )}
      <View role="radiogroup" style={styles.grid}>
        {variants.map(variant => (
          <ToppingOptionRow
            key={String(variant.id)}
            item={variant}
            isGridView
            isRadio
            showStrikePrice
            embeddedView={embeddedView}
            selectedRadioTopping={chosen}
            onRadioSelected={pickVariant}
          />
        ))}
      </View>
      {groups.map((group, index) => (
        <OptionGroup
          key={index}
          group={group}
          options={group.items}
          hasBand={!embeddedView}
          isCentred={embeddedView}
          onPress={option => pickTopping(group, option)}
        />
      ))}
    </>
  )
  if (embeddedView) return <EmbeddedOptions>{choices}</EmbeddedOptions>
  return (
    <OptionsSheet {...props} price={price} isDisabled={!chosen} onAddPress={() => prepareAdd()?.(false)}>
      {choices}
    </OptionsSheet>
  )
}

const styles = StyleSheet.create({
  title: { padding: 15, fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 16 },
  // The row is a point wider than two cards. Otherwise, rounding would put them below each other.
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, marginHorizontal: 9.5, marginBottom: 15 },
})
