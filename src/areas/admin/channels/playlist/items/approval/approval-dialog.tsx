import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { TextArea } from '~/kit/fields/text-area'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { itemCount } from '~/platform/texts/item-count'
import { t } from '~/platform/texts/texts'

const { Approved, Declined } = RAZEnums.ChangeSetStatus

/** Asks for a yes or no to all requests at once, and for a word on it. Whoever opens it sends the answer. */
export default function RazApprovalModal({ resolve, close, dismiss }: DialogProps<'razApprovalModal'>) {
  const { operation, count } = resolve.config
  const [comments, setComments] = useState('')
  const isApproval = operation.toLowerCase() === 'approveall'
  const title = isApproval ? t('APPROVALS.LABELS.ALL', 'Approve All') : t('APPROVALS.LABELS.NONE', 'Decline All')
  return (
    <>
      <ModalHeader subtitle={itemCount(count, 'request')}>{title}</ModalHeader>
      <ModalBody>
        <TextArea
          label={
            isApproval
              ? t('APPROVALS.TEXTS.ALL', 'You are about to approve all pending requests. Do you wish to continue?')
              : t('APPROVALS.TEXTS.NONE', 'You are about to decline all pending requests. Do you wish to continue?')
          }
          placeholder={t('APPROVALS.LABELS.COMMENTS_HINT_ALL', 'Add additional comments for your editors')}
          value={comments}
          onChange={(event) => setComments(event.target.value)}
        />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button
          category={isApproval ? 'primary' : 'destructive'}
          onClick={() => close({ status: isApproval ? Approved : Declined, comments: comments.trim() })}
        >
          {title}
        </Button>
      </ModalFooter>
    </>
  )
}
