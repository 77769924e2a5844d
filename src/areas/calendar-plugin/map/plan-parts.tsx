import { usePageTitle } from '~/kit/layout/page-title'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { t } from '~/platform/texts/texts'
import * as styles from './map.css'

/** What the plan is about. */
export function PlanHead({ title, where }: { title: string; where?: string }) {
  usePageTitle(title)
  return (
    <div className={styles.head} dir="auto">
      <h1 className={styles.title}>{title}</h1>
      {where && <p className={styles.where}>{where}</p>}
    </div>
  )
}

/** In place of what a link names, when there is no such thing any more, or it isn't for everybody. */
export const UnknownLink = () => (
  <EmptyState
    size="big"
    title={t('PLUGIN.CALENDAR.MAP.UNKNOWN', 'This link leads nowhere anymore')}
    text={t('PLUGIN.CALENDAR.MAP.UNKNOWN_TEXT', 'What it names is gone, or isn’t open to you.')}
  />
)
