import { UserPlus } from 'lucide-react'
import { type Ref } from 'react'
import { userService } from '~/data/users/user-service'
import { Button } from '~/kit/buttons/button'
import { PageSection } from '~/kit/layout/page-parts'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { SearchableTable } from '~/kit/lists/table/searchable-table'
import type { TableApi } from '~/kit/lists/table/table-options'
import { columnsOf, type UserRow } from '~/parts/records/record-columns'
import { tableHelper } from '~/parts/records/table-options'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'

export interface MemberRow extends UserRow {
  id: string
  /** How they belong to it: "Owner", "Invited". */
  standing: string
}

interface Props {
  ref: Ref<TableApi<MemberRow>>
  read(criteria: ListCriteria): PromiseLike<{ items: MemberRow[]; size: number }>
  onAction(member: MemberRow, action: string): void
  onInvite(): void
}

/** Everybody who belongs to a topic or a community, however many they are. */
export function MemberTable({ ref, read, onAction, onInvite }: Props) {
  const invite = (
    <Button icon={UserPlus} onClick={onInvite}>
      {t('COMMON.ACTIONS.INVITE', 'Invite')}
    </Button>
  )
  const { thumbnail, name } = columnsOf.users()
  return (
    <PageSection>
      <div>{invite}</div>
      <SearchableTable<MemberRow>
        ref={ref}
        options={{
          searchPlaceholder: t('EMPLOYEEAPP.COMMUNITY.SETTINGS.MEMBERS.SEARCH', 'Search members'),
          typeLabel: 'member',
          sortItems: [
            { label: t('COMMON.SORTING.RECENT', 'Recent'), value: '-statusUpdatedAt' },
            { label: t('COMMON.LABELS.PERSON_NAME', 'Name'), value: 'name' },
          ],
          onActionMenuItemClick: onAction,
          tableOptions: {
            ...tableHelper.getBasicTableOptions<MemberRow>(),
            'aria-label': t('COMMON.LABELS.MEMBERS', 'Members'),
            showHeader: true,
            columns: [
              // A phone shows faces, too.
              { ...thumbnail, cellClass: undefined },
              { ...name, label: t('COMMON.LABELS.USERS', 'Users') },
              {
                name: 'standing',
                label: t('EMPLOYEEAPP.COMMUNITY.LABELS.MEMBERSHIP', 'Membership'),
                template: ({ item }) => item.standing,
              },
            ],
            paging: { type: 'virtual', itemsPerPage: 24 },
            retrieveItemsAsync: read,
            emptyState: <CommunityMembersEmptyState onInviteClick={onInvite} />,
          },
        }}
      />
    </PageSection>
  )
}

const CommunityMembersEmptyState = ({ onInviteClick }: { onInviteClick(): void }) => (
  <EmptyState
    imageSrc="images/smcta/no-users.svg"
    title={t('EMPLOYEEAPP.COMMUNITY.SETTINGS.MEMBERS.NO_MEMBERS_HEADER', 'Nobody belongs to it yet')}
    text={t('EMPLOYEEAPP.COMMUNITY.SETTINGS.MEMBERS.NO_MEMBERS_TEXT', 'Invite the first ones.')}
    buttonText={t('COMMON.ACTIONS.INVITE', 'Invite')}
    onButtonClick={onInviteClick}
  />
)

export const memberRow = ({
  id,
  name,
  ...row
}: Pick<MemberRow, 'id' | 'name' | 'standing' | '_ActionMenu'>): MemberRow => ({
  id,
  name,
  ...row,
  resourceType: RAZEnums.ResourceType.User,
  icon: { name, thumbnail: userService.getUserAvatar(id) },
})
