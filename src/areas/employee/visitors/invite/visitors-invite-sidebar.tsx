import { observer } from 'mobx-react-lite'
import { visitClient } from '~/data/visitors/visit-client'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ConfirmFooter } from '~/kit/overlays/confirm-footer'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { TextButton } from '~/kit/buttons/text-button'
import { wideStack } from '~/kit/styles/arranging.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import { RequestFailure } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'
import type { VisitorDrawerProps } from '../drawer-props'
import { AttendeeStep } from './attendee-step'
import { InviteBanners } from './invite-banners'
import type { InviteStart } from './invite-form'
import { InvitedPeople } from './invited-people'
import { findInviteObstacle, getSendLabel } from './obstacles'
import { useInvite } from './use-invite'
import { VisitorsInviteDetails } from './visitors-invite-details'

type Props = VisitorDrawerProps<'invite'>

/** Invites one visitor or many, or changes a visit. */
export default function VisitorsInviteSidebar({ item, ...drawer }: Props) {
  return item && 'id' in item ? <VisitToChange {...drawer} id={item.id} /> : <InviteDrawer {...drawer} item={item} />
}

function VisitToChange({ id, ...drawer }: Omit<Props, 'item'> & { id: string }) {
  const { result: event, hasFailed, failure, reload } = useLoaded(() => visitClient.getEvent(id))
  if (event) return <InviteDrawer {...drawer} event={event} />
  const isGone = event === null || (failure instanceof RequestFailure && failure.error.status === 404)
  return (
    <>
      <ModalHeader>{t('EMPLOYEEAPP.VISITORS.LABELS.CHANGE_VISIT', 'Change the visit')}</ModalHeader>
      <ModalBody>
        {isGone ? (
          <EmptyState
            title={t('EMPLOYEEAPP.VISITORS.LABELS.VISIT_GONE', 'This visit is gone')}
            text={t('EMPLOYEEAPP.VISITORS.LABELS.VISIT_GONE_TEXT', 'Somebody has deleted it meanwhile.')}
          />
        ) : hasFailed ? (
          <LoadFailure
            title={t('EMPLOYEEAPP.VISITORS.LABELS.VISIT_NOT_LOADED', 'Error retrieving the visitor event')}
            onTryAgain={reload}
          />
        ) : (
          <SkeletonText width="70%" />
        )}
      </ModalBody>
    </>
  )
}

const InviteDrawer = observer(function InviteDrawer(props: Omit<Props, 'item'> & InviteStart) {
  const { invite, list, send } = useInvite(props)
  const { event, form, checkAgain } = invite
  if (list.state.editingAttendees) return <AttendeeStep invite={invite} list={list} />

  const obstacle = findInviteObstacle(invite)
  const failure = form.hasCheckFailed && (
    <>
      {t('EMPLOYEEAPP.VISITORS.LABELS.CHECK_FAILED', 'We couldn’t see whether visitors can come then.')}{' '}
      <TextButton onClick={checkAgain}>{t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}</TextButton>
    </>
  )
  return (
    <>
      <ModalHeader>
        {event
          ? t('EMPLOYEEAPP.VISITORS.LABELS.CHANGE_VISIT', 'Change the visit')
          : t('EMPLOYEEAPP.VISITORS.ACTIONS.INVITE_VISITOR', 'Invite a visitor')}
      </ModalHeader>
      <InviteBanners invite={invite} list={list} />
      <ModalBody className={wideStack}>
        <InvitedPeople invite={invite} list={list} />
        <VisitorsInviteDetails invite={invite} list={list} />
      </ModalBody>
      <ConfirmFooter
        reason={failure || obstacle}
        loading={form.isSaving}
        disabled={obstacle !== undefined || form.hasCheckFailed}
        onClick={send}
      >
        {getSendLabel(invite)}
      </ConfirmFooter>
    </>
  )
})
