/*
 * Describes the columns of the table of spaces, in the order in which they are shown. Each
 * template draws its cell from the listed space, mostly through the helpers that the cards use
 * too, so that both show the same look, owner and library. The view decides whether there is a
 * category and whether the name comes with its kind.
 */
import { Badge } from '~/kit/feedback/badge'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import { AvatarStack } from '~/kit/media/avatar-stack'
import { Thumbnail } from '~/kit/media/thumbnail'
import { t } from '~/platform/texts/texts'
import { timeago } from '~/platform/time/format'
import { listOwners } from './space-card'
import { SpaceLibrary } from './space-library'
import { writeFollowing, findStatus, type ListedSpace, lookOfSpace, nameOfKind } from './space-record'
import type { SpaceView } from './space-views'
import * as styles from './spaces.css'

/**
 * Of the columns with a label, only the name and the last update leave sorting on, the same two
 * that `getSpaceOrders` offers.
 */
export const getSpaceColumns = (view: SpaceView): TableColumn<ListedSpace>[] => [
  {
    name: 'thumbnail',
    template: ({ item }) => {
      // `Thumbnail` has other names for the icon and its colour, so these two are passed on by
      // hand.
      const { icon, tint, ...look } = lookOfSpace(item.record)
      return <Thumbnail {...look} iconPath={icon} iconColor={tint} size={40} />
    },
  },
  {
    name: 'name',
    label: t('COMMON.LABELS.NAME', 'Name'),
    // The kind is told only where several are mixed. Empty parts drop out before joining, so no
    // dot is left over.
    template: ({ item: { name, record } }) => (
      <span className={styles.nameCell}>
        <bdi className={styles.name}>{name}</bdi>
        <span className={styles.note}>
          {[view === 'all' && nameOfKind(record), writeFollowing(record)].filter(Boolean).join(' · ')}
        </span>
      </span>
    ),
  },
  ...(view === 'communities'
    ? []
    : [
        {
          name: 'category',
          label: t('SPACES.LABELS.CATEGORY', 'Category'),
          sortable: false,
          width: 104,
          template: ({ item }: { item: ListedSpace }) => (
            <bdi className={styles.cellText}>{item.record.additionalInfo?.categoryName ?? '–'}</bdi>
          ),
          cellClass: 'hide-column-sm',
        },
      ]),
  {
    name: 'createdBy',
    label: t('SPACES.FILTERS.OWNER', 'Owner'),
    sortable: false,
    width: 136,
    // Without the id of its creator a space has no avatar, but the name is still written.
    template: ({ item: { record } }) => (
      <span className={styles.ownerCell}>
        <AvatarStack size={24} items={listOwners(record)} />
        <bdi className={styles.cellText}>{record.createdBy}</bdi>
      </span>
    ),
    cellClass: 'hide-column-sm',
  },
  {
    name: 'status',
    label: t('COMMON.LABELS.STATUS', 'Status'),
    sortable: false,
    width: 144,
    template: ({ item }) => {
      // No status to report means that the space is published. The card shows its note in that
      // case.
      const status = findStatus(item.record)
      return status ? <Badge>{status}</Badge> : <Badge tone="good">{t('SPACES.STATUS.PUBLISHED', 'Published')}</Badge>
    },
    cellClass: 'hide-column-xs',
  },
  {
    name: 'updatedAt',
    label: t('COMMON.LABELS.LAST_UPDATED', 'Last Updated'),
    width: 120,
    template: ({ item }) => timeago(item.record.updatedAt),
    cellClass: 'hide-column-xs',
  },
  {
    name: 'library',
    sortable: false,
    width: 56,
    template: ({ item }) => <SpaceLibrary space={item.record} />,
    cellClass: 'hide-column-xs',
  },
]
