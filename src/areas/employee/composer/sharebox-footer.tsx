import { observer } from 'mobx-react-lite'
import { type ReactNode, useId } from 'react'
import { isForLater } from '~/data/posts/writing/send-post'
import { Button } from '~/kit/buttons/button'
import { ModalFooter } from '~/kit/overlays/dialog-parts'
import { t } from '~/platform/texts/texts'
import { shortDate } from '~/platform/time/format'
import { useShareboxContext } from './sharebox-context'
import * as styles from './sharebox-footer.css'
import type { Sharebox } from './sharebox-store'
import { writeMissing } from './validation'

interface Props {
  /** On a phone, that of the text stands here, above the keyboard. */
  toolbar: ReactNode
  onPostClick(): void
}

export const ShareboxFooter = observer(function ShareboxFooter({ toolbar, onPostClick }: Props) {
  const { sharebox } = useShareboxContext()
  const { isPosting, isEdit, changesMade, showsErrors, isReady } = sharebox
  const problemId = useId()
  const hasProblems = showsErrors && !isReady
  return (
    <ModalFooter>
      <div className={styles.footer}>
        <div id={problemId} role="alert" className={styles.problems}>
          {hasProblems && <ShareboxValidationTooltip sharebox={sharebox} />}
        </div>
        {toolbar}
        {!hasProblems && (
          <span className={styles.note}>
            {!isEdit &&
              changesMade &&
              t('EMPLOYEEAPP.SHAREBOX.LABELS.KEPT', 'It stays on this device until you post it.')}
          </span>
        )}
        <Button
          // A post reaches many people: Enter in its title doesn't send it.
          type="button"
          className={styles.post}
          loading={isPosting}
          aria-describedby={problemId}
          onClick={onPostClick}
        >
          {namePosting(sharebox)}
        </Button>
      </div>
    </ModalFooter>
  )
})

function namePosting({ isEdit, post }: Sharebox): string {
  const { firstDay } = post.window
  if (isEdit) return t('COMMON.ACTIONS.SAVE', 'Save')
  return isForLater({ postSchedule: { startDate: firstDay } })
    ? t('EMPLOYEEAPP.SHAREBOX.ACTIONS.POST_LATER', 'Post on {{day}}', { day: shortDate(firstDay) })
    : t('COMMON.ACTIONS.POST', 'Post')
}

/** Says what is missing, once somebody wanted to post. It follows what they do about it. */
const ShareboxValidationTooltip = observer(function ShareboxValidationTooltip({ sharebox }: { sharebox: Sharebox }) {
  const messages = sharebox.errors.map((code) => writeMissing(code, sharebox.post.kind)).filter(Boolean)
  if (messages.length === 0) return sharebox.problem
  return (
    <>
      <p>{t('EMPLOYEEAPP.SHAREBOX.LABELS.BEFORE_POSTING', 'Before posting you need to:')}</p>
      <ul className={styles.list}>
        {messages.map((message) => (
          <li key={message}>{message}</li>
        ))}
      </ul>
    </>
  )
})
