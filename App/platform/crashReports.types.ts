import type { ComponentType } from 'react'

export type CrashReports = {
  /** Reports an error that the app has survived. `note` names the place and must not contain customer data. */
  reportError(error: unknown, note?: string): void
  setCrashUser(user: { mobile?: string; name?: string } | null): void
  /** Adds the reporter to the root component. */
  wrapRoot<Props extends Record<string, unknown>>(Root: ComponentType<Props>): ComponentType<Props>
}
