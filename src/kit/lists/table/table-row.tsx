import type { HTMLAttributes, Ref } from 'react'
import * as styles from './table-parts.css'

interface Props extends HTMLAttributes<HTMLTableRowElement> {
  selected?: boolean
  ref?: Ref<HTMLTableRowElement>
}

/** It looks like something to click when it has an `onClick`. */
export function TableRow({ selected = false, className = '', ...attributes }: Props) {
  const look = `${styles.row} ${attributes.onClick ? styles.clickable : ''} ${className}`
  return <tr {...attributes} className={look} data-selected={selected || undefined} />
}
TableRow.displayName = 'TableRow'
