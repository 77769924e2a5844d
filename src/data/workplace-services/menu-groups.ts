import { byName } from '~/platform/texts/order'
import type { CategoryItems, MenuItem, ServerCategoryItems } from './workplace-service'

/** A list of items may come by category, and a category without its items. */
export const itemsIn = (entry: MenuItem | ServerCategoryItems): MenuItem[] =>
  'id' in entry ? [entry] : (entry.menuItems ?? [])

/** One group for each category, though it may come on several pages. */
export function groupMenuItemsByCategory(
  pages: readonly { items: readonly ServerCategoryItems[] }[] = [],
): CategoryItems[] {
  const groups = new Map<string, Map<string, MenuItem>>()
  for (const { categoryName, menuItems = [] } of pages.flatMap(({ items }) => items)) {
    const group = groups.get(categoryName) ?? new Map<string, MenuItem>()
    menuItems.forEach((item) => group.set(item.id, item))
    groups.set(categoryName, group)
  }
  return [...groups].map(([categoryName, items]) => ({ categoryName, menuItems: [...items.values()] }))
}

export const sortByLowerCaseName = <Named extends { name: string }>(list: readonly Named[]): Named[] =>
  list.toSorted(byName)
