import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { AccordionItem } from '../../Components/AccordionItem'
import { ListHeader } from '../../Components/ListHeader'
import { FONT_STYLE } from '../../config/brand'
import { Colors } from '../../theme/Colors'

type WalletQuestionsProps = {
  /** The name of the coins or rewards */
  name: string
  /** The answers. A question without an answer is left out. */
  howToGet?: string
  howToRedeem?: string
}

export function WalletQuestions({ name, howToGet, howToRedeem }: WalletQuestionsProps) {
  const questions = [
    { key: 'get', text: `Get ${name}`, answer: howToGet },
    { key: 'redeem', text: `Redeem ${name}`, answer: howToRedeem },
  ].filter(({ answer }) => answer)
  if (!questions.length) return null
  return (
    <View>
      <ListHeader title="FAQs" uppercaseDisabled />
      <View style={styles.card}>
        {questions.map(({ key, text, answer }, index) => (
          <Question key={key} text={text} answer={answer!} isFirst={index === 0} />
        ))}
      </View>
    </View>
  )
}

function Question({ text, answer, isFirst }: { text: string; answer: string; isFirst: boolean }) {
  const [isOpen, setIsOpen] = useState(false)
  const question = (
    <AppText>
      {'How to '}
      <AppText style={styles.strong}>{text}</AppText>
    </AppText>
  )
  return <AccordionItem {...{ question, answer, isFirst, isOpen }} onPress={() => setIsOpen(!isOpen)} />
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 15, paddingHorizontal: 15, borderRadius: 16, backgroundColor: Colors.white },
  strong: { fontFamily: FONT_STYLE.INTER_BOLD },
})
