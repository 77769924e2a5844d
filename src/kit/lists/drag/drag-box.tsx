/*
 * Draws the content of the box that follows the pointer during a drag.
 */
import { CountBadge } from '~/kit/media/badges'
import { usePicture } from '~/kit/media/use-picture'
import { nameOf } from '../store/list-record'
import type { DragItem } from './drag-items'
import * as styles from './drag-items.css'

/** What a drag shows under the pointer: pictures, the first item's name, and how many there are. */
export function ClmDragBox({ model: { items } }: { model: { items: readonly DragItem[] } }) {
  // Items with neither picture nor kind are passed over before the cut to two, so the pile may
  // show the second and third item while the name is still the first one's.
  const pictures = items.filter(({ picture, kind }) => picture || kind).slice(0, 2)
  return (
    <>
      {pictures.length > 0 && (
        <span className={styles.pile}>
          {pictures.map((item) => (
            <Picture key={item.item.id} {...item} />
          ))}
        </span>
      )}
      <bdi className={styles.name}>{items[0] && nameOf(items[0].item)}</bdi>
      {items.length > 1 && <CountBadge status="neutral">{items.length}</CountBadge>}
    </>
  )
}

function Picture({ picture, kind = 'image' }: DragItem) {
  const { url = `images/stand-ins/${kind}.svg`, onError } = usePicture(picture)
  return <img className={styles.picture} src={url} onError={onError} alt="" />
}
