import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { Icon } from '../../Components/Icon'
import { ListHeader } from '../../Components/ListHeader'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { FONT_STYLE } from '../../config/brand'
import { useDebounce } from '../../services/timing/useDebounce'
import { Colors } from '../../theme/Colors'

type WalletQuestionsProps = {
  /** What one gets and redeems */
  name: string
  /** The answers; a question without one isn't asked. */
  howToGet?: string
  howToRedeem?: string
}

/** How the coins or rewards come, and what they are good for */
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
  const { debounce } = useDebounce()
  return (
    <View style={!isFirst && styles.next}>
      <PressableOpacity
        role="button"
        aria-expanded={isOpen}
        onPress={() => debounce(() => setIsOpen(!isOpen))}
        style={styles.row}
      >
        <AppText style={styles.question}>
          {'How to '}
          <AppText style={styles.strong}>{text}</AppText>
        </AppText>
        <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={18} />
      </PressableOpacity>
      {isOpen && <AppText style={styles.answer}>{answer}</AppText>}
    </View>
  )
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 15, paddingHorizontal: 15, borderRadius: 16, backgroundColor: Colors.white },
  next: { borderTopWidth: 1, borderTopColor: Colors.separator_color },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 15 },
  question: { flex: 1, fontSize: 14.5, lineHeight: 20 },
  strong: { fontFamily: FONT_STYLE.INTER_BOLD },
  answer: { paddingBottom: 15, fontSize: 13.5, lineHeight: 20, color: Colors.grey2 },
})
