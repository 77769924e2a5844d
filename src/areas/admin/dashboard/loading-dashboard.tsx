import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Skeleton } from '~/kit/feedback/skeleton'
import { radii } from '~/kit/styles/tokens'
import { t } from '~/platform/texts/texts'
import * as checklist from './widget-ftu.css'
import * as styles from './dashboard-page.css'

export const LoadingDashboard = () => (
  <div className={styles.widgets} role="status" aria-busy>
    <VisuallyHidden>{t('COMMON.LABELS.LOADING', 'Loading')}</VisuallyHidden>
    <div className={checklist.widget}>
      <Skeleton height={392} borderRadius={radii.xl} />
      <Skeleton height={392} borderRadius={radii.lg} />
    </div>
    <Skeleton height={280} borderRadius={radii.lg} />
  </div>
)
