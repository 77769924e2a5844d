import { usePraisedUsersQuery } from '~/parts/posts/cache/post-queries'
import { LoadFailure } from '~/parts/screens/load-failure'
import { UserList, UserListDialog, UserRowsSkeleton } from '~/parts/users/user-list-dialog'
import { t } from '~/platform/texts/texts'

interface Props {
  postId: string
  showModal: boolean
  onClose(): void
}

/** All whom a post praises. */
export const PraisedUsersModal = ({ postId, showModal, onClose }: Props) => (
  <UserListDialog title={t('COMMON.LABELS.PRAISED', 'Praised')} isModalOpen={showModal} onCancel={onClose}>
    <PraisedUsers postId={postId} />
  </UserListDialog>
)

function PraisedUsers({ postId }: { postId: string }) {
  const { data, isError, refetch } = usePraisedUsersQuery(postId)
  if (data) return <UserList users={data.map(({ userId, displayName }) => ({ id: userId, name: displayName }))} />
  return isError ? <LoadFailure onTryAgain={() => void refetch()} /> : <UserRowsSkeleton />
}
