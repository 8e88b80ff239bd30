import { act, renderHook } from '@testing-library/react-native'
import { resetAppState } from '../../../core/AppContext'
import { NavigationService } from '../../../core/NavigationService'
import { showToast } from '../../../platform/toasts'
import type { ToppingOption, ToppingTemplate } from '../../../records/menu'
import { getDiscountFlowWizardListV2 } from '../../../services/menu/menuFeedUtils'
import { useDiscountFlow } from './useDiscountFlow'

jest.mock('../../../platform/toasts', () => ({ showToast: jest.fn() }))
const goBack = jest.spyOn(NavigationService, 'goBack').mockImplementation(() => {})

const margherita: ToppingOption = { id: '31', itemName: 'Margherita' }
const farmhouse: ToppingOption = { id: '32', itemName: 'Farmhouse' }
const toppingList: ToppingTemplate[] = [
  {
    templateId: 1,
    template: [
      { id: '91', itemName: 'Thin' },
      { id: '92', itemName: 'Thick' },
    ],
  },
  {
    templateId: 2,
    template: [
      { id: '95', itemName: 'Olives', sectionName: 'Extras' },
      { id: '96', itemName: 'Corn' },
    ],
  },
]
const crust = { templateId: '1', minQty: '1', maxQty: '1' }
const extras = { templateId: '2', minQty: '1', maxQty: '2' }
const menu = [
  {
    items: [
      {
        variants: [
          {
            variants: [
              { ...margherita, templates: [crust] },
              { ...farmhouse, templates: [extras] },
            ],
          },
        ],
      },
    ],
  },
]

test('two items with toppings become one cart line, and going back keeps the choices', () => {
  resetAppState({ menuFeedResponse: menu as never, toppingList })
  const take = jest.fn()
  const { result } = renderHook(() =>
    useDiscountFlow({
      toppingsData: getDiscountFlowWizardListV2([margherita, farmhouse], [margherita, farmhouse]),
      menuItem: { id: '7' },
      onWizardBogoSheetAddClickCallback: take,
    }),
  )
  const press = (group: number, option: number) =>
    act(() => result.current.choose(result.current.groups[group], result.current.groups[group].toppings[option]))
  const goOn = () => act(() => result.current.goOn())

  press(0, 1)
  goOn()
  // Both steps offer the same crusts, but each has its own choice.
  act(() => result.current.pick(farmhouse))
  goOn()
  expect(showToast).toHaveBeenLastCalledWith('Please select Extras to continue')
  press(0, 0)
  act(() => result.current.openStep(0))
  expect(result.current.picks).toEqual([margherita, farmhouse])
  goOn()
  // The card of the second step adds the line, like the button.
  act(() => {
    result.current.openStep(1)
    result.current.goOn()
  })

  const part = (itemId: string, subItems?: object[]) => ({
    itemId,
    qty: '1',
    parentItemId: '0',
    ...(subItems && { subItems }),
  })
  expect(take.mock.calls).toEqual([[part('7', [part('31', [part('92')]), part('32', [part('95')])])]])
  expect(goBack).toHaveBeenCalledTimes(1)
})

test('a sold-out item can’t be chosen', () => {
  resetAppState({ menuFeedResponse: [], toppingList: [] })
  const soldOut = { ...margherita, status: '-1' }
  const open = (...steps: ToppingOption[][]) =>
    renderHook(() => useDiscountFlow({ toppingsData: steps.map(vavazTemplates => ({ vavazTemplates })) })).result
  const flow = open([soldOut, farmhouse], [soldOut])
  expect(flow.current.picks).toEqual([farmhouse])
  act(() => flow.current.goOn())
  expect([flow.current.page, flow.current.picks]).toEqual([0, [farmhouse]])
  expect(showToast).toHaveBeenLastCalledWith('Sorry, this item is Out of Stock')
})
