import { Colors } from './Colors'
import { Helpers } from './Helpers'
import { Images } from './Images'
import { Metrics } from './Metrics'

export const Fonts = {
  h1: { fontSize: 38 },
  h2: { fontSize: 34 },
  h3: { fontSize: 30 },
  normal: { fontSize: 17 },
}

export const ApplicationStyles = { button: { backgroundColor: Colors.primary } }

/** All tables of the theme. Each can also be imported by itself. */
export const Theme = { ApplicationStyles, Colors, Fonts, Helpers, Images, Metrics }
