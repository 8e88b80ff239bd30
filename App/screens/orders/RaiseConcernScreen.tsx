import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { CtaButton } from '../../Components/buttons/CtaButton'
import { Icon } from '../../Components/Icon'
import { AboveKeyboard } from '../../Components/inputs/AboveKeyboard'
import { BoxedField } from '../../Components/inputs/BoxedField'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { ScreenStateOverlay } from '../../Components/states/ScreenStateOverlay'
import { PageHeader } from '../../Components/toolbar/PageHeader'
import { FONT_STYLE } from '../../config/brand'
import type { ScreenProps } from '../../core/routes'
import { Image } from '../../platform/Image'
import { isValidVal } from '../../services/texts/commonUtils'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { ABOUT, isComplete } from './concern'
import { ConcernListSheet } from './ConcernListSheet'
import { ProfileUpdateSuccessSheet } from './ProfileUpdateSuccessSheet'
import { useConcern } from './useConcern'

/** Lets the customer report a problem with an order, an outlet or something else. */
export function RaiseConcernScreen(props: ScreenProps<'RaiseConcernScreen'>) {
  const { types, orders, outlets, form, change, typeId, locked, ...concern } = useConcern(props)
  const [list, setList] = useState<'type' | 'order' | 'outlet'>()
  const close = () => setList(undefined)
  async function chooseType() {
    const found = await concern.getOrLoadTypes()
    if (found.length) setList('type')
  }
  function pick(changes: Parameters<typeof change>[0]) {
    change(changes)
    close()
  }
  return (
    <View style={styles.screen}>
      <PageHeader title="Raise a Concern" />
      <AboveKeyboard style={styles.fill}>
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.form}>
          <SelectField
            label="Select your concern"
            text={form.type?.name ?? 'Choose concern from list'}
            onPress={() => void chooseType()}
          />
          {orders && orders.length > 0 && (
            <SelectField
              label={locked.order ? 'Your Order ID' : 'Select Order ID'}
              text={form.order ? `#${form.order.id}` : 'Choose order from list'}
              onPress={locked.order ? undefined : () => setList('order')}
            />
          )}
          {outlets && outlets.length > 0 && (
            <SelectField
              label={locked.outlet ? 'Selected Outlet' : 'Select outlet'}
              text={
                form.outlet
                  ? [form.outlet.locality, form.outlet.name].filter(isValidVal).join(' - ')
                  : 'Choose outlet from list'
              }
              onPress={locked.outlet ? undefined : () => setList('outlet')}
            />
          )}
          {typeId === ABOUT.OUTLET && form.outlet && (
            <BoxedField
              multiline
              label="Comments"
              isInvalid={!form.outletComments}
              value={form.outletComments}
              onChangeText={outletComments => change({ outletComments })}
            />
          )}
          {orders?.length === 0 && (
            <View style={styles.warning}>
              <Image source={Images.ic_warning} style={styles.icon} />
              <AppText style={styles.value}>No Past Orders Found!</AppText>
            </View>
          )}
          {typeId === ABOUT.OTHER && (
            <BoxedField
              multiline
              label="Comments"
              isInvalid={!form.comments.trim()}
              value={form.comments}
              onChangeText={comments => change({ comments })}
            />
          )}
        </ScrollView>
        <View style={styles.footer}>
          <CtaButton text="SUBMIT" type={isComplete(form) ? undefined : 'disable'} onClick={concern.submit} />
        </View>
      </AboveKeyboard>
      <ConcernListSheet
        isConcernView
        title="Select concern type"
        showSheet={list === 'type'}
        list={types}
        onItemClick={type => {
          concern.chooseType(type)
          close()
        }}
        onClose={close}
      />
      <ConcernListSheet
        isOrderView
        title="Select recent order"
        showSheet={list === 'order'}
        list={orders ?? []}
        onItemClick={order => pick({ order })}
        onClose={close}
      />
      <ConcernListSheet
        isOutletView
        title="Select outlet"
        showSheet={list === 'outlet'}
        list={outlets ?? []}
        onItemClick={outlet => pick({ outlet })}
        onClose={close}
      />
      <ScreenStateOverlay showLoader={concern.isBusy} />
      <ProfileUpdateSuccessSheet
        showSheet={concern.successMessage !== ''}
        updateUserProfileMessage={concern.successMessage}
      />
    </View>
  )
}

/** Opens a list of values. Without `onPress`, the value can't be changed. */
const SelectField = ({ label, text, onPress }: { label: string; text: string; onPress?: () => void }) => (
  <View>
    <AppText style={styles.label}>{label}</AppText>
    <PressableOpacity accessibilityLabel={`${label}: ${text}`} disabled={!onPress} style={styles.box} onPress={onPress}>
      <AppText numberOfLines={1} style={[styles.value, styles.fill]}>
        {text}
      </AppText>
      {onPress && <Icon name="chevron-down" size={18} color={Colors.grey2} />}
    </PressableOpacity>
  </View>
)

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.home_bg_v2 },
  fill: { flex: 1 },
  form: { gap: 18, padding: 18 },
  label: { marginBottom: 6, fontSize: 13.5, color: Colors.grey2 },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 48,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: Colors.separator,
    backgroundColor: Colors.white,
  },
  value: { fontSize: 15, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
  warning: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 14,
    borderRadius: 10,
    backgroundColor: Colors.white,
  },
  icon: { width: 24, height: 24 },
  footer: { padding: 15, backgroundColor: Colors.white },
})
