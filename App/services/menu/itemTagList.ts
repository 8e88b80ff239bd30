import type { MenuItem } from '../../records/menu'
import { isOn } from '../../records/readers'

/** Returns the texts of an item's chips. */
export function buildTagList({ recommended, newItem, custom_tags }: MenuItem): string[] {
  const customTags = Array.isArray(custom_tags) ? custom_tags : (custom_tags ?? '').split(',')
  return [isOn(recommended) && 'Bestseller', isOn(newItem) && 'New', ...customTags.map(tag => tag.trim())].filter(
    tag => typeof tag === 'string' && tag !== '',
  ) as string[]
}
