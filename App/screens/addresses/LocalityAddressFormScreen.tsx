import { useRef, useState } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { CtaButton } from '../../Components/buttons/CtaButton'
import { Icon } from '../../Components/Icon'
import { AboveKeyboard } from '../../Components/inputs/AboveKeyboard'
import type { FieldRef } from '../../Components/inputs/TextInputBox'
import { useKeyboardShown } from '../../Components/inputs/useKeyboardShown'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { Loader } from '../../Components/states/Loader'
import { Toolbar } from '../../Components/toolbar/Toolbar'
import { FONT_STYLE } from '../../config/brand'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { Image } from '../../platform/Image'
import { MapView } from '../../platform/MapView'
import { decimal, isOn } from '../../records/readers'
import { isAndroid15AndAbove, joinTexts } from '../../services/texts/commonUtils'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { Images } from '../../theme/Images'
import { AddressField } from './AddressField'
import { AddressTypes } from './AddressTypes'
import { LocalitySelectorSheet } from './LocalitySelectorSheet'
import { useAddressForm } from './useAddressForm'

/** Asks for the house number and the contact of an address, and saves it. */
export function LocalityAddressFormScreen({ route, navigation }: ScreenProps<'LocalityAddressFormScreen'>) {
  const { latitude, longitude, isEditMode, localityMapping, locality_list } = route.params
  const isMapped = isOn(localityMapping)
  const { form, change, editable, isBusy, problem, save } = useAddressForm(route.params, isMapped, navigation.isFocused)
  const [isPickingLocality, setIsPickingLocality] = useState(false)
  const fields = useRef<Record<string, FieldRef>>({})
  const storeField = (name: string) => (field: FieldRef) => void (fields.current[name] = field)
  const focusField = (name: string) => () => fields.current[name]?.current?.focus()
  const isKeyboardShown = useKeyboardShown()
  // On newer Android phones the keyboard covers floating buttons, so the button comes after the fields.
  const [hasFloatingButton] = useState(() => !isAndroid15AndAbove())
  if (!form) return <Loader show />

  const title = isMapped ? form.chosenLocality?.localityName || 'Select Locality' : form.locality
  const hasFields = !isMapped || form.chosenLocality
  const verb = isEditMode ? 'Update' : 'Save'
  const buttonType = problem ? 'disable' : undefined
  const formProps = { form, onChange: change }
  return (
    <AboveKeyboard style={styles.screen}>
      <View style={[Helpers.elevatedCard, styles.header]}>
        <Toolbar
          type="normal"
          toolbarTitle={route.params.title ?? 'Confirm Address'}
          onBackPress={() => NavigationService.goBack()}
          ctaText={hasFloatingButton ? undefined : verb}
          ctaType={buttonType}
          ctaOnClick={save}
        />
      </View>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        {Boolean(latitude && longitude) && <MapPreview latitude={decimal(latitude)} longitude={decimal(longitude)} />}
        <AppText style={styles.hint}>
          A detailed address will help our delivery partner reach your doorstep easily.
        </AppText>
        {Boolean(title) && (
          <View style={styles.place}>
            <Image source={Images.location_pin_icon} contentFit="contain" style={styles.pin} />
            <View style={styles.fill}>
              {isMapped && form.chosenLocality && <AppText style={styles.hint}>Current Locality</AppText>}
              <AppText style={styles.title}>{title}</AppText>
              {!isMapped && Boolean(form.city) && (
                <AppText style={styles.hint}>{joinTexts(form.locality, form.city)}</AppText>
              )}
            </View>
          </View>
        )}
        <AddressTypes chosen={form.type} onChoose={type => change({ type, name: type })} />
        {isMapped && (
          <PressableOpacity style={styles.picker} onPress={() => setIsPickingLocality(true)}>
            <View style={styles.fill}>
              <AppText style={styles.hint}>Locality</AppText>
              <AppText style={styles.locality}>{form.chosenLocality?.localityName || 'Select'}</AppText>
            </View>
            <Icon name="chevron-down" size={18} />
          </PressableOpacity>
        )}
        {hasFields && (
          <View style={styles.fields}>
            {form.type === 'Other' && (
              <AddressField compulsary field="name" {...formProps} onSubmitEditing={focusField('house')} />
            )}
            <AddressField
              compulsary
              field="addressLine1"
              {...formProps}
              onRefInit={storeField('house')}
              onSubmitEditing={focusField('landmark')}
            />
            <AddressField
              field="addressLine2"
              {...formProps}
              onRefInit={storeField('landmark')}
              onSubmitEditing={focusField('email')}
            />
            <AddressField compulsary field="mobile" {...formProps} editable={editable.mobile} />
            <AddressField
              compulsary
              field="email"
              {...formProps}
              onRefInit={storeField('email')}
              onSubmitEditing={() => isMapped && save()}
            />
            {!isMapped && (
              <>
                <AddressField compulsary field="locality" {...formProps} editable={editable.locality} />
                <AddressField
                  compulsary
                  field="city"
                  {...formProps}
                  editable={editable.city}
                  onSubmitEditing={() => save()}
                />
              </>
            )}
            {!hasFloatingButton && <CtaButton type={buttonType} text={`${verb} Address`} onClick={save} />}
          </View>
        )}
      </ScrollView>
      {hasFloatingButton && !isKeyboardShown && (
        <View style={styles.footer}>
          <CtaButton isV2Button type={buttonType} text={`${verb} Address`} onClick={save} />
        </View>
      )}
      <LocalitySelectorSheet
        showSheet={isPickingLocality}
        localityList={locality_list}
        currentSelectedLocality={form.chosenLocality?.localityId}
        onClose={() => setIsPickingLocality(false)}
        onLocalitySelected={chosenLocality => {
          change({ chosenLocality })
          setIsPickingLocality(false)
        }}
      />
      <Loader show={isBusy} />
    </AboveKeyboard>
  )
}

