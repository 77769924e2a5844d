import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import type { DialogProps } from '~/platform/dialogs'
import { timeZoneOfDevice, writeWallClock } from '~/platform/time/schedules'
import { t } from '~/platform/texts/texts'
import { endOfExpiry, forGood } from './expiry'
import { ExpiryFields } from './expiry-fields'

/** Asks until when posts are featured. Whoever asks sends it. */
export default function FeatureDialog({ resolve, close, dismiss }: DialogProps<'postsFeatureModal'>) {
  const [expiry, setExpiry] = useState(forGood)
  const end = endOfExpiry(expiry)
  const confirm = () => {
    if (end === undefined) return
    const endAt = writeWallClock(end)
    close({ isEnabled: true, schedule: { timeZone: timeZoneOfDevice(), startDate: null, endAt, endDate: endAt } })
  }
  return (
    <>
      <ModalHeader>
        {resolve.items.length > 1
          ? t('EMPLOYEEAPP.POSTS.FEATURE.TITLE_SEVERAL', 'Feature {{count | one: # post | other: # posts}}', {
              count: resolve.items.length,
            })
          : t('EMPLOYEEAPP.POSTS.FEATURE.TITLE', 'Feature this post')}
      </ModalHeader>
      <ModalBody className={wideStack}>
        <p>
          {t('EMPLOYEEAPP.POSTS.FEATURE.TEXT', 'People see it among the featured posts, first on their home page.')}
        </p>
        <ExpiryFields value={expiry} onChange={setExpiry} />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={end === undefined} onClick={confirm}>
          {t('EMPLOYEEAPP.POSTS.FEATURE.FEATURE', 'Feature')}
        </Button>
      </ModalFooter>
    </>
  )
}
