import { Users } from 'lucide-react'
import type { PublishingTarget } from '~/data/publishing/publishing-target'
import { ListItem } from '~/kit/lists/items/list-item'
import { RecordIcon } from '~/parts/records/record-icon'
import type { ListPage } from '~/platform/requests/list-page'
import { t } from '~/platform/texts/texts'
import { openProfile } from '../parts/profile-kind'
import * as styles from './target-cards.css'

type TargetItem = PublishingTarget & { id: string }

/** In a list, what is reached goes by its own id, which is unique there. */
export const toTargetItems = ({ items, size }: ListPage<PublishingTarget>) => ({
  size,
  items: items.map((target): TargetItem => ({ ...target, id: target.targetId })),
})

export const DeviceCard = ({ item: { name, device } }: { item: TargetItem }) => (
  <ListItem
    className={styles.card}
    title={<bdi>{name}</bdi>}
    subtitle={<span className={styles.note}>{device?.networkName}</span>}
  >
    <RecordIcon kind="device" icon={{ type: device?.deviceType }} />
  </ListItem>
)

export const ProfileCardUser = ({ item: { id, name, targetType, user } }: { item: TargetItem }) =>
  id === everybody ? (
    <ListItem className={styles.card} title={t('PROFILES.LABELS.ALL_USERS', 'All Users')}>
      <RecordIcon kind="user" icon={{ icon: Users }} />
    </ListItem>
  ) : (
    <ListItem
      className={styles.card}
      title={<bdi>{name}</bdi>}
      subtitle={<span className={styles.note}>{user?.jobTitle}</span>}
    >
      <RecordIcon kind={targetType === 'UserGroup' ? 'user-group' : 'user'} icon={{ name, thumbnail: user?.avatar }} />
    </ListItem>
  )

export function openUserProfile(target: TargetItem): void {
  if (target.id !== everybody) openProfile(target.targetType === 'UserGroup' ? 'usergroup' : 'user', target)
}

/** Stands for all people of the organisation, who have no profile together. */
const everybody = '-1'
