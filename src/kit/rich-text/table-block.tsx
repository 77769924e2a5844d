import { letKeyboardScroll } from '~/kit/layout/focusable'
import type { ComponentType } from 'react'
import type { EntityData, RichTextContent } from '~/platform/texts/rich-text'
import { directionOf } from './direction'
import { MediaBlockFrame } from './media-frame'
import * as styles from './viewer.css'

interface Props {
  data: EntityData
  /** Draws what stands in a cell. */
  Text: ComponentType<{ content: RichTextContent | undefined }>
}

/** A table that is too wide scrolls by itself, never the page. Each row has the cells that were written. */
export function TableBlock({ data: { rows = [], alignment, caption }, Text }: Props) {
  if (rows.length === 0) return null
  const cells = rows.flatMap(({ columns }) => columns?.map(({ content }) => content) ?? [])
  return (
    <MediaBlockFrame alignment={alignment === 'wide' ? 'wide' : 'center'} caption={caption}>
      <div ref={letKeyboardScroll} className={styles.tableScroller}>
        <table className={styles.table} dir={directionOf(cells)}>
          <tbody>
            {rows.map(({ columns }, row) => (
              <tr key={row}>
                {columns?.map(({ content }, column) => (
                  <td key={column}>
                    <Text content={content} />
                  </td>
                ))}
              </tr>
            ))}
          </tbody>
        </table>
      </div>
    </MediaBlockFrame>
  )
}
