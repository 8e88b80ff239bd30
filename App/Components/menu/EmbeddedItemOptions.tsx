import { useEffect, useLayoutEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { getAppState } from '../../core/AppContext'
import type { MenuItem } from '../../records/menu'
import { useMenu } from '../../services/menu/useMenu'
import { Colors } from '../../theme/Colors'
import { ToppingGroupsSheet } from '../customisation/ToppingGroupsSheet'
import { VariantToppingsSheet } from '../customisation/VariantToppingsSheet'
import { LoadFailure } from '../states/LoadFailure'
import { Spinner } from '../states/Spinner'
import { embeddedOptions } from './addDecision'
import type { useDetailAdd } from './useDetailAdd'
import type { useItemAdd } from './useItemAdd'

type EmbeddedItemOptionsProps = {
  item: MenuItem
  detail: ReturnType<typeof useDetailAdd>
  adding: ReturnType<typeof useItemAdd>
  onDone: () => void
  isDetailBottomSheet?: boolean
}

/** Shows the sizes and toppings of an item. They are part of the menu: until it has loaded, nothing can be added. */
export function EmbeddedItemOptions(props: EmbeddedItemOptionsProps) {
  const { isLoading, hasFailed, load } = useMenu()
  const isMissing = isLoading || hasFailed
  const { setIsDisabled } = props.detail
  useEffect(() => {
    if (!isMissing) return
    setIsDisabled(true)
    return () => setIsDisabled(false)
  }, [isMissing, setIsDisabled])
  if (!isMissing) return <LoadedOptions {...props} />
  return (
    <View style={styles.placeholder}>
      {hasFailed ? <LoadFailure onRetry={load} /> : <Spinner size={30} width={3} color={Colors.appColor} />}
    </View>
  )
}

function LoadedOptions({ item, detail, adding, onDone, isDetailBottomSheet }: EmbeddedItemOptionsProps) {
  const [choices] = useState(() => embeddedOptions(item, getAppState().toppingList))
  const { onAddClickRef, setIsDisabled, setPrice } = detail
  // If the item names options that don't exist, it is added without any.
  useLayoutEffect(() => {
    if (choices.kind !== 'plain') return
    onAddClickRef.current = () => closesDetail => {
      adding.addOptions([])
      if (closesDetail) onDone()
    }
  })
  if (choices.kind === 'plain') return null
  const shared = {
    menuItem: item,
    embeddedView: true,
    isDetailView: true,
    isDetailBottomSheet,
    onAddClickRef,
    onPriceChange: setPrice,
    handleOnClose: onDone,
  }
  return choices.kind === 'variants' ? (
    <VariantToppingsSheet
      {...shared}
      toppingsData={choices.data}
      onAddClick={adding.addVariant}
      onCtaDisabledChange={setIsDisabled}
    />
  ) : (
    <ToppingGroupsSheet {...shared} toppingsData={choices.data} onAddClick={adding.addOptions} />
  )
}

const styles = StyleSheet.create({ placeholder: { alignItems: 'center', padding: 24 } })
