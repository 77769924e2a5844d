import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { usePageLength } from '~/kit/layout/page-mark'
import { useSize } from '~/kit/layout/use-size'
import { BannerAlert } from '~/kit/media/banner-alert'
import { useUserProfile } from '~/parts/posts/writing/lookups'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import { JobsProgressBar } from '../languages/jobs-progress-bar'
import { sayRefused } from '../languages/use-variations'
import { useEditing } from './editing'
import * as styles from './editor.css'

/** What people have to know, or to decide, before they write on. */
export const EditorNotices = observer(function EditorNotices() {
  const editing = useEditing()
  const { draft, languages, variation, show } = editing
  const [closed, setClosed] = useState<readonly string[]>([])
  const isTranslated = variation && languages.findRunningArticleJob(variation) !== undefined
  const jobs = languages.runningJobs.filter(({ jobId }) => !closed.includes(jobId))
  const isQuiet = !draft.newer && draft.state !== 'refused' && !isTranslated && jobs.length === 0
  const { ref, size } = useSize()
  // Messages lie above them.
  usePageLength('--dock-height', isQuiet ? 0 : size.height)
  if (isQuiet) return null
  return (
    <div ref={ref} className={styles.notices}>
      {draft.newer && <NewerText userId={draft.newer.updatedByUserId} />}
      {draft.state === 'refused' && <BannerAlert type="negative" message={sayRefused(draft.failure)} />}
      {isTranslated && (
        <BannerAlert
          message={t(
            'TRANSLATIONS.EDITOR.LOCKED',
            'This language is being translated. You can write in it afterwards.',
          )}
        >
          <div className={styles.noticeButtons}>
            <Button
              category="blind"
              size="small"
              loading={languages.isStoppingJob}
              onClick={() => void languages.stopJob(variation.languageKey)}
            >
              {t('COMMON.ACTIONS.STOP', 'Stop')}
            </Button>
          </div>
        </BannerAlert>
      )}
      {jobs.map((job) => (
        <JobsProgressBar
          key={job.jobId}
          post={editing}
          job={job}
          onOpenSidebar={() => show({ panel: 'languages' })}
          onClose={() => setClosed([...closed, job.jobId])}
        />
      ))}
    </div>
  )
})

/** Two have written at once, and only one text can stand here. The other one can be had back. */
function NewerText({ userId = '' }: { userId: string | undefined }) {
  const { draft } = useEditing()
  const { data: colleague } = useUserProfile(userId)
  const name = colleague?.name
  return (
    <BannerAlert
      type="warning"
      message={[
        permissionHelper.getCurrentUserId() === userId
          ? t('EMPLOYEEAPP.PAGES.NEWER.BY_YOU', 'You have changed this text elsewhere, too.')
          : name
            ? t('EMPLOYEEAPP.PAGES.NEWER.BY', '{{name}} has changed this text, too.', { name })
            : t('EMPLOYEEAPP.PAGES.NEWER.BY_SOMEBODY', 'Somebody else has changed this text, too.'),
        t('EMPLOYEEAPP.PAGES.NEWER.QUESTION', 'Which one do you want to go on with?'),
      ].join(' ')}
    >
      <div className={styles.noticeButtons}>
        <Button size="small" category="blind" onClick={() => void draft.answer('mine')}>
          {t('EMPLOYEEAPP.PAGES.NEWER.MINE', 'Keep mine')}
        </Button>
        <Button size="small" category="blind" onClick={() => void draft.answer('theirs')}>
          {t('EMPLOYEEAPP.PAGES.NEWER.THEIRS', 'Take theirs')}
        </Button>
      </div>
    </BannerAlert>
  )
}
