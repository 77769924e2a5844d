import { byName } from '~/platform/texts/order'
import type { CategoryItems, MenuItem } from './workplace-service'

/** Some servers leave out the list of one that has no dishes. */
type SentCategory = Pick<CategoryItems, 'categoryName'> & Partial<CategoryItems>

/** One group for each category, though it may come on several pages. */
export function groupMenuItemsByCategory(pages: readonly { items: readonly SentCategory[] }[] = []): CategoryItems[] {
  const groups = new Map<string, CategoryItems>()
  for (const { categoryName, menuItems = [] } of pages.flatMap(({ items }) => items)) {
    const group = groups.get(categoryName) ?? { categoryName, menuItems: [] }
    groups.set(categoryName, { categoryName, menuItems: [...group.menuItems, ...menuItems] })
  }
  return [...groups.values()]
}

/** Some servers hand out the dishes of a menu by category, too. */
export const ungroupMenuItems = (entries: readonly (MenuItem | SentCategory)[]): MenuItem[] =>
  entries.flatMap((entry) => ('id' in entry ? entry : (entry.menuItems ?? [])))

export const sortByLowerCaseName = <Named extends { name: string }>(list: readonly Named[]): Named[] =>
  list.toSorted(byName)
