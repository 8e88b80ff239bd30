import { TitledBottomSheet } from '../../Components/sheets/TitledBottomSheet'
import type { NewCardDetails, PaymentCategory } from '../../records/payment'
import { CardForm } from './CardForm'
import { DowntimeNotice } from './DowntimeNotice'

type AddCardSheetProps = { category: PaymentCategory; onAddCard: (card: NewCardDetails) => void; onClose: () => void }

/** A new card, with a word about those that don't work at the moment */
export function AddCardSheet({ category, onAddCard, onClose }: AddCardSheetProps) {
  const troubles = category.downtime_cards ?? []
  const named = (isDown: boolean) =>
    troubles.filter(({ severity }) => (severity === 'high') === isDown).map(method => method.payment_instrument ?? '')
  return (
    <TitledBottomSheet showSheet showBackPress title="Add New Card" onBottomSheetClose={onClose}>
      <CardForm buttonText="Proceed to Pay" onAddCard={onAddCard}>
        <DowntimeNotice isDown title="Following Cards are facing downtime right now:" names={named(true)} />
        <DowntimeNotice
          title="Following cards are facing low transaction success rates right now:"
          names={named(false)}
        />
      </CardForm>
    </TitledBottomSheet>
  )
}
