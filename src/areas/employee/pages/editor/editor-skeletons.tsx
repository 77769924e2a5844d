import type { ReactNode } from 'react'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { t } from '~/platform/texts/texts'
import * as styles from './editor.css'

/** While a page is on its way, or is being made: its cover comes first. */
export const PageEditorSkeleton = () => (
  <Loading>
    <Skeleton className={styles.cover} />
    <SkeletonText width="60%" className={styles.title} />
    <TextLines />
  </Loading>
)

/** The same for a story, which begins with its title. */
export const StoryEditorSkeleton = () => (
  <Loading>
    <SkeletonText width="60%" className={styles.title} />
    <Skeleton className={styles.cover} />
    <TextLines />
  </Loading>
)

function Loading({ children }: { children: ReactNode }) {
  return (
    <div role="progressbar" aria-label={t('COMMON.LABELS.LOADING', 'Loading')} className={styles.scroller}>
      <div className={styles.paper}>{children}</div>
    </div>
  )
}

const TextLines = () => (
  <div className={styles.lines}>
    {[100, 94, 98, 90, 60].map((width) => (
      <SkeletonText key={width} width={`${width}%`} />
    ))}
  </div>
)
