import type { HTMLAttributes } from 'react'
import { list } from './inline-list.css'

/** A list whose items stand beside each other. */
export const InlineList = ({ className = '', ...attributes }: HTMLAttributes<HTMLUListElement>) => (
  <ul {...attributes} className={`${list} ${className}`} />
)
