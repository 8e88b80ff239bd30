export type LauncherIcon = {
  /** The name of the icon that the phone shows for the app. */
  launcherIcon(): Promise<string>
  /** False where the phone can't change it. */
  setLauncherIcon(name: string): Promise<boolean>
}
