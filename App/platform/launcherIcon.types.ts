export type LauncherIcon = {
  /** Returns the name of the current app icon. */
  launcherIcon(): Promise<string>
  /** Returns false if the phone can't change its icon. */
  setLauncherIcon(name: string): Promise<boolean>
}
