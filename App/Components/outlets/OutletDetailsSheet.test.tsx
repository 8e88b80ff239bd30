import { render, screen } from '@testing-library/react-native'
import { View } from 'react-native'
import type { StoreData } from '../../records/outlet'
import { allOrderTypes, orderTypes } from '../../services/outlets/orderTypes'
import { OverlayHost } from '../sheets/OverlayHost'
import { OutletDetailsSheet } from './OutletDetailsSheet'

const hours = {
  onlineOrdersStartHours: '10',
  onlineOrdersStartMins: '0',
  onlineOrdersEndHours: '23',
  onlineOrdersEndMins: '30',
}
const open = (storeData: StoreData) =>
  render(
    <View>
      <OutletDetailsSheet showSheet storeData={storeData} onClose={() => {}} />
      <OverlayHost />
    </View>,
  )
const titles = /^(Available Order Types|Opens at.*|Approx Delivery Time.*|License No.*)$/

test.each<[StoreData, string[]]>([
  [
    { ...hours, onlineOrdersDelivery: '1', min_delivery_time: 30, max_delivery_time: 30, fssai_no: '115' },
    ['Available Order Types', 'Opens at: 10:00 AM', 'Approx Delivery Time: 30 Minutes', 'License No. 115'],
  ],
  // The delivery time is hidden if the outlet doesn't deliver. The number 0 means that the opening time is not set.
  [{ ...hours, onlineOrdersStartMins: 0, onlineOrdersDelivery: '0', min_delivery_time: 30, fssai_no: 'null' }, []],
  [{ ...hours, onlineOrdersStartMins: 0, fssai_no: 'N/A' }, []],
])('for %j the sheet shows %j', (outlet, told) => {
  open(outlet)
  expect(screen.queryAllByText(titles).map(title => title.props.children)).toEqual(told)
})

test.each(allOrderTypes)('the sheet shows order type %s if it is available', type => {
  open({ [orderTypes[type].status]: '1' })
  expect(screen.getByText('Available Order Types')).toBeOnTheScreen()
})
