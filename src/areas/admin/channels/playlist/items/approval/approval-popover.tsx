import { type ReactNode, useId, useLayoutEffect, useRef, useState } from 'react'
import type { ChangeSet, ChangeSetDecision } from '~/data/playlists/playlist'
import { Button } from '~/kit/buttons/button'
import { TextArea } from '~/kit/fields/text-area'
import { Popover } from '~/kit/overlays/popover'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import * as styles from './approval.css'
import { describeAnswer, describePending, type ShownChange } from './request-texts'

const { Approved, Declined, Pending } = RAZEnums.ChangeSetStatus

export interface ApprovalHandlers {
  /** An approver's answer. */
  onApprovalUpdate: (changeSet: ChangeSetDecision) => void
  /** The editor takes back what they asked for. */
  onApprovalUndo: (changeSetId: ChangeSet['id']) => void
  /** The editor has read the answer. */
  onApprovalDismiss: (changeSetId: ChangeSet['id']) => void
}

interface Props extends ApprovalHandlers {
  /** As it stands inside a sentence: "image 'Sunset'". */
  name: string
  approval: ShownChange
  isApprover: boolean
  /** The flag that opens it. */
  children: ReactNode
}

/** Explains what somebody wants of an item or a folder, and lets people do their part. */
export function RazApprovalPopover({ children, ...request }: Props) {
  const [isOpen, setIsOpen] = useState(false)
  const button = useRef<HTMLButtonElement>(null)
  const titleId = useId()
  const close = () => setIsOpen(false)
  useLayoutEffect(() => {
    const flag = button.current
    return () => {
      // It goes once all is settled, and the keyboard goes on from its row.
      if (flag && document.activeElement === flag) flag.closest<HTMLElement>('[data-item]')?.focus()
    }
  }, [])
  return (
    <>
      <button
        ref={button}
        type="button"
        className={styles.flag}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        onClick={() => setIsOpen(true)}
      >
        {children}
      </button>
      <Popover show={isOpen} onClose={close} triggerRef={button} aria-label={textOf(request).title}>
        <div className={styles.request} aria-labelledby={titleId}>
          <Request {...request} titleId={titleId} close={close} />
        </div>
      </Popover>
    </>
  )
}

const textOf = ({ approval, name, isApprover }: Omit<Props, 'children'>) =>
  approval.status === Pending ? describePending(approval, name, isApprover) : describeAnswer(approval, name)

function Request({ titleId, close, ...request }: Omit<Props, 'children'> & { titleId: string; close: () => void }) {
  const { approval, isApprover, onApprovalUpdate, onApprovalUndo, onApprovalDismiss } = request
  const [answer, setAnswer] = useState<typeof Approved | typeof Declined>()
  const { title, description } = textOf(request)
  const act = (action: () => void) => () => {
    close()
    action()
  }
  if (answer) {
    return (
      <CommentForm
        titleId={titleId}
        label={answer === Approved ? approve() : decline()}
        onBack={() => setAnswer(undefined)}
        onSend={(comments) => act(() => onApprovalUpdate({ status: answer, comments }))()}
      />
    )
  }
  // Whoever made the request can take it back. What concerns the whole folder is settled at the folder.
  const isOwn = approval.createdByUserId === permissionHelper.getCurrentUser().id
  const isPending = approval.status === Pending
  return (
    <>
      <h3 id={titleId} className={styles.title}>
        {title}
      </h3>
      <p className={styles.description}>{description}</p>
      {!approval._inherit && (
        <div className={styles.buttons}>
          {isApprover && isPending && (
            <>
              <Button size="small" category="blind" onClick={() => setAnswer(Declined)}>
                {decline()}
              </Button>
              <Button size="small" onClick={() => setAnswer(Approved)}>
                {approve()}
              </Button>
            </>
          )}
          {!isApprover && isOwn && isPending && (
            <Button size="small" category="blind" onClick={act(() => onApprovalUndo(approval.id))}>
              {t('APPROVALS.ACTIONS.UNDO', 'Take it back')}
            </Button>
          )}
          {!isApprover && isOwn && !isPending && (
            <Button size="small" category="blind" onClick={act(() => onApprovalDismiss(approval.id))}>
              {t('APPROVALS.ACTIONS.DISMISS', 'Dismiss')}
            </Button>
          )}
        </div>
      )}
    </>
  )
}

interface CommentProps {
  titleId: string
  label: string
  onBack: () => void
  onSend: (comments: string) => void
}

function CommentForm({ titleId, label, onBack, onSend }: CommentProps) {
  const [comments, setComments] = useState('')
  return (
    <form
      className={styles.comment}
      onSubmit={(event) => {
        event.preventDefault()
        onSend(comments.trim())
      }}
    >
      <h3 id={titleId} className={styles.title}>
        {t('APPROVALS.LABELS.COMMENTS', 'Additional Comments')}
      </h3>
      <TextArea
        autoFocus
        aria-labelledby={titleId}
        placeholder={t('APPROVALS.LABELS.COMMENTS_HINT', 'Add additional comments for your editor')}
        value={comments}
        onChange={(event) => setComments(event.target.value)}
      />
      <div className={styles.buttons}>
        <Button size="small" category="blind" onClick={onBack}>
          {t('COMMON.ACTIONS.BACK', 'Back')}
        </Button>
        <Button size="small" type="submit">
          {label}
        </Button>
      </div>
    </form>
  )
}

export const approve = () => t('APPROVALS.ACTIONS.APPROVE', 'Approve')
export const decline = () => t('APPROVALS.ACTIONS.DECLINE', 'Decline')
