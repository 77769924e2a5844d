import { SquareCheck } from 'lucide-react'
import { computed } from 'mobx'
import { useState } from 'react'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { type MenuItems, groupEntries } from '~/kit/overlays/menu-entries'
import { mediaQueries } from '~/kit/styles/tokens'
import { useTranslations } from '~/kit/translations'
import type { ListRecord } from '../store/list-record'
import type { ListStore } from '../store/list-store'

/** What a list does with boxes that only come with the pointer. */
export interface WaitingTicks<Item extends ListRecord> {
  /** Whether the record has no box now, since "Select" in its menu begins. */
  isWaiting(item: Item, menu: MenuItems | null | undefined): boolean
  /** The record's menu, with "Select" where that is needed. */
  menuFor(item: Item, menu: MenuItems | null | undefined): MenuItems
  /** Answers whether the entry was "Select". */
  begin(item: Item, value: string): boolean
}

/**
 * Without a mouse, boxes that come with the pointer would lie on every picture. So they wait until something is ticked,
 * and the first entry of each menu begins. A record without a menu keeps its box.
 */
export function useWaitingTicks<Item extends ListRecord>(store: ListStore<Item>, isShy: boolean): WaitingTicks<Item> {
  const { translate } = useTranslations()
  const hasMouse = useMediaQuery(mediaQueries.hoverEnabled)
  const [isEmpty] = useState(() => computed(() => store.selection.size === 0))
  const areWaiting = isShy && !hasMouse && isEmpty.get()

  const isWaiting: WaitingTicks<Item>['isWaiting'] = (item, menu) =>
    areWaiting &&
    (!store.selection.canTick(item) || (menu !== null && menu !== undefined && groupEntries(menu).length > 0))
  return {
    isWaiting,
    menuFor(item, menu) {
      const groups = groupEntries(menu ?? [])
      if (!isWaiting(item, menu) || !store.selection.canTick(item)) return groups
      const [first, ...others] = groups
      const select = { value: selectKey, label: translate('Select'), icon: SquareCheck }
      return [{ ...first, items: [select, ...(first?.items ?? [])] }, ...others]
    },
    begin(item, value) {
      if (value === selectKey) store.toggle(item)
      return value === selectKey
    },
  }
}

const selectKey = 'kit-select'
