import type { ComponentType } from 'react'
import {
  ItemDetailToolbar,
  NormalToolbar,
  PacksToolbar,
  PromoToolbar,
  RateOrderToolbar,
  ScanAndOrderToolbar,
  type ToolbarProps,
} from './ToolbarLayouts'
import {
  ExploreMenuToolbar,
  LocalitySearchToolbar,
  LogoSearchToolbar,
  MenuSectionToolbar,
  SectionSearchToolbar,
} from './ToolbarSearchLayouts'

const layouts = new Map<string | undefined, ComponentType<ToolbarProps>>([
  ['normal', NormalToolbar],
  ['item detail', ItemDetailToolbar],
  ['promo', PromoToolbar],
  ['explore menu', ExploreMenuToolbar],
  ['rate order', RateOrderToolbar],
  ['menu_section', MenuSectionToolbar],
  ['scan and order', ScanAndOrderToolbar],
  ['locality search', LocalitySearchToolbar],
  ['sectionSearch', SectionSearchToolbar],
  ['vidure vevova', PacksToolbar],
])

/** Shows the header of a screen in the layout of its `type`. The default is the outlet's logo with a search box. */
export function Toolbar(props: ToolbarProps) {
  const Layout = layouts.get(props.type) ?? LogoSearchToolbar
  return <Layout {...props} />
}
