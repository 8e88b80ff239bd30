import { useEffect, useRef, useState } from 'react'
import { NavigationService } from '../../core/NavigationService'
import type { Routes } from '../../core/routes'

/** What each way of signing in needs from the screen */
export type SignInPage = {
  nextRoute?: string
  /** False after the customer has left the screen: ignore late replies then. */
  isOpen(): boolean
  setLoading(loading: boolean): void
  showError(msg: string): void
  /** Goes back, or opens the app for a guest if a sign-in link has opened it. */
  leave(): void
}

export function useSignInPage({ nextRoute, openAsGuest }: NonNullable<Routes['LoginScreen']> = {}) {
  const [loading, setLoading] = useState(false)
  const [errorMessage, setErrorMessage] = useState<string | null>(null)
  const isMounted = useRef(true)
  useEffect(() => {
    isMounted.current = true
    return () => void (isMounted.current = false)
  }, [])
  function leave() {
    if (!openAsGuest) return NavigationService.goBack()
    setLoading(true)
    openAsGuest()
  }
  const page: SignInPage = {
    nextRoute,
    isOpen: () => isMounted.current,
    setLoading,
    showError: setErrorMessage,
    leave,
  }
  return { page, loading, errorMessage, clearError: () => setErrorMessage(null) }
}
