import type { ReactNode } from 'react'
import * as styles from './search-findings.css'

interface Props {
  label: string
  /** At the end of its line. */
  children?: ReactNode
}

/** Heads a part of what the search shows. */
export const SearchSectionLabel = ({ label, children }: Props) => (
  <header className={styles.sectionTop}>
    <h2 className={styles.sectionLabel}>{label}</h2>
    {children}
  </header>
)
