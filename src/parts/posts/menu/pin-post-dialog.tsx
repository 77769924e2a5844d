import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { usePinPostMutation } from '~/parts/posts/cache/post-actions'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { endOfExpiry, forGood } from '../expiry'
import { ExpiryFields } from '../expiry-fields'

/** Puts a post at the top of a feed, and stays open when that fails. */
export default function PinPostModal({ resolve, close, dismiss }: DialogProps<'pinPostModal'>) {
  const [expiry, setExpiry] = useState(forGood)
  const { mutate: pin, isPending } = usePinPostMutation({ options: { onSuccess: () => close(true) } })
  const endAt = endOfExpiry(expiry)
  return (
    <>
      <ModalHeader>{t('EMPLOYEEAPP.POSTS.PIN.PIN_TITLE', 'Pin this post')}</ModalHeader>
      <ModalBody className={wideStack}>
        <p>{t('EMPLOYEEAPP.POSTS.PIN.PIN_TEXT', 'It stays at the top, above all newer posts.')}</p>
        <ExpiryFields value={expiry} onChange={setExpiry} />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" disabled={isPending} onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button
          disabled={endAt === undefined}
          loading={isPending}
          onClick={() => endAt !== undefined && pin({ ...resolve, endAt })}
        >
          {t('EMPLOYEEAPP.POSTS.PIN.PIN', 'Pin')}
        </Button>
      </ModalFooter>
    </>
  )
}