function MapPreview({ latitude, longitude }: { latitude: number; longitude: number }) {
  const { height } = useWindowDimensions()
  const [region] = useState({ latitude, longitude, latitudeDelta: 0.005, longitudeDelta: 0.005 })
  return (
    <View style={[styles.map, { height: height / 4 + 20 }]}>
      <MapView isStatic region={region} style={StyleSheet.absoluteFill} />
      <View style={styles.mapPin}>
        <AppText style={styles.mapLabel}>Your order will be delivered here</AppText>
        <Image source={Images.map_pin_black_ic} contentFit="contain" style={styles.mapIcon} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  header: { zIndex: 1, backgroundColor: Colors.white },
  fill: { flex: 1 },
  page: { gap: 16, padding: 18, paddingBottom: 40 },
  map: { overflow: 'hidden', marginHorizontal: -18, marginTop: -18 },
  // The tip of the pin marks the position.
  mapPin: { position: 'absolute', bottom: '50%', alignSelf: 'center', alignItems: 'center', gap: 4 },
  mapLabel: {
    paddingHorizontal: 10,
    paddingVertical: 6,
    overflow: 'hidden',
    borderRadius: 8,
    fontSize: 12,
    color: Colors.white,
    backgroundColor: Colors.blackFade,
  },
  mapIcon: { width: 34, height: 34 },
  hint: { fontSize: 13, lineHeight: 18, color: Colors.grey2 },
  place: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  pin: { width: 26, height: 28 },
  title: { fontSize: 16, fontFamily: FONT_STYLE.INTER_BOLD },
  picker: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: 12,
    borderRadius: 12,
    backgroundColor: Colors.light_gray,
  },
  locality: { fontSize: 14, fontFamily: FONT_STYLE.INTER_MEDIUM },
  fields: { gap: 20, marginTop: 4 },
  footer: { backgroundColor: Colors.white },
})
