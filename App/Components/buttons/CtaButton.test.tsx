import { fireEvent, render, screen } from '@testing-library/react-native'
import { Colors } from '../../theme/Colors'
import { CtaButton } from './CtaButton'
import { ctaLook, GRADIENT } from './ctaLook'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

function pressTwice(name: string, wait: number) {
  fireEvent.press(screen.getByRole('button', { name }))
  jest.advanceTimersByTime(wait)
  fireEvent.press(screen.getByRole('button', { name }))
}

test('onClick ignores a second press within half a second, also if the button looks disabled', () => {
  const onClick = jest.fn()
  render(<CtaButton text="Send OTP" type="disable" onClick={onClick} />)
  pressTwice('Send OTP', 200)
  expect(onClick).toHaveBeenCalledTimes(1)
  jest.advanceTimersByTime(600)
  pressTwice('Send OTP', 600)
  expect(onClick).toHaveBeenCalledTimes(3)
})

test('onPress runs before onClick', () => {
  const calls: string[] = []
  render(
    <CtaButton text="Submit" isV2Button onClick={() => calls.push('onClick')} onPress={() => calls.push('onPress')} />,
  )
  fireEvent.press(screen.getByRole('button', { name: 'Submit' }))
  expect(calls).toEqual(['onPress', 'onClick'])
})

test('the payment bar ignores `text`, shows the old price only if there is one, and passes on every press', () => {
  const onClick = jest.fn()
  const { rerender } = render(<CtaButton isProceedPaymentCta text="Pay" totalAmt={449.5} onClick={onClick} />)
  expect(screen.queryByText('Pay')).toBeNull()
  expect(screen.getAllByText(/₹/)).toHaveLength(1)
  pressTwice('Pay Securely ₹449.5', 100)
  expect(onClick).toHaveBeenCalledTimes(2)
  rerender(<CtaButton isProceedPaymentCta totalAmt={449.5} slashAmount={520} onClick={onClick} />)
  expect(screen.getByText('₹520')).toBeTruthy()
})

test('a shimmer replaces the button', () => {
  render(<CtaButton showShimmer isV2Button text="Submit" />)
  expect(screen.queryByRole('button')).toBeNull()
})

test('the secondary button has its own callback, and is hidden for the text "null"', () => {
  const keep = jest.fn()
  const { rerender } = render(<CtaButton isV2Button text="Cancel" secondaryCtaText="Keep" secondaryCtaOnClick={keep} />)
  fireEvent.press(screen.getByText('Keep'))
  expect(keep).toHaveBeenCalledTimes(1)
  rerender(<CtaButton isV2Button text="Cancel" secondaryCtaText="null" />)
  expect(screen.getAllByRole('button')).toHaveLength(1)
})

test.each([
  [{}, { fill: GRADIENT, text: Colors.white }],
  [{ type: 'login' }, { fill: GRADIENT, text: Colors.white }],
  [{ type: 'disable' }, { fill: Colors.separator, text: Colors.white }],
  [
    { type: 'outline', isWhatsappCta: true },
    { fill: Colors.white, border: Colors.appColor, text: Colors.appColor },
  ],
  [
    { type: 'error', isTruecallerCta: true },
    { border: Colors.appColor, text: Colors.black_text },
  ],
  [
    { type: 'disable', isTruecallerCta: true },
    { border: Colors.grey2, text: Colors.grey2 },
  ],
])('ctaLook of %j is %j', (kind, look) => expect(ctaLook(kind)).toEqual(look))
