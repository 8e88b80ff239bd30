import { useEffect, useRef, useState } from 'react'

/** What each way of signing in needs from the screen */
export type SignInPage = {
  nextRoute?: string
  /** False after the customer has left the screen: ignore late replies then. */
  isOpen(): boolean
  setLoading(loading: boolean): void
  showError(msg: string): void
}

export function useSignInPage(nextRoute?: string) {
  const [loading, setLoading] = useState(false)
  const [errorMessage, setErrorMessage] = useState<string | null>(null)
  const isMounted = useRef(true)
  useEffect(() => {
    isMounted.current = true
    return () => void (isMounted.current = false)
  }, [])
  const page: SignInPage = { nextRoute, isOpen: () => isMounted.current, setLoading, showError: setErrorMessage }
  return { page, loading, errorMessage, clearError: () => setErrorMessage(null) }
}
