import type { ComponentType } from 'react'

export type CrashReports = {
  /** Tells the service of a failure that the app survived. The note says where; no customer's data in it. */
  reportError(error: unknown, note?: string): void
  setCrashUser(user: { mobile?: string; name?: string } | null): void
  /** Lets the service watch the root of the app. */
  wrapRoot<Props extends Record<string, unknown>>(Root: ComponentType<Props>): ComponentType<Props>
}
