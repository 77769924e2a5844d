import { Ellipsis, ImagePlus, Paperclip } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useId } from 'react'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { ModalFooter } from '~/kit/overlays/dialog-parts'
import { t } from '~/platform/texts/texts'
import { shortDate } from '~/platform/time/format'
import { isForLater } from '~/data/posts/writing/send-post'
import { useShareboxContext } from './sharebox-context'
import * as styles from './sharebox-footer.css'
import type { Sharebox } from './sharebox-store'
import { shareboxValidationMessages } from './validation'

interface Props {
  /** On a phone, that of the text stands here, above the keyboard. */
  toolbar: ReactNode
  /** Whether the settings show; missing where they always do. */
  showMore?: boolean
  onShowMoreClick(): void
  onPostClick(): void
}

export const ShareboxFooter = observer(function ShareboxFooter({
  toolbar,
  showMore,
  onShowMoreClick,
  onPostClick,
}: Props) {
  const { sharebox } = useShareboxContext()
  const { takesFiles, isPosting, showsErrors, isReady } = sharebox
  const problemId = useId()
  return (
    <ModalFooter>
      <div className={styles.footer}>
        <div id={problemId} role="alert" className={styles.problems}>
          {showsErrors && !isReady && <ShareboxValidationTooltip sharebox={sharebox} />}
        </div>
        <div className={styles.tools}>
          {takesFiles && (
            <>
              <IconButton
                category="iconNeutral"
                icon={ImagePlus}
                aria-label={t('EMPLOYEEAPP.POSTS.ACTIONS.ADD_PICTURE', 'Add a picture')}
                onClick={() => void sharebox.chooseFiles('Inline')}
              />
              <IconButton
                category="iconNeutral"
                icon={Paperclip}
                aria-label={t('EMPLOYEEAPP.POSTS.ACTIONS.ADD_FILES', 'Add files')}
                onClick={() => void sharebox.chooseFiles('Download')}
              />
            </>
          )}
          {toolbar}
          {showMore !== undefined && (
            <IconButton
              category="iconNeutral"
              icon={Ellipsis}
              aria-label={t('COMMON.LABELS.MORE', 'More')}
              aria-expanded={showMore}
              onClick={onShowMoreClick}
            />
          )}
        </div>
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
  const messages = sharebox.errors.map((code) => shareboxValidationMessages[code]()).filter(Boolean)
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
