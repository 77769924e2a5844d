import { GripVertical } from 'lucide-react'
import type { MouseEvent } from 'react'
import { Icon } from '~/kit/icons/icon'
import * as styles from './object-frame.css'

/** Drags the block in which it stands. Those without a mouse find the same in the block's menu. */
export const BlockDragHandle = ({ onClick }: { onClick(event: MouseEvent): void }) => (
  <div
    draggable
    aria-hidden
    className={styles.handle}
    onClick={(event) => {
      event.stopPropagation()
      onClick(event)
    }}
  >
    <Icon path={GripVertical} size={24} />
  </div>
)
