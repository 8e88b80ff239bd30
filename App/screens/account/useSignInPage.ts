import { useEffect, useRef, useState } from 'react'

/** What every way of signing in needs of the screen it runs on. */
export type SignInPage = {
  nextRoute?: string
  /** An answer that comes after the customer has left the screen signs nobody in. */
  isOpen(): boolean
  setLoading(loading: boolean): void
  showProblem(msg: string): void
}

export function useSignInPage(nextRoute?: string) {
  const [loading, setLoading] = useState(false)
  const [problem, setProblem] = useState<string | null>(null)
  const open = useRef(true)
  useEffect(() => {
    open.current = true
    return () => void (open.current = false)
  }, [])
  const page: SignInPage = { nextRoute, isOpen: () => open.current, setLoading, showProblem: setProblem }
  return { page, loading, problem, forgetProblem: () => setProblem(null) }
}
