import type { CategoryItems } from './workplace-service'

/** One group for each category, though it may come on several pages. */
export function groupMenuItemsByCategory(pages: readonly { items: readonly CategoryItems[] }[] = []): CategoryItems[] {
  const groups = new Map<string, CategoryItems>()
  for (const { categoryName, menuItems } of pages.flatMap(({ items }) => items)) {
    const group = groups.get(categoryName) ?? { categoryName, menuItems: [] }
    groups.set(categoryName, { categoryName, menuItems: [...group.menuItems, ...menuItems] })
  }
  return [...groups.values()]
}

/** Sorts in place, and answers the list. */
export function sortByLowerCaseName<Named extends { name: string }>(list: Named[]): Named[] {
  const compare = (one: string, other: string) => (one === other ? 0 : one < other ? -1 : 1)
  list.sort((one, other) => compare(one.name.toLowerCase(), other.name.toLowerCase()))
  return list
}
