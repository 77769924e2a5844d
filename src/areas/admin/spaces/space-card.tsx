import type { Channel } from '~/data/channels/channel'
import { userService } from '~/data/users/user-service'
import { AvatarStack } from '~/kit/media/avatar-stack'
import { RecordCard } from '~/parts/records/record-card'
import { SpaceLibrary } from './space-library'
import { findStatus, type ListedSpace, lookOfSpace } from './space-record'
import * as styles from './spaces.css'

/** A space in the grid. */
export const SpaceCard = ({ item: { name, note, record } }: { item: ListedSpace }) => (
  <div className={styles.card}>
    <RecordCard {...lookOfSpace(record)} name={name} note={findStatus(record) ?? note} />
    <div className={styles.owner}>
      <AvatarStack size={28} items={listOwners(record)} />
    </div>
    <div className={styles.cardLibrary}>
      <SpaceLibrary space={record} />
    </div>
  </div>
)

/** Who began it. */
export const listOwners = ({ createdBy: text = '', createdByUserId: id }: Channel) =>
  id ? [{ id, text, url: userService.getUserAvatar(id) }] : []
