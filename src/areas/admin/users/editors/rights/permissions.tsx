import { KeyRound } from 'lucide-react'
import { useState } from 'react'
import { DisclosureGroup } from 'react-aria-components/DisclosureGroup'
import { channelGroupService } from '~/data/channels/channel-group-service'
import { getChannelGroupPicture, getChannelPicture } from '~/data/channels/channel-picture'
import { channelService } from '~/data/channels/channel-service'
import { libraryService } from '~/data/library/library-service'
import { passportService } from '~/data/passports/passport-service'
import type { User } from '~/data/users/user'
import type { UserGroup } from '~/data/users/user-group'
import { FoldingSection } from '~/kit/layout/folding-section'
import type { RetrieveItems } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import { Thumbnail } from '~/kit/media/thumbnail'
import { wideStack } from '~/kit/styles/arranging.css'
import { soft } from '~/kit/styles/text.css'
import type { RecordRow } from '~/parts/records/record-columns'
import { RecordIcon, type RecordKind } from '~/parts/records/record-icon'
import { DTOType } from '~/platform/enums/dto-type'
import { type Criteria, criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'

interface Props {
  /** Somebody, or a group. */
  user: User | UserGroup
}

/** What somebody, or whoever is in a group, can use, and how. Where such rights are given, they can be changed. */
export function UmEditUserPermissions({ user }: Props) {
  const nothing =
    user._dtoType === DTOType.User.UserGroup
      ? t('USERS.RIGHTS.NOTHING_FOR_GROUP', 'There are none that this user group can use.')
      : t('USERS.RIGHTS.NOTHING_FOR_USER', 'There are none that this user can use.')
  return (
    <DisclosureGroup defaultExpandedKeys={['channels']} className={wideStack}>
      {getSections(user).map((section) => (
        <PermissionSection key={section.id} {...section} nothing={nothing} />
      ))}
    </DisclosureGroup>
  )
}

interface Section {
  id: string
  title: string
  readRows: RetrieveItems<PermissionRow>
}

function PermissionSection({ id, title, readRows, nothing }: Section & { nothing: string }) {
  const [total, setTotal] = useState<number>()
  return (
    <FoldingSection id={id} title={total === undefined ? title : `${title} · ${total}`}>
      <ItemTable<PermissionRow>
        aria-label={title}
        columns={columns}
        paging={{ type: 'paged', currentPage: 1, itemsPerPage: 5 }}
        sortOrder="name"
        retrieveItemsAsync={readRows}
        onDataLoad={(_, count) => setTotal(count)}
        emptyState={<p className={soft}>{nothing}</p>}
      />
    </FoldingSection>
  )
}

interface PermissionRow extends RecordRow {
  kind: RecordKind | 'folder'
  label: string
}

const columns: TableColumn<PermissionRow>[] = [
  {
    name: 'thumbnail',
    template: ({ item: { kind, icon } }) =>
      kind === 'folder' ? <Thumbnail kind="folder" size={40} /> : <RecordIcon kind={kind} icon={icon} />,
  },
  {
    name: 'name',
    template: ({ item: { name, descLabel } }) => (
      <>
        <bdi>{name}</bdi>
        {descLabel && <div className={soft}>{descLabel}</div>}
      </>
    ),
  },
  { name: 'label', template: ({ item }) => <span className={soft}>{item.label}</span> },
]

function getSections({ id, _dtoType }: User | UserGroup): Section[] {
  const isGroup = _dtoType === DTOType.User.UserGroup
  const { getUserChannels, getUserGroupChannels } = channelService
  const { getUserChannelGroups, getUserGroupChannelGroups } = channelGroupService
  /** Without these, lists have what the signed-in person can use. */
  const ofUser = (criteria: Criteria) =>
    criteriaHelper.withFilters(criteria, { targetid: id, targettype: isGroup ? 'UserGroup' : 'User' })
  return [
    {
      id: 'channels',
      title: t('USERS.RIGHTS.CHANNELS', 'Channels'),
      readRows: (criteria) =>
        (isGroup ? getUserGroupChannels : getUserChannels)(id, criteria).map(
          toPage((channel) => ({
            kind: 'channel',
            icon: { thumbnail: getChannelPicture(channel) },
            label: sayReadOrWrite(channel),
          })),
        ),
    },
    {
      id: 'channelgroups',
      title: t('USERS.RIGHTS.CHANNEL_GROUPS', 'Channel Groups'),
      readRows: (criteria) =>
        (isGroup ? getUserGroupChannelGroups : getUserChannelGroups)(id, criteria).map(
          toPage((group) => ({
            kind: 'channel-group',
            icon: { thumbnail: getChannelGroupPicture(group) },
            label: sayReadOrWrite(group),
          })),
        ),
    },
    {
      id: 'folders',
      title: t('USERS.RIGHTS.FOLDERS', 'Folders'),
      readRows: (criteria) =>
        libraryService
          .getSharedFolders(ofUser(criteria))
          .map(toPage((folder) => ({ kind: 'folder', label: sayReadOrWrite(folder) }))),
    },
    {
      id: 'themes',
      title: t('USERS.RIGHTS.THEMES', 'Themes'),
      readRows: (criteria) =>
        libraryService.getCardTemplates(ofUser(criteria)).map(
          toPage(({ iconUrl }) => ({
            kind: 'content',
            icon: { thumbnail: iconUrl },
            label: t('USERS.RIGHTS.CAN_USE', 'Can use'),
          })),
        ),
    },
    {
      id: 'passports',
      title: t('USERS.RIGHTS.PASSPORTS', 'Passports'),
      readRows: (criteria) =>
        passportService.getPassports(ofUser(criteria)).map(
          toPage((passport) => ({
            name: passport.applicationDisplayName,
            kind: 'content',
            icon: { icon: KeyRound },
            descLabel: passport.accountEmail,
            label: mayWrite(passport)
              ? t('USERS.RIGHTS.CAN_MANAGE', 'Can manage')
              : t('USERS.RIGHTS.CAN_VIEW', 'Can view'),
          })),
        ),
    },
  ]
}

const toPage =
  <Item extends { id: string; name: string }>(
    describe: (item: Item) => Omit<PermissionRow, 'id' | 'name'> & { name?: string },
  ) =>
  ({ items, size }: { items: Item[]; size: number }) => ({
    items: items.map((item): PermissionRow => ({ id: item.id, name: item.name, ...describe(item) })),
    size,
  })

interface Permitted {
  permission?: string
}

/** Some services add a letter for removing. */
const mayWrite = ({ permission = '' }: Permitted) => permission.includes('w')
const sayReadOrWrite = (item: Permitted) =>
  mayWrite(item) ? t('USERS.RIGHTS.CAN_WRITE', 'Can read & write') : t('USERS.RIGHTS.CAN_READ', 'Can read')
