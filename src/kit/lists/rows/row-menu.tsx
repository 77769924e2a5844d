import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useRef } from 'react'
import { setInteractionModality } from 'react-aria/useFocusVisible'
import { type MenuItems, groupEntries } from '~/kit/overlays/menu-entries'
import { MenuSpot } from '~/kit/overlays/point-menu'
import { loadMenu, useOpening } from '~/kit/overlays/use-opening'
import { useTranslations } from '~/kit/translations'
import { type ListRecord, nameOf } from '../store/list-record'
import type { ListStore } from '../store/list-store'
import * as styles from './row-menu.css'

/** What remembers whose menu is open. */
type MenuKeeper<Item extends ListRecord> = Pick<ListStore<Item>, 'openMenu' | 'closeMenu'> & {
  list: Pick<ListStore<Item>['list'], 'menu'>
}

interface ButtonProps<Item extends ListRecord> {
  store: MenuKeeper<Item>
  item: Item
  entries: MenuItems | null | undefined
  tabIndex?: number
  className?: string
}

/** Every row has its button, but all of them share one menu. */
export const RowMenuButton = observer<typeof ButtonOfRow>(ButtonOfRow)

function ButtonOfRow<Item extends ListRecord>({ store, item, entries, tabIndex, className = '' }: ButtonProps<Item>) {
  const { translate } = useTranslations()
  if (!entries || groupEntries(entries).length === 0) return null
  return (
    <button
      type="button"
      data-opens-menu
      className={`${styles.button} ${className}`}
      aria-label={translate('More for {{name}}', { name: nameOf(item) })}
      aria-haspopup="menu"
      aria-expanded={store.list.menu?.item.id === item.id}
      tabIndex={tabIndex}
      onClick={(event) => {
        // A key on a plain button looks like a screen reader's tap, after which no entry gets the focus.
        if (event.detail === 0) setInteractionModality('keyboard')
        store.openMenu(item, event.currentTarget)
      }}
    />
  )
}

interface MenuProps<Item extends ListRecord> {
  store: MenuKeeper<Item>
  entriesOf: (item: Item) => MenuItems | null | undefined
  /** Without it, a row's name. */
  titleOf?: (item: Item) => string
  onAction: ((item: Item, value: string) => void) | undefined
}

export const RowMenu = observer<typeof MenuOfRow>(MenuOfRow)

function MenuOfRow<Item extends ListRecord>({ store, entriesOf, titleOf = nameOf, onAction }: MenuProps<Item>) {
  const { menu } = store.list
  const { Opened: Menu, open } = useOpening(loadMenu)
  const isWanted = menu !== undefined
  const openOrGiveUp = useEffectEvent(async () => (await open()) || store.closeMenu())
  useEffect(() => {
    if (isWanted) void openOrGiveUp()
  }, [isWanted])

  const spot = useRef<HTMLSpanElement>(null)
  if (!menu || !Menu) return null
  const { item, trigger, point } = menu
  return (
    <>
      {point && <MenuSpot ref={spot} {...point} />}
      <Menu
        isOpen
        onOpenChange={store.closeMenu}
        items={entriesOf(item) ?? []}
        onAction={(value) => onAction?.(item, value)}
        title={titleOf(item)}
        align={point ? 'start' : 'end'}
        triggerRef={point ? spot : { current: trigger }}
      />
    </>
  )
}
