import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { LazyMenu } from '~/kit/overlays/lazy-menu'
import { pushToEnd } from '~/kit/styles/arranging.css'
import { t } from '~/platform/texts/texts'
import type { ItemChanges } from '../item-changes'
import type { ItemsStore } from '../items-store'
import { decideOnAll, findRequests } from './approvals'
import { ChangesSwitch } from './changes-switch'

/** Changes between what is planned and what the displays show, and decides on all that waits. */
export const ApprovalBar = observer(function ApprovalBar({
  store,
  changes,
}: {
  store: ItemsStore
  changes: ItemChanges
}) {
  const { pendingApprovalsView, asksForApproval, isApprover, waitingCount } = store.state
  const [isReading, setIsReading] = useState(false)
  // Whoever looks at the displays needs the way back.
  if (!asksForApproval && waitingCount === 0 && pendingApprovalsView) return null
  const decide = async (operation: string) => {
    setIsReading(true)
    const requests = await findRequests(store)
    setIsReading(false)
    if (requests) await decideOnAll(requests, operation, { store, changes })
  }
  return (
    <ChangesSwitch isWithChanges={pendingApprovalsView} onChange={store.show} waitingCount={waitingCount}>
      {isApprover && waitingCount > 0 && (
        <LazyMenu
          title={t('APPROVALS.LABELS.DECIDE', 'Decide on all')}
          align="end"
          items={[
            { value: 'approveall', label: t('APPROVALS.ACTIONS.APPROVE_ALL', 'Approve all') },
            { value: 'declineall', label: t('APPROVALS.ACTIONS.DECLINE_ALL', 'Decline all'), isNegative: true },
          ]}
          onAction={(operation) => void decide(operation)}
          renderButton={(trigger) => (
            <Button {...trigger} size="small" category="secondary" dropdown loading={isReading} className={pushToEnd}>
              {t('APPROVALS.LABELS.DECIDE', 'Decide on all')}
            </Button>
          )}
        />
      )}
    </ChangesSwitch>
  )
})
