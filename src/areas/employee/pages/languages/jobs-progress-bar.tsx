import { PanelRight, X } from 'lucide-react'
import type { ArticlePost } from '~/data/pages/article-posts'
import type { VariationJob } from '~/data/pages/page'
import { IconButton } from '~/kit/buttons/icon-button'
import { ProgressBar } from '~/kit/feedback/progress-bar'
import { t } from '~/platform/texts/texts'
import * as styles from './languages.css'
import { useVariationJob } from './use-variations'

interface Props {
  post: ArticlePost
  job: VariationJob
  /** Shows the languages. */
  onOpenSidebar(): void
  /** The job goes on. */
  onClose(): void
}

/** How far a translation is, below the bar of the editor. */
export function JobsProgressBar({ post, job, onOpenSidebar, onClose }: Props) {
  const { progress } = useVariationJob(post, job)
  const title = t(
    'TRANSLATIONS.EDITOR.PROGRESS.TITLE_WITH_COUNT',
    'Translating into {{count | one: # language | other: # languages}}',
    { count: job.items.length },
  )
  return (
    <section aria-label={title} className={styles.progress}>
      <div className={styles.progressWords} role="status">
        <b>{title}</b>
        <span>{t('TRANSLATIONS.EDITOR.PROGRESS.MESSAGE', 'You can go on writing, or come back later.')}</span>
      </div>
      <IconButton
        category="iconNeutral"
        size="small"
        icon={PanelRight}
        iconA11yMessage={t('TRANSLATIONS.EDITOR.PROGRESS.SIDEBAR', 'Show the languages')}
        onClick={onOpenSidebar}
      />
      <IconButton
        category="iconNeutral"
        size="small"
        icon={X}
        iconA11yMessage={t('COMMON.ACTIONS.CLOSE', 'Close')}
        onClick={onClose}
      />
      <ProgressBar value={progress} label={title} className={styles.progressTrack} />
    </section>
  )
}
