import { ScrollView, StyleSheet } from 'react-native'
import { TitledBottomSheet } from '../../Components/sheets/TitledBottomSheet'
import { TextWithIcons } from '../../Components/TextWithIcons'

const visitSteps = [
  'Expect to receive a call or a message from our team, confirming your reservation',
  'Arrive at the outlet around your reservation time and simply enjoy your experience as you like :)',
]
const billSteps = [
  'Ask for the bill',
  "Inform the server that you're paying via Direct Pay",
  'Enter the amount, a discount will be auto applied and make the payment',
  "And voila, savings unlocked 🎉 Just show the final screen to the merchant and you're done!",
]

type HowItWorksSheetProps = { showSheet: boolean; takesBills: boolean; onClose: () => void }

/** Explains the steps from the reservation to the paid bill. */
export const HowItWorksSheet = ({ showSheet, takesBills, onClose }: HowItWorksSheetProps) => (
  <TitledBottomSheet showSheet={showSheet} title="How it works" showBackPress onBottomSheetClose={onClose}>
    <ScrollView contentContainerStyle={styles.steps}>
      {[...visitSteps, ...(takesBills ? billSteps : [])].map((step, index) => (
        <TextWithIcons key={step} style={styles.step}>{`${index + 1}. ${step}`}</TextWithIcons>
      ))}
    </ScrollView>
  </TitledBottomSheet>
)

const styles = StyleSheet.create({
  steps: { gap: 14, padding: 18, paddingBottom: 30 },
  step: { fontSize: 14.5, lineHeight: 21 },
})
