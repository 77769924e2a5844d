import type { ReactNode } from 'react'
import type { TimelineShape } from './timeline-shape'
import * as styles from './timeline.css'

/** All days along the axis, one child for each. Beside an open one, the folded ones stay in sight at its sides. */
export function DaysOnAxis({ shape: { openDay }, children }: { shape: TimelineShape; children: ReactNode[] }) {
  if (openDay < 0) return children
  const [before, after] = [children.slice(0, openDay), children.slice(openDay + 1)]
  return (
    <>
      {before.length > 0 && <div className={styles.foldsBefore}>{before}</div>}
      {children[openDay]}
      {after.length > 0 && <div className={styles.foldsAfter}>{after}</div>}
    </>
  )
}
