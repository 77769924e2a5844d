/*
 * Lists the parts of an object as rows to drag, edit and remove. It holds no copy of them: each
 * action builds a new array from the given parts and passes it to onChange, and the owner draws
 * the list again. Moves and edits go without an undo step, a removal with one.
 */
import { X } from 'lucide-react'
import type { ReactNode } from 'react'
import { IconButton } from '~/kit/buttons/icon-button'
import { RowHandle, useRowMoves } from '~/kit/lists/drag/row-moves'
import { useTranslations } from '~/kit/translations'
import * as styles from './ordered-parts.css'

interface Props<Part> {
  parts: readonly Part[]
  nameOf(part: Part, index: number): string
  /** Removing one can be undone. */
  onChange(parts: Part[], allowUndo: boolean): void
  /** Draws the fields of one, which change some of it. */
  children(part: Part, change: (changes: Partial<Part>) => void): ReactNode
}

/** The pictures or tiles of an object, to order, describe and remove. */
export function OrderedParts<Part extends { id?: string }>({ parts, nameOf, onChange, children }: Props<Part>) {
  const { translate } = useTranslations()
  const moves = useRowMoves<HTMLUListElement>(parts.length, (from, to) => {
    // The target counts in the list without the moved part: from 0 to 2, a b c becomes b c and
    // then b c a.
    const moved = parts[from]
    if (moved) onChange(parts.toSpliced(from, 1).toSpliced(to, 0, moved), false)
  })
  const remove = (index: number) => {
    onChange(parts.toSpliced(index, 1), true)
    // The old length still counts here. Removing the last of three gives min(2, 1), the new last
    // row; removing the only one gives -1, and nothing is focused.
    const next = Math.min(index, parts.length - 2)
    // A frame later the list is drawn without the removed row.
    requestAnimationFrame(() => moves.list.current?.querySelectorAll<HTMLElement>('[data-handle]')[next]?.focus())
  }
  return (
    <ul ref={moves.list} className={styles.list}>
      {parts.map((part, index) => {
        const { className, ...row } = moves.rowProps(index)
        return (
          <li key={part.id ?? index} {...row} className={`${styles.part} ${className}`}>
            <RowHandle name={nameOf(part, index)} {...moves.handleProps(index)} />
            {children(part, (changes) => onChange(parts.with(index, { ...part, ...changes }), false))}
            <IconButton
              category="iconNeutral"
              size="small"
              icon={X}
              iconA11yMessage={translate('Remove {{name}}', { name: nameOf(part, index) })}
              onClick={() => remove(index)}
            />
          </li>
        )
      })}
    </ul>
  )
}
