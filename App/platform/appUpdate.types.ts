export type AppUpdate = {
  /** The build number of the running app */
  installedBuild(): number
  /** Starts the store's forced update. Returns false if there is no newer build. */
  startUpdate(): Promise<boolean>
  restartApp(): void
}
