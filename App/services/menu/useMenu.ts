import { useEffect, useState } from 'react'
import { useAppState } from '../../core/AppContext'
import type { MenuSection } from '../../records/menu'
import { ensureMenu } from './menuFeed'

const noSections: MenuSection[] = []

/** Returns the current outlet's menu, and loads it if it isn't there yet. */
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
    /** True if the menu has arrived, but has no items. */
    isEmpty: isMissing && state === 'loaded',
    load,
  }
}
