import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { card } from '~/kit/styles/surfaces.css'
import { radii } from '~/kit/styles/tokens'
import { t } from '~/platform/texts/texts'
import * as styles from './home-skeleton.css'

/** A greeting, a large widget and some smaller ones, as most home pages begin. */
export const HomeSkeleton = () => (
  <div role="status" aria-busy className={styles.page}>
    <VisuallyHidden>{t('COMMON.LABELS.LOADING', 'Loading')}</VisuallyHidden>
    <SkeletonText width="min(100%, 12em)" className={styles.greeting} />
    <div className={styles.columns}>
      {[208, 272, 176].map((height) => (
        <div key={height} className={card}>
          <Skeleton height={height} borderRadius={radii.md} />
        </div>
      ))}
    </div>
  </div>
)
