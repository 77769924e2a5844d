import type { ReactNode } from 'react'
import { userProfileHelper } from '~/data/users/user-profile-helper'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { ListItem, UserListItem } from '~/kit/lists/items/list-item'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { Modal } from '~/kit/overlays/modal'
import { t } from '~/platform/texts/texts'
import { MicroProfile } from './micro-profile'
import * as styles from './user-list-dialog.css'

interface ListProps {
  users: readonly { id: string; name: string }[]
}

/** People below each other. Each leads to their own page. */
export const UserList = ({ users }: ListProps) => (
  <ul className={styles.list}>
    {users.map(({ id, name }) => (
      <li key={id}>
        <UserListItem
          id={id}
          name={name}
          onClick={(userId) => void userProfileHelper.goToUserProfile(userId)}
          renderMicroProfile={(userId) => <MicroProfile userId={userId} show isCentered={false} />}
        />
      </li>
    ))}
  </ul>
)

export const UserRowsSkeleton = ({ count = 7 }: { count?: number }) => (
  <div role="progressbar" aria-label={t('COMMON.LABELS.LOADING', 'Loading')} className={styles.list}>
    {Array.from({ length: count }, (_, index) => (
      <ListItem key={index} title={<SkeletonText width="50%" />}>
        <Skeleton circle width={40} height={40} />
      </ListItem>
    ))}
  </div>
)

interface Props {
  title: string
  isModalOpen: boolean
  onCancel(): void
  /** A `UserList`, or what stands there until it is read. */
  children: ReactNode
}

/** A list of people in a dialog of a fixed height, so that nothing moves while it is read. */
export const UserListDialog = ({ title, isModalOpen, onCancel, children }: Props) => (
  <Modal show={isModalOpen} onClose={onCancel} size="small">
    <ModalHeader>{title}</ModalHeader>
    <ModalBody isTall>{children}</ModalBody>
  </Modal>
)
