import { CountBadge } from '~/kit/media/badges'
import { nameOf, type ListRecord } from '../store/list-record'
import * as styles from './drag-items.css'

/** What a drag shows under the pointer: the first item's name, and how many there are. */
export const ClmDragBox = ({ model }: { model: { items: readonly { item: ListRecord }[] } }) => (
  <>
    <bdi className={styles.name}>{model.items[0] && nameOf(model.items[0].item)}</bdi>
    {model.items.length > 1 && <CountBadge>{model.items.length}</CountBadge>}
  </>
)
