import { CountBadge } from '~/kit/media/badges'
import { nameOf } from '../store/list-record'
import type { DragItem } from './drag-items'
import * as styles from './drag-items.css'

/** What a drag shows under the pointer: pictures, the first item's name, and how many there are. */
export function ClmDragBox({ model: { items } }: { model: { items: readonly DragItem[] } }) {
  const pictures = items.flatMap(({ picture }) => picture ?? []).slice(0, 2)
  return (
    <>
      {pictures.length > 0 && (
        <span className={styles.pile}>
          {pictures.map((picture) => (
            <img key={picture} className={styles.picture} src={picture} alt="" />
          ))}
        </span>
      )}
      <bdi className={styles.name}>{items[0] && nameOf(items[0].item)}</bdi>
      {items.length > 1 && <CountBadge status="neutral">{items.length}</CountBadge>}
    </>
  )
}
