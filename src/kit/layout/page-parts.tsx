import { useId, type ReactNode } from 'react'
import { text } from '~/kit/styles/text.css'
import * as styles from './page-parts.css'

interface SectionProps {
  title?: string
  /** Stands at the end of the title's line: a link such as "All news", or a small button. */
  action?: ReactNode
  children: ReactNode
}

/** A part of an administrator's page: a card on a phone, plain on the white sheet of a desk. */
export function PageSection({ title, action, children }: SectionProps) {
  const titleId = useId()
  return (
    <section className={styles.section} aria-labelledby={title && titleId}>
      {title && (
        <header className={styles.sectionTop}>
          <h2 id={titleId} className={text.heading4}>
            {title}
          </h2>
          {action}
        </header>
      )}
      {children}
    </section>
  )
}

interface ColumnsProps {
  /** A preview, comments, facts; or the page's own navigation, such as a `SideNavi`. It stays in sight on a desk. */
  side: ReactNode
  sideAt?: 'start' | 'end'
  /** Whether a phone shows the side above the rest. */
  isSideFirst?: boolean
  children: ReactNode
}

/** Two columns on a desk, one below the other on a phone. */
export const PageColumns = ({ side, sideAt = 'end', isSideFirst = sideAt === 'start', children }: ColumnsProps) => (
  <div className={styles.columns[sideAt]}>
    {sideAt === 'start' && side && <div className={styles.side}>{side}</div>}
    <div className={styles.main}>{children}</div>
    {sideAt === 'end' && <aside className={`${styles.side} ${isSideFirst ? styles.firstOnPhone : ''}`}>{side}</aside>}
  </div>
)

/** Fields that stand beside each other where there is room: first day and last day. */
export const FieldPair = ({ children }: { children: ReactNode }) => <div className={styles.pair}>{children}</div>
