export type AppUpdate = {
  /** The build number of the running app */
  installedBuild(): number
  /** Starts the store's forced update. Returns false if there is no newer build. */
  startUpdate(): Promise<boolean>
  restartApp(): void
  /**
   * Reloads the page if a new version has replaced its scripts on the web server. Returns false if the page stays as it
   * is. Phones have all scripts.
   */
  restartIfOutdated(): Promise<boolean>
}
