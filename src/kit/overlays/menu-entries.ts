import type { ReactNode } from 'react'
import type { IconShape } from '~/kit/icons/icon'

export interface MenuEntry {
  /** What the menu reports when the entry is chosen. */
  value: string
  /** A text may hold a little markup (b, i, br, a); put names in through `escapeHtml`. */
  label: ReactNode
  /** Below the label. */
  hint?: ReactNode
  icon?: IconShape
  /** Makes it a link. */
  href?: string
  /** For what deletes or removes. */
  isNegative?: boolean
  isDisabled?: boolean
  /** Given for entries that choose a setting, such as an order; a tick marks the chosen one. */
  isSelected?: boolean
}

export interface MenuGroup {
  /** Names the group; seen only with `showHeader`. */
  header?: string
  showHeader?: boolean
  /** A line above it. */
  insertDivider?: boolean
  items: readonly MenuEntry[]
}

/** An ordered record by key. A text in place of an entry draws a line: { edit: { name: 'Edit' }, line: '---------' } */
export type MenuRecord = Readonly<Record<string, { name: string; icon?: IconShape } | string>>

export type MenuItems = readonly MenuEntry[] | readonly MenuGroup[] | MenuRecord

/** All the ways to write a menu's entries, as groups: none is empty, and no line stands above the first. */
export function groupEntries(items: MenuItems): readonly MenuGroup[] {
  return listGroups(items)
    .filter((group) => group.items.length > 0)
    .map((group, index) => (index === 0 ? { ...group, insertDivider: false } : group))
}

function listGroups(items: MenuItems): readonly MenuGroup[] {
  if (!isList(items)) return readRecord(items)
  return isGrouped(items) ? items : [{ items }]
}

function readRecord(record: MenuRecord): MenuGroup[] {
  const groups: MenuEntry[][] = [[]]
  for (const [value, entry] of Object.entries(record)) {
    if (typeof entry === 'string') groups.push([])
    else groups.at(-1)?.push({ value, label: entry.name, icon: entry.icon })
  }
  return groups.map((items) => ({ items, insertDivider: true }))
}

const isList = (items: MenuItems): items is readonly MenuEntry[] | readonly MenuGroup[] => Array.isArray(items)

const isGrouped = (items: readonly MenuEntry[] | readonly MenuGroup[]): items is readonly MenuGroup[] =>
  items.some((item) => 'items' in item)
