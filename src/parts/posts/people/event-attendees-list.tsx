import { Button } from '~/kit/buttons/button'
import { useEventAttendeesQuery } from '~/parts/posts/cache/post-queries'
import { LoadFailure } from '~/parts/screens/load-failure'
import { UserList, UserListDialog, UserRowsSkeleton } from '~/parts/users/user-list-dialog'
import { t } from '~/platform/texts/texts'

interface Props {
  postId: string
}

/** Who comes to an event, a page at a time. */
export function EventAttendeesList({ postId }: Props) {
  const { data, isError, refetch, hasNextPage, isFetchingNextPage, fetchNextPage } = useEventAttendeesQuery({ postId })
  if (!data) return isError ? <LoadFailure onTryAgain={() => void refetch()} /> : <UserRowsSkeleton count={6} />
  return (
    <>
      <UserList users={data.items.map(({ userId, displayName }) => ({ id: userId, name: displayName }))} />
      {hasNextPage && (
        <Button category="blind" size="small" loading={isFetchingNextPage} onClick={() => void fetchNextPage()}>
          {t('COMMON.ACTIONS.SHOW_MORE', 'Show more')}
        </Button>
      )}
    </>
  )
}

interface ModalProps extends Props {
  showModal: boolean
  onClose(): void
}

export const EventAttendeesModal = ({ postId, showModal, onClose }: ModalProps) => (
  <UserListDialog
    title={t('EMPLOYEEAPP.EVENTS.LABELS.ATTENDEES', 'Who’s coming')}
    isModalOpen={showModal}
    onCancel={onClose}
  >
    <EventAttendeesList postId={postId} />
  </UserListDialog>
)
