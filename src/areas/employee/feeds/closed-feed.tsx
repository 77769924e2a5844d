import { EmployeePage } from '~/kit/layout/employee-page'
import { MessagePage } from '~/kit/layout/message-page'
import { stack } from '~/kit/styles/arranging.css'
import { RecordFailure } from '~/parts/screens/record-failure'
import { isForbidden } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'
import { InvitationAnswers, useMyInvitation, youAreInvited } from './community-invitation'
import { FeedHeaderSkeleton } from './feed-header'

interface Props {
  feedId: string
  isCommunity: boolean
  failure: unknown
  onTryAgain(): void
}

/** A feed that somebody can't read. Whoever is invited into a private community decides here whether they come. */
export function ClosedFeed({ feedId, isCommunity, failure, onTryAgain }: Props) {
  const { invitation, isLoading } = useMyInvitation(feedId, isCommunity && isForbidden(failure))
  if (isLoading) {
    return (
      <EmployeePage>
        <FeedHeaderSkeleton />
      </EmployeePage>
    )
  }
  if (!invitation) return <RecordFailure isPage failure={failure} onTryAgain={onTryAgain} />
  return (
    <MessagePage
      icon="images/lgcta/communities-cta.svg"
      title={youAreInvited()}
      desc={t(
        'EMPLOYEEAPP.COMMUNITY.INVITATION.TEXT',
        'This community is private. Say yes, and you see what its members write.',
      )}
    >
      <div className={stack}>
        <InvitationAnswers communityId={feedId} invitationId={invitation.id} size="jumbo" fullWidth />
      </div>
    </MessagePage>
  )
}
