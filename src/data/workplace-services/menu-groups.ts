import { byName } from '~/platform/texts/order'
import type { CategoryItems, ServerCategoryItems } from './workplace-service'

/** One group for each category, though it may come on several pages. */
export function groupMenuItemsByCategory(
  pages: readonly { items: readonly ServerCategoryItems[] }[] = [],
): CategoryItems[] {
  const groups = new Map<string, CategoryItems>()
  for (const { categoryName, menuItems = [] } of pages.flatMap(({ items }) => items)) {
    const group = groups.get(categoryName) ?? { categoryName, menuItems: [] }
    groups.set(categoryName, { categoryName, menuItems: [...group.menuItems, ...menuItems] })
  }
  return [...groups.values()]
}

export const sortByLowerCaseName = <Named extends { name: string }>(list: readonly Named[]): Named[] =>
  list.toSorted(byName)
