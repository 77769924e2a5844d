import type { KeyboardEvent, MouseEvent, ThHTMLAttributes } from 'react'
import { useTranslations } from '~/kit/translations'
import * as styles from './table-parts.css'

interface Props extends Omit<ThHTMLAttributes<HTMLTableCellElement>, 'align' | 'onResize'> {
  /** "left" is where the text begins, also where people read from the right. */
  align?: 'left' | 'center' | 'right'
  width?: number | string
  minWidth?: number | string
  isResizable?: boolean
  /** The column's position. */
  index?: number
  /** The handle is pressed; whoever owns the table follows the pointer and sets the width. */
  onResize?: (index: number, event: MouseEvent) => void
  /** A key is pressed on the handle. */
  onResizeKeyDown?: (index: number, event: KeyboardEvent) => void
}

/** The head of a column. */
export function TableHeaderCell({
  align = 'left',
  width,
  minWidth,
  isResizable = false,
  index = 0,
  onResize,
  onResizeKeyDown,
  className = '',
  style,
  children,
  ...attributes
}: Props) {
  const { translate } = useTranslations()
  return (
    <th
      scope="col"
      {...attributes}
      className={`${styles.headerCell} ${className}`}
      style={{
        textAlign: logical[align],
        // Where the cell is a flex box, as in `ItemTable`.
        justifyContent: logical[align],
        width: minWidth ?? width,
        minWidth,
        ...style,
      }}
    >
      {children}
      {isResizable && (
        <span
          ref={tellWidth}
          role="separator"
          aria-orientation="vertical"
          aria-label={translate('Width of the column')}
          tabIndex={onResizeKeyDown ? 0 : undefined}
          className={styles.resizeHandle}
          onMouseDown={(event) => onResize?.(index, event)}
          onKeyDown={(event) => onResizeKeyDown?.(index, event)}
        />
      )}
    </th>
  )
}

/** A separator that the keyboard can move has a value. */
function tellWidth(handle: HTMLElement | null) {
  handle?.setAttribute('aria-valuenow', String(handle.closest('th')?.clientWidth ?? 0))
}

const logical = { left: 'start', center: 'center', right: 'end' } as const
