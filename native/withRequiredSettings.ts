import { rmSync, statSync } from 'node:fs'
import { type ConfigPlugin, withDangerousMod } from 'expo/config-plugins'

const systems = ['android', 'ios'] as const

/**
 * Stops the making of a phone's project when settings are missing without which the app would stop there. Bundles, the
 * browser and the other phone do without them.
 */
const withRequiredSettings: ConfigPlugin<Record<(typeof systems)[number], string[]>> = (config, missing) =>
  systems.reduce(
    (previous, system) =>
      withDangerousMod(previous, [
        system,
        change => {
          if (missing[system].length === 0) return change
          const folder = change.modRequest.platformProjectRoot
          // What this command has begun would be built by the next one, as if it were done.
          if (statSync(folder).birthtimeMs > performance.timeOrigin) rmSync(folder, { recursive: true })
          throw new Error(`Set ${missing[system].join(' and ')}, as the end of .env.example tells.`)
        },
      ]),
    config,
  )

export default withRequiredSettings
