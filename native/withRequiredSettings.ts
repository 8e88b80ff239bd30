import { rmSync, statSync } from 'node:fs'
import { type ConfigPlugin, withDangerousMod } from 'expo/config-plugins'

const systems = ['android', 'ios'] as const

/**
 * Stops generating a project if settings are missing without which the app would crash there. Bundles, the browser and
 * the other system don't need them.
 */
const withRequiredSettings: ConfigPlugin<Record<(typeof systems)[number], string[]>> = (config, missing) =>
  systems.reduce(
    (previous, system) =>
      withDangerousMod(previous, [
        system,
        change => {
          if (missing[system].length === 0) return change
          const folder = change.modRequest.platformProjectRoot
          // Remove what this command has generated, or the next build would take it for complete.
          if (statSync(folder).birthtimeMs > performance.timeOrigin) rmSync(folder, { recursive: true })
          throw new Error(`Set ${missing[system].join(' and ')}, as described at the end of .env.example.`)
        },
      ]),
    config,
  )

export default withRequiredSettings
