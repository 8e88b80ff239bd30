import { StyleSheet } from 'react-native'
import { AnimationView } from './AnimationView'
import type { IntroProps } from './Intro.types'

const intro = require('../Assets/Images/intro.json')

/** Shows the brand's animation while the app starts. */
export const Intro = ({ onEnd }: IntroProps) => (
  <AnimationView source={intro} autoPlay loop={false} cover onEnd={onEnd} style={styles.screen} />
)

const styles = StyleSheet.create({ screen: { flex: 1 } })
