export type AppUpdate = {
  /** The number of the build that runs. */
  installedBuild(): number
  /** Starts the store's forced update when it has a newer build; false when there is none. */
  startUpdate(): Promise<boolean>
  restartApp(): void
}
