import { type ConfigPlugin, withPodfile, withProjectBuildGradle } from 'expo/config-plugins'

/** Some libraries name an older SDK than the code that they use asks for. */
const oneSdk = `
subprojects { library ->
  library.plugins.withId('com.android.library') {
    library.androidComponents.finalizeDsl { it.compileSdk = rootProject.ext.compileSdkVersion }
  }
}
`

const reactHeaders = `
system('node', File.join(__dir__, '../native/nameReactHeaders.mjs')) or abort
`

/** A project may be made anew over its former state. */
const withText = (file: { contents: string }, text: string) => {
  if (!file.contents.includes(text)) file.contents += text
}

/** Mends what keeps libraries from being built together. */
const withMendedLibraries: ConfigPlugin = config =>
  withPodfile(
    withProjectBuildGradle(config, change => {
      withText(change.modResults, oneSdk)
      return change
    }),
    change => {
      withText(change.modResults, reactHeaders)
      return change
    },
  )

export default withMendedLibraries
