import { CircleMinus, Crown, ShieldCheck, User } from 'lucide-react'
import { type RefObject, useRef } from 'react'
import type { Community, CommunityMember } from '~/data/feeds/community'
import { communityApiService } from '~/data/feeds/community-api-service'
import { type CommunityRole, getNeedsOwner, isLastOwner, roleOf, withRole } from '~/data/feeds/community-roles'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import type { TableApi } from '~/kit/lists/table/table-options'
import type { MenuGroup } from '~/kit/overlays/menu-entries'
import { usePatchCommunity } from '~/parts/communities/community-queries'
import { findChangedFields } from '~/platform/changes'
import { modalService } from '~/platform/dialogs'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { t } from '~/platform/texts/texts'
import { memberRow, type MemberRow, MemberTable } from '../member-table'
import { removeMember, useReloadWith } from '../member-list'
import type { CommunityTabProps } from './community-tabs'

/** Who belongs to a community, or is invited. */
export default function CommunityMembersTable({ community }: CommunityTabProps) {
  const table = useRef<TableApi<MemberRow>>(null)
  const { mutateAsync: patch } = usePatchCommunity()
  const { id, name, privacyType } = community

  const reload = () => void table.current?.reloadData()
  useReloadWith(community, table)

  const readMembers = (criteria: ListCriteria) =>
    communityApiService
      .getCommunityMembers(id, criteria)
      .map(({ items, size }) => ({ size, items: items.map((member) => toRow(member, community)) }))

  const changeRole = async (member: MemberRow, role: CommunityRole) => {
    try {
      // Others may have given roles meanwhile.
      const current = await communityApiService.getCommunity(id)
      const roles = withRole(current, { id: member.id, name: member.name }, role)
      if (roles.owners.length === 0) throw getNeedsOwner()
      const { owners = [], moderators = [] } = current
      await patch({ communityId: id, community: findChangedFields({ owners, moderators }, roles) })
    } catch (failure) {
      tellFailure(failure)
    }
  }
  const remove = useRemoveCommunityMember(id, table)
  const invite = async () => {
    const feed = { id, name, subType: FeedEnums.FeedSubType.Community, privacyType }
    if (await modalService.ask({ component: 'feedInviteModal', resolve: { feed } })) reload()
  }
  return (
    <MemberTable
      ref={table}
      read={readMembers}
      onAction={(member, action) => void (isRole(action) ? changeRole(member, action) : remove(member))}
      onInvite={() => void invite()}
    />
  )
}

const useRemoveCommunityMember =
  (communityId: string, table: RefObject<TableApi<MemberRow> | null>) => (member: MemberRow) =>
    removeMember(communityId, member, table, () => communityApiService.deleteCommunityMember(communityId, member.id))

const isRole = (action: string): action is CommunityRole => ['Owner', 'Moderator', 'Member'].includes(action)

function toRow({ userId, name = '', status }: CommunityMember, community: Community): MemberRow {
  const role = roleOf(community, userId)
  const isInvited = status === 'Invited'
  const standing = isInvited ? t('EMPLOYEEAPP.COMMUNITY.LABELS.INVITED', 'Invited') : getRoleNames()[role]
  // Only owners decide who runs it.
  const runs = permissionHelper.canDelete(community.permission)
  const menu = menuOf({ isInvited, role, mustStay: isLastOwner(community, userId), givesRoles: runs && !isInvited })
  return memberRow({ id: userId, name, standing, _ActionMenu: runs || role !== 'Owner' ? menu : null })
}

const getRoleNames = (): Record<CommunityRole, string> => ({
  Owner: t('EMPLOYEEAPP.COMMUNITY.LABELS.OWNER', 'Owner'),
  Moderator: t('EMPLOYEEAPP.COMMUNITY.LABELS.MODERATOR', 'Moderator'),
  Member: t('EMPLOYEEAPP.COMMUNITY.LABELS.MEMBER', 'Member'),
})

const getRoleActions = () => [
  { value: 'Owner', label: t('EMPLOYEEAPP.COMMUNITY.ACTIONS.MAKE_OWNER', 'Make an owner'), icon: Crown },
  {
    value: 'Moderator',
    label: t('EMPLOYEEAPP.COMMUNITY.ACTIONS.MAKE_MODERATOR', 'Make a moderator'),
    icon: ShieldCheck,
  },
  { value: 'Member', label: t('EMPLOYEEAPP.COMMUNITY.ACTIONS.MAKE_MEMBER', 'Make a plain member'), icon: User },
]

interface Standing {
  isInvited: boolean
  role: CommunityRole
  /** Nobody else runs it. */
  mustStay: boolean
  givesRoles: boolean
}

function menuOf({ isInvited, role, mustStay, givesRoles }: Standing): MenuGroup[] {
  const roles = getRoleActions().filter(({ value }) => givesRoles && value !== role && !mustStay)
  const remove = {
    value: 'remove',
    label: isInvited
      ? t('EMPLOYEEAPP.COMMUNITY.ACTIONS.WITHDRAW', 'Withdraw the invitation')
      : t('COMMON.ACTIONS.REMOVE', 'Remove'),
    hint: mustStay ? getNeedsOwner() : undefined,
    icon: CircleMinus,
    isNegative: true,
    isDisabled: mustStay,
  }
  return roles.length > 0 ? [{ items: roles }, { insertDivider: true, items: [remove] }] : [{ items: [remove] }]
}
