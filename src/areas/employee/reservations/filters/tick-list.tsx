import { type ReactNode, useCallback, useRef, useState } from 'react'
import type { CalendarColumn } from '~/data/reservations/calendar/calendar-filters'
import { Tick } from '~/kit/lists/selection/tick'
import { useVisibleRows } from '~/kit/lists/rows/use-visible-rows'
import { bold, cutOff, soft } from '~/kit/styles/text.css'
import { t } from '~/platform/texts/texts'
import * as styles from './tick-list.css'

interface Props<Item extends CalendarColumn> {
  items: readonly Item[]
  chosen: readonly CalendarColumn[]
  onChange: (chosen: CalendarColumn[]) => void
  renderPicture: (item: Item) => ReactNode
  hintOf: (item: Item) => string | undefined
}

/** Places or people to tick, and one tick for all of them. Only those in sight are drawn: there may be hundreds. */
export function TickList<Item extends CalendarColumn>({ items, chosen, onChange, renderPicture, hintOf }: Props<Item>) {
  const container = useRef<HTMLDivElement>(null)
  const [focusedIndex, setFocusedIndex] = useState(-1)
  const { rows, margin } = useVisibleRows({
    container,
    count: items.length,
    keptIndex: focusedIndex,
    usualSize: 64,
    getItemKey: useCallback((index) => items[index]?.id ?? index, [items]),
  })
  const ids = new Set(chosen.map(({ id }) => id))
  const listed = new Set(items.map(({ id }) => id))
  const tickedCount = items.filter(({ id }) => ids.has(id)).length
  const isAll = tickedCount === items.length

  const toggle = (item: Item, isTicked: boolean) =>
    onChange(isTicked ? [...chosen, item] : chosen.filter(({ id }) => id !== item.id))
  const toggleAll = () =>
    onChange([...chosen.filter(({ id }) => !isAll || !listed.has(id)), ...items.filter(({ id }) => !ids.has(id))])
  const allLabel = t('COMMON.LABELS.ALL_WITH_COUNT', 'All {{number}}', { number: items.length })
  return (
    <div>
      {items.length > 1 && (
        <label className={styles.all}>
          <Tick label={allLabel} isTicked={isAll} isPartly={tickedCount > 0 && !isAll} onChange={toggleAll} />
          {allLabel}
        </label>
      )}
      <div ref={container} role="group" className={styles.rows} style={{ height: rows.getTotalSize() }}>
        {rows.getVirtualItems().map(({ key, index, start }) => {
          const item = items[index]
          const hint = item && hintOf(item)
          return (
            item && (
              <label
                key={key}
                ref={rows.measureElement}
                data-index={index}
                className={styles.placedRow}
                style={{ top: start - margin }}
                onFocus={() => setFocusedIndex(index)}
              >
                <Tick label={item.name} isTicked={ids.has(item.id)} onChange={(isTicked) => toggle(item, isTicked)} />
                {renderPicture(item)}
                <span className={styles.words} dir="auto">
                  <span className={`${bold} ${cutOff}`}>{item.name}</span>
                  {hint && <span className={`${soft} ${cutOff}`}>{hint}</span>}
                </span>
              </label>
            )
          )
        })}
      </div>
    </div>
  )
}
