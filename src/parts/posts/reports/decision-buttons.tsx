import { useState } from 'react'
import type { PostReport, Resolution } from '~/data/post-reports/post-report'
import { postReportingHelper } from '~/data/post-reports/post-reporting-helper'
import { type ReviewAction, reviews } from '~/data/post-reports/report-state'
import { Button } from '~/kit/buttons/button'
import { ModalFooter } from '~/kit/overlays/dialog-parts'
import { t } from '~/platform/texts/texts'

interface Props {
  reports: readonly PostReport[]
  onDecide(resolution: Resolution): void
}

/** What a moderator who has read the posts can make of them. Only removing asks again. */
export function DecisionButtons({ reports, onDecide }: Props) {
  const [sending, setSending] = useState<ReviewAction>()
  const decide = async (action: ReviewAction) => {
    setSending(action)
    const isDone = await postReportingHelper.reviewReportedPosts(reports, action)
    setSending(undefined)
    if (isDone) onDecide(reviews[action].resolution)
  }
  const offered = postReportingHelper.getReportedPostContextMenu(reports)
  return (
    <ModalFooter growButtons>
      {order.map(
        (action) =>
          offered.some(({ value }) => value === action) && (
            <Button
              key={action}
              type="button"
              size="jumbo"
              category={action === 'remove' ? 'destructive' : action === 'allow' ? 'primary' : 'blind'}
              loading={sending === action}
              disabled={sending !== undefined && sending !== action}
              onClick={() => void decide(action)}
            >
              {labels[action]()}
            </Button>
          ),
      )}
    </ModalFooter>
  )
}

const order: readonly ReviewAction[] = ['pending', 'remove', 'allow']

const labels: Readonly<Record<ReviewAction, () => string>> = {
  allow: () => t('POSTS.REPORTS.KEEP', 'Keep'),
  remove: () => t('COMMON.ACTIONS.REMOVE', 'Remove'),
  pending: () => t('POSTS.REPORTS.REOPEN', 'Reopen'),
}
