import type { HTMLAttributes } from 'react'
import * as styles from './backdrop.css'

interface Props extends HTMLAttributes<HTMLDivElement> {
  type?: 'translucid' | 'blurred'
}

/** Covers the page behind something that a screen lays over it. Dialogs and sheets bring their own. */
export const Backdrop = ({ type = 'translucid', className = '', ...attributes }: Props) => (
  <div {...attributes} className={`${styles.layer} ${styles.type[type]} ${className}`} />
)
