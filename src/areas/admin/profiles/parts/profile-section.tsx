import { type ReactNode, useId } from 'react'
import { text } from '~/kit/styles/text.css'
import * as styles from './profile-parts.css'

interface Props {
  title: string
  /** Nothing until it is known. */
  count?: number
  children: ReactNode
}

/** A list in a profile, under its name. */
export function ProfileSection({ title, count, children }: Props) {
  const titleId = useId()
  return (
    <section className={styles.section} aria-labelledby={titleId}>
      <h2 id={titleId} className={text.heading5}>
        {title} {count !== undefined && <span className={styles.count}>{count}</span>}
      </h2>
      {children}
    </section>
  )
}
