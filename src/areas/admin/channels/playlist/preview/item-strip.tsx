import { useEffect, useRef, useState } from 'react'
import { useVisibleRows } from '~/kit/lists/rows/use-visible-rows'
import { Thumbnail } from '~/kit/media/thumbnail'
import { lookOf } from '~/parts/library/content-kinds'
import { t } from '~/platform/texts/texts'
import * as styles from './item-strip.css'
import { type PreviewItem, titleOfItem } from './preview-items'

interface Props {
  items: readonly PreviewItem[]
  place: number
  onChoose(place: number): void
}

/** All that plays, beside each other. The one on show stays in sight. */
export function ItemStrip({ items, place, onChoose }: Props) {
  const list = useRef<HTMLUListElement>(null)
  const [getItemKey] = useState(() => (index: number) => index)
  const { rows } = useVisibleRows({
    container: list,
    count: items.length,
    keptIndex: place,
    usualSize: styles.cellWidth,
    horizontal: true,
    getItemKey,
  })
  useEffect(() => rows.scrollToIndex(place, { align: 'center' }), [rows, place])
  return (
    <nav className={styles.strip} aria-label={t('PLAYLISTS.PREVIEW.ALL', 'All that plays')}>
      <ul ref={list} className={styles.list} style={{ width: rows.getTotalSize() }}>
        {rows.getVirtualItems().map(({ index, start }) => {
          const item = items[index]
          return (
            item && (
              <li key={item.id} className={styles.cell} style={{ insetInlineStart: start }}>
                <button
                  type="button"
                  className={styles.item}
                  aria-current={index === place || undefined}
                  onClick={() => onChoose(index)}
                >
                  <Thumbnail imageSrc={item.thumbnailURL} kind={lookOf(item).standIn} size={72} />
                  <bdi className={styles.name}>{titleOfItem(item)}</bdi>
                </button>
              </li>
            )
          )
        })}
      </ul>
    </nav>
  )
}
