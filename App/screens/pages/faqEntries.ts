import type { FaqEntry } from '../../records/legacy'

export const faqEntries: FaqEntry[] = [
  {
    id: 1,
    ques: 'My money was taken, but I can’t see my order. What now?',
    ans: 'Your bank’s confirmation sometimes reaches us a little late. As soon as it is here, your order stands under My Orders.',
    isSelected: false,
  },
  {
    id: 2,
    ques: 'My order was rejected. What happens to my money?',
    ans: 'We have already asked for your refund. The money goes back to the bank account or the way of paying that it came from.',
    isSelected: false,
  },
  {
    id: 3,
    ques: 'How long does a refund take?',
    ans: 'That depends on how you paid: usually 5 to 7 working days, without bank and public holidays, and rarely longer.',
    isSelected: false,
  },
]
