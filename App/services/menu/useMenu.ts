import { useEffect, useState } from 'react'
import { useAppState } from '../../core/AppContext'
import type { MenuSection } from '../../records/menu'
import { ensureMenu } from './menuFeed'

const noSections: MenuSection[] = []

/** The current outlet's menu for a view that needs it: it is loaded if the app doesn't have it yet. */
export function useMenu() {
  const menu = useAppState(state => state.menuFeedResponse)
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading')
  const isMissing = !menu

  async function load() {
    setState('loading')
    const hasMenu = await ensureMenu()
    setState(hasMenu ? 'loaded' : 'failed')
  }
  useEffect(() => void (isMissing && load()), [isMissing])
  return {
    menu: menu ?? noSections,
    isLoading: isMissing && state === 'loading',
    hasFailed: isMissing && state === 'failed',
    /** The outlet has no items. */
    isEmpty: isMissing && state === 'loaded',
    load,
  }
}
