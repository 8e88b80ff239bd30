import { type ReactNode, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../App/Components/AppText'
import { FieldErrorText } from '../../App/Components/inputs/FieldErrorText'
import { InputField } from '../../App/Components/inputs/InputField'
import { TextInputBox } from '../../App/Components/inputs/TextInputBox'
import { Toolbar } from '../../App/Components/toolbar/Toolbar'
import type { ToolbarProps } from '../../App/Components/toolbar/ToolbarLayouts'
import { UPDATE_ADDED_MENU_ITEMS, UPDATE_CURRENT_STORE } from '../../App/core/AppActionTypes'
import { dispatchAction } from '../../App/core/AppContext'
import { Colors } from '../../App/theme/Colors'

const nothing = () => {}
const long = 'Cheese Burst Pizzas with Double Toppings for the Family'

const onWhite: ToolbarProps[] = [
  { type: 'normal', toolbarTitle: 'My Orders', onBackPress: nothing },
  { type: 'normal', toolbarTitle: 'No way back' },
  { type: 'normal', toolbarTitle: long, onBackPress: nothing, showSupportIcon: true },
  { type: 'normal', toolbarTitle: 'Edit Address', onBackPress: nothing, ctaText: 'Save', ctaOnClick: nothing },
  { type: 'normal', toolbarTitle: 'Edit Address', ctaText: 'Save', ctaOnClick: nothing, ctaType: 'disable' },
  { type: 'normal', toolbarTitle: 'Account', onBackPress: nothing, showLogout: true },
  {
    type: 'item detail',
    menuItemData: { image: 'margherita.webp', itemName: long },
    shareUrl: '/',
    onSharePress: nothing,
  },
  { type: 'item detail', menuItemData: { itemName: 'Garlic Bread' } },
  { type: 'promo', toolbarTitle: 'Apply Promo Code', onBackPress: nothing, cartValue: '449.5' },
  { type: 'rate order', toolbarTitle: 'Rate Order', onBackPress: nothing },
  { type: 'menu_section', toolbarTitle: 'Classic Pizzas', onBackPress: nothing },
  { type: 'menu_section', toolbarTitle: long, onBackPress: nothing },
  { type: 'scan and order', onBackPress: nothing },
  { type: 'locality search', placeholder: 'Search your locality', onBackPress: nothing },
  { type: 'sectionSearch', sectionSearchName: 'Pizzas', onBackPress: nothing },
  { type: 'sectionSearch', sectionSearchName: long, onBackPress: nothing },
  { type: 'vidure vevova', toolbarTitle: 'Pizza Packs', onBackPress: nothing, showTc: true },
  {},
]
const onBrand: ToolbarProps[] = [
  { type: 'explore menu', toolbarTitle: 'Classic Pizzas', onBackPress: nothing },
  { type: 'explore menu', toolbarTitle: long, onBackPress: nothing, hideSearch: true },
  { type: 'normal', toolbarTitle: 'Rewards', onBackPress: nothing, theme: 'light' },
  { type: 'vidure vevova', toolbarTitle: 'Pizza Packs', onBackPress: nothing, showTc: true, theme: 'light' },
]

/** Shows all layouts of the toolbar and all states of the text fields. */
export function BarsPage() {
  useEffect(() => {
    dispatchAction({ type: UPDATE_CURRENT_STORE, currentStoreData: { logo: 'logo.png' } })
    dispatchAction({ type: UPDATE_ADDED_MENU_ITEMS, addedMenuItems: [{}, {}, {}] })
  }, [])
  return (
    <View style={styles.page}>
      {onWhite.map((props, index) => (
        <Bar key={index} {...props} />
      ))}
      {onBrand.map((props, index) => (
        <Bar key={index} {...props} dark />
      ))}
      <Fields />
    </View>
  )
}

const Bar = ({ dark, ...props }: ToolbarProps & { dark?: boolean }) => (
  <View>
    <AppText style={styles.label}>{props.type ?? 'no type'}</AppText>
    <View style={[styles.bar, dark && styles.dark]}>
      <Toolbar {...props} />
    </View>
  </View>
)

function Fields() {
  const [name, setName] = useState('Asha Rao')
  const [code, setCode] = useState('')
  return (
    <View style={styles.fields}>
      <Field title="normal">
        <TextInputBox
          source="normal"
          label="Full Name"
          compulsary
          placeholder="Your Full Name"
          value={name}
          onChangeText={setName}
        />
        <FieldErrorText error="Please enter valid name" />
      </Field>
      <Field title="normal, phone number, not editable">
        <TextInputBox source="normal" label="Mobile" isPhoneNumberTextBox editable={false} value="98765 43210" />
      </Field>
      <Field title="normal, with the focus">
        <TextInputBox source="normal" label="Email Address" placeholder="Your Email Address" autoFocus />
      </Field>
      <Field title="login">
        <TextInputBox source="login" placeholder="Mobile number" keyboardType="number-pad" />
      </Field>
      <Field title="plain, search">
        <TextInputBox placeholder="Search for a city" showSearchIcon onCrossClick={() => setCode('')} />
      </Field>
      <Field title="plain, promo code">
        <TextInputBox placeholder="Enter promo code" value={code} onChangeText={setCode} onPromoApplyClick={nothing} />
      </Field>
      <Field title="InputField">
        <InputField placeholder="KA 01 AB 1234" source="carDiningSheet" />
        <InputField placeholder="Search" inputIcon="search" />
      </Field>
    </View>
  )
}

const Field = ({ title, children }: { title: string; children: ReactNode }) => (
  <View>
    <AppText style={styles.label}>{title}</AppText>
    {children}
  </View>
)

const styles = StyleSheet.create({
  page: { paddingVertical: 15, gap: 12, backgroundColor: Colors.homeBg },
  label: { fontSize: 11, color: Colors.grey3, paddingHorizontal: 10, paddingBottom: 3 },
  bar: { backgroundColor: Colors.white },
  dark: { backgroundColor: Colors.appColor, paddingBottom: 10 },
  fields: { padding: 15, gap: 25 },
})
