import type { HTMLAttributes } from 'react'
import { hidden } from './visually-hidden.css'

interface Props extends HTMLAttributes<HTMLElement> {
  as?: 'span' | 'p' | 'div' | 'label' | 'h1' | 'h2' | 'h3'
}

/** Text that screen readers read and nobody sees. */
export function VisuallyHidden({ as: Element = 'span', className = '', ...attributes }: Props) {
  return <Element {...attributes} className={`${hidden} ${className}`} />
}
