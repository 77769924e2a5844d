import { GripVertical } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type KeyboardEvent, type PointerEvent, useRef } from 'react'
import { Icon } from '~/kit/icons/icon'
import { keyNames } from '~/kit/layout/key-names'
import { useTranslations } from '~/kit/translations'
import { change } from '~/platform/records'
import { type ListRecord, nameOf } from '../store/list-record'
import type { ListStore, SaveOrder } from '../store/list-store'
import { followPointer } from './drag-row'
import * as styles from './row-order.css'

interface HandleProps<Item extends ListRecord> {
  store: ListStore<Item>
  item: Item
  index: number
  save: SaveOrder<Item> | undefined
  tabIndex: number
}

/** Drag it, or press Space, choose a place with the arrow keys and press Space again. */
export const MoveHandle = observer<typeof Handle>(Handle)

function Handle<Item extends ListRecord>({ store, item, index, save, tabIndex }: HandleProps<Item>) {
  const { translate } = useTranslations()
  const button = useRef<HTMLButtonElement>(null)
  const { list } = store
  const isMoving = list.moving?.id === item.id

  const aimAt = (toIndex: number) => {
    const last = list.items.length - 1
    change(list, { moving: { id: item.id, index, toIndex: Math.min(Math.max(0, toIndex), last) } })
  }
  const letGo = () => change(list, { moving: undefined })
  const drop = () => {
    const toIndex = list.moving?.toIndex ?? index
    letGo()
    void store.moveItem(item, store.firstPlace() + toIndex, save)
    // The row has gone to another place in the page, which takes the focus from it.
    requestAnimationFrame(() => button.current?.focus())
  }

  const drag = (event: PointerEvent<HTMLButtonElement>) => {
    if (event.button !== 0) return
    aimAt(index)
    followPointer(event, index, { onMove: aimAt, onDrop: drop, onCancel: letGo })
  }
  const handleKey = (event: KeyboardEvent) => {
    const toIndex = list.moving?.toIndex ?? index
    const keys: Record<string, () => void> = isMoving
      ? {
          [keyNames.up]: () => aimAt(toIndex - 1),
          [keyNames.down]: () => aimAt(toIndex + 1),
          [keyNames.home]: () => aimAt(0),
          [keyNames.end]: () => aimAt(list.items.length - 1),
          [keyNames.space]: drop,
          [keyNames.enter]: drop,
          [keyNames.escape]: letGo,
        }
      : { [keyNames.space]: () => aimAt(index), [keyNames.enter]: () => aimAt(index) }
    const act = keys[event.code]
    if (!act) return
    event.preventDefault()
    event.stopPropagation()
    act()
  }

  return (
    <>
      <button
        ref={button}
        type="button"
        className={styles.handle}
        aria-label={translate('Move {{name}}', { name: nameOf(item) })}
        aria-pressed={isMoving}
        tabIndex={tabIndex}
        onPointerDown={drag}
        onKeyDown={handleKey}
        onBlur={letGo}
      >
        <Icon path={GripVertical} />
      </button>
      {isMoving && (
        <span role="status" className={styles.announced}>
          {translate('Position {{place}} of {{total}}', {
            place: store.firstPlace() + (list.moving?.toIndex ?? index),
            total: list.totalItems,
          })}
        </span>
      )}
    </>
  )
}

interface PlaceProps {
  /** From 1, over the whole list. */
  place: number
  label: string
  tabIndex: number
  onChange: (place: number) => void
}

/** Where a row stands, to be typed over. */
export function PlaceField({ place, label, tabIndex, onChange }: PlaceProps) {
  const take = (field: HTMLInputElement) => {
    const typed = Number.parseInt(field.value, 10)
    field.value = String(place)
    if (typed > 0 && typed !== place) onChange(typed)
  }
  return (
    <input
      key={place}
      className={styles.place}
      inputMode="numeric"
      aria-label={label}
      defaultValue={place}
      tabIndex={tabIndex}
      onFocus={(event) => event.target.select()}
      onBlur={(event) => take(event.target)}
      onKeyDown={(event) => {
        if (event.code === keyNames.enter || event.code === keyNames.numpadEnter) {
          event.preventDefault()
          take(event.currentTarget)
        }
        if (event.code === keyNames.escape) event.currentTarget.value = String(place)
      }}
    />
  )
}
