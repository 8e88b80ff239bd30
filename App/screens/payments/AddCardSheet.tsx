import { TitledBottomSheet } from '../../Components/sheets/TitledBottomSheet'
import type { NewCardDetails, PaymentCategory } from '../../records/payment'
import { CardForm } from './CardForm'
import { DowntimeNotice } from './DowntimeNotice'

type AddCardSheetProps = { category: PaymentCategory; onAddCard: (card: NewCardDetails) => void; onClose: () => void }

export function AddCardSheet({ category, onAddCard, onClose }: AddCardSheetProps) {
  const downtimes = category.downtime_cards ?? []
  const cardNames = (isDown: boolean) =>
    downtimes.filter(({ severity }) => (severity === 'high') === isDown).map(method => method.payment_instrument ?? '')
  return (
    <TitledBottomSheet showSheet showBackPress title="Add New Card" onBottomSheetClose={onClose}>
      <CardForm buttonText="Proceed to Pay" onAddCard={onAddCard}>
        <DowntimeNotice isDown title="Following Cards are facing downtime right now:" names={cardNames(true)} />
        <DowntimeNotice
          title="Following cards are facing low transaction success rates right now:"
          names={cardNames(false)}
        />
      </CardForm>
    </TitledBottomSheet>
  )
}
