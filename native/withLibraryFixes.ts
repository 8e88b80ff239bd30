import {
  AndroidConfig,
  type ConfigPlugin,
  withAndroidManifest,
  withAndroidStyles,
  withPlugins,
  withPodfile,
  withProjectBuildGradle,
} from 'expo/config-plugins'

/** A project may be made anew over its former state. */
const withText = <File extends { contents: string }>(file: File, text: string): File =>
  file.contents.includes(text) ? file : { ...file, contents: file.contents + text }

const sameCompileSdk = `
subprojects { library ->
  library.plugins.withId('com.android.library') {
    library.androidComponents.finalizeDsl { it.compileSdk = rootProject.ext.compileSdkVersion }
  }
}
`
/** Some libraries name an older SDK than the code that they use asks for. */
const withSameCompileSdk: ConfigPlugin = config =>
  withProjectBuildGradle(config, change => ({ ...change, modResults: withText(change.modResults, sameCompileSdk) }))

const reactHeaders = `
system('node', File.join(__dir__, '../native/fixReactImports.mjs')) or abort
`
const withReactHeaders: ConfigPlugin = config =>
  withPodfile(config, change => ({ ...change, modResults: withText(change.modResults, reactHeaders) }))

const bankPage = 'com.razorpay.rn.custom.RazorpayPaymentActivity'
const bankPageTheme = { name: 'ClearOfBars', parent: 'Theme.AppCompat.Light.NoActionBar' }
const bankPageThemeItems = {
  'android:fitsSystemWindows': 'true',
  'android:statusBarColor': '@android:color/white',
  'android:windowLightStatusBar': 'true',
}

/** From Android 15 on the phone's clock and buttons would lie over the page on which a bank confirms the payment. */
const withBankPageTheme: ConfigPlugin = config =>
  withAndroidManifest(
    withAndroidStyles(config, change => {
      for (const [name, value] of Object.entries(bankPageThemeItems))
        change.modResults = AndroidConfig.Styles.assignStylesValue(change.modResults, {
          add: true,
          parent: bankPageTheme,
          name,
          value,
        })
      return change
    }),
    change => {
      const application = AndroidConfig.Manifest.getMainApplicationOrThrow(change.modResults)
      const others = application.activity?.filter(({ $ }) => $['android:name'] !== bankPage) ?? []
      const page = { $: { 'android:name': bankPage, 'android:theme': `@style/${bankPageTheme.name}` } }
      application.activity = [...others, page]
      return change
    },
  )

/** Mends what libraries would do wrong on phones, or what keeps them from being built together. */
const withLibraryFixes: ConfigPlugin = config =>
  withPlugins(config, [withSameCompileSdk, withReactHeaders, withBankPageTheme])

export default withLibraryFixes
