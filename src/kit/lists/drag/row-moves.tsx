import { GripVertical } from 'lucide-react'
import { type KeyboardEvent, type PointerEvent, useRef, useState } from 'react'
import { Icon } from '~/kit/icons/icon'
import { keyNames } from '~/kit/layout/key-names'
import { useTranslations } from '~/kit/translations'
import { followPointer } from './drag-row'
import * as styles from './row-moves.css'

interface HandleProps {
  name: string
  disabled?: boolean
  onPointerDown: (event: PointerEvent<HTMLElement>) => void
  onStep: (step: 1 | -1) => void
}

/**
 * Lets people order the rows of a short list, with the pointer or the arrow keys. Longer lists are an `ItemTable`.
 *
 *     const moves = useRowMoves(files.length, move)
 *     <ul ref={moves.list}>
 *       <li {...moves.rowProps(index)}><RowHandle name={file.name} {...moves.handleProps(index)} />…</li>
 *     </ul>
 */
export function useRowMoves<List extends HTMLElement>(length: number, onMove: (from: number, to: number) => void) {
  const list = useRef<List>(null)
  const [aim, setAim] = useState<{ from: number; to: number }>()

  const move = (from: number, to: number) => {
    if (to < 0 || to >= length || from === to) return
    onMove(from, to)
    // After the list has been drawn in its new order.
    requestAnimationFrame(() => list.current?.querySelectorAll<HTMLElement>('[data-handle]')[to]?.focus())
  }
  const drag = (event: PointerEvent<HTMLElement>, from: number) => {
    if (event.button !== 0) return
    let to = from
    followPointer(event, from, {
      onMove(place) {
        if (place === to) return
        to = place
        setAim({ from, to })
      },
      onDrop() {
        setAim(undefined)
        move(from, to)
      },
      onCancel: () => setAim(undefined),
    })
  }

  return {
    list,
    rowProps: (index: number) => ({ 'data-item': index, className: `${styles.row} ${markOf(aim, index)}` }),
    handleProps: (index: number): Pick<HandleProps, 'onPointerDown' | 'onStep'> => ({
      onPointerDown: (event) => drag(event, index),
      onStep: (step) => move(index, index + step),
    }),
  }
}

export function RowHandle({ name, disabled = false, onPointerDown, onStep }: HandleProps) {
  const { translate } = useTranslations()
  const moveByKey = (event: KeyboardEvent) => {
    if (event.code !== keyNames.up && event.code !== keyNames.down) return
    event.preventDefault()
    onStep(event.code === keyNames.up ? -1 : 1)
  }
  return (
    <button
      type="button"
      data-handle
      className={styles.handle}
      disabled={disabled}
      aria-label={translate('Move {{name}} with the arrow keys', { name })}
      onPointerDown={onPointerDown}
      onKeyDown={moveByKey}
    >
      <Icon path={GripVertical} />
    </button>
  )
}

function markOf(aim: { from: number; to: number } | undefined, index: number): string {
  if (aim?.to !== index || aim.from === index) return ''
  return aim.to < aim.from ? styles.dropAbove : styles.dropBelow
}
