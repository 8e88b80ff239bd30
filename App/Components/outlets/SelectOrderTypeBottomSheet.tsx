import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { useAppState } from '../../core/AppContext'
import { AnimationView } from '../../platform/AnimationView'
import type { OrderTypeEntry } from '../../records/outlet'
import { chooseOrderType, orderTypeFacts } from '../../services/outlets/orderTypes'
import { openOutletSelector } from '../../services/outlets/outletSelector'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { AnnouncedText } from '../AnnouncedText'
import { Heading } from '../AppText'
import { PrimaryButton } from '../buttons/PrimaryButton'
import { Icon } from '../Icon'
import { PressableOpacity } from '../PressableOpacity'
import { BlockBackButton } from '../sheets/BlockBackButton'
import { BottomSheetWrapper } from '../sheets/BottomSheetWrapper'
import { defaultOrderType, lacksDeliveryOrPickup } from './orderTypeChoices'
import { OrderTypeSelector } from './OrderTypeSelector'

type SelectOrderTypeBottomSheetProps = {
  showSheet: boolean
  /**
   * Called with the chosen type. If the customer closes the sheet, there is no type and a default is being stored. If
   * no type is available, it gets empty text and true.
   */
  onSelectOrderTypeBottomSheetClose: (orderType?: number | '', noneAvailable?: boolean) => void
  enableBackPress?: boolean
  /** "cart" has its own title. */
  source?: string
  /** The order types to offer, if not all of the outlet */
  orderTypes?: OrderTypeEntry[]
  checkDineInOptions: () => void
}

/** Makes the customer choose an order type. */
export function SelectOrderTypeBottomSheet(props: SelectOrderTypeBottomSheetProps) {
  const offered = useAppState(state => state.orderTypeList)
  const list = props.orderTypes ?? offered
  return list?.length ? <OrderTypeSheet {...props} list={list} /> : null
}

function OrderTypeSheet(props: SelectOrderTypeBottomSheetProps & { list: OrderTypeEntry[] }) {
  const { list, showSheet, source, enableBackPress, checkDineInOptions, onSelectOrderTypeBottomSheetClose } = props
  const [chosen, setChosen] = useState<number>()
  // `onClose` also runs if the owner closes the sheet. After a choice it must not report "nothing chosen".
  const isReported = useRef(true)
  useEffect(() => {
    if (!showSheet) return
    setChosen(undefined)
    isReported.current = false
  }, [showSheet])

  const report: typeof onSelectOrderTypeBottomSheetClose = (orderType, noneAvailable = false) => {
    isReported.current = true
    onSelectOrderTypeBottomSheetClose(orderType, noneAvailable)
  }
  function close() {
    if (chosen !== undefined) return report()
    const orderType = defaultOrderType(list)
    if (orderType === undefined) return report('', true)
    void chooseOrderType(orderType)
    report()
  }
  function changeOutlet() {
    close()
    openOutletSelector()
  }

  return (
    <BottomSheetWrapper showSheet={showSheet} onClose={() => isReported.current || report()}>
      {/* The screen below needs an order type. */}
      {!enableBackPress && <BlockBackButton />}
      <View style={styles.panel}>
        <PressableOpacity accessibilityLabel="Close" onPress={close} style={styles.close}>
          <Icon name="close" size={18} color={Colors.black_text} />
        </PressableOpacity>
        {chosen === undefined ? (
          <>
            <Heading style={styles.title}>
              {source === 'cart' ? 'Select an available Order Type' : '  Choose Your Order Type'}
            </Heading>
            <OrderTypeSelector
              orderTypes={list}
              showSuccessViewCallback={(_shown, orderType) => setChosen(orderType)}
              onOrderTypeSelect={report}
              checkDineInOptions={checkDineInOptions}
            />
            {lacksDeliveryOrPickup(list) && <PrimaryButton text="CHANGE OUTLET" onClick={changeOutlet} />}
          </>
        ) : (
          <View style={styles.success}>
            <AnimationView source={Images.success_tick_animation} style={styles.animation} />
            <AnnouncedText style={styles.successText}>
              {`${orderTypeFacts(chosen)?.title} order type selected`}
            </AnnouncedText>
          </View>
        )}
      </View>
    </BottomSheetWrapper>
  )
}

const styles = StyleSheet.create({
  panel: {
    gap: 18,
    paddingHorizontal: 15,
    paddingTop: 18,
    paddingBottom: 25,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: Colors.white,
  },
  close: {
    position: 'absolute',
    zIndex: 1,
    top: 12,
    right: 15,
    width: 32,
    height: 32,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.lightGrey,
  },
  title: { marginRight: 40, fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 17 },
  success: { alignItems: 'center', gap: 8, paddingVertical: 10 },
  animation: { width: 130, height: 130 },
  successText: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 18, color: Colors.limegreen },
})
