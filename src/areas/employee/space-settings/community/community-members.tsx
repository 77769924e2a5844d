import { CircleMinus, Crown, ShieldCheck, User } from 'lucide-react'
import { useEffect, useRef } from 'react'
import type { Community, CommunityMember } from '~/data/feeds/community'
import { communityApiService } from '~/data/feeds/community-api-service'
import { type CommunityRole, getNeedsOwner, isLastOwner, roleOf, withRole } from '~/data/feeds/community-roles'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import type { TableApi } from '~/kit/lists/table/table-options'
import type { MenuGroup } from '~/kit/overlays/menu-entries'
import { usePatchCommunity } from '~/parts/communities/community-queries'
import { tellOfSpace } from '~/parts/feeds/space-changes'
import { findChangedFields } from '~/platform/changes'
import { modalService } from '~/platform/dialogs'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { t } from '~/platform/texts/texts'
import { memberRow, type MemberRow, MemberTable } from '../member-table'
import type { CommunityTabProps } from './community-tabs'

/** Who belongs to a community, or is invited. */
export default function CommunityMembers({ community }: CommunityTabProps) {
  const table = useRef<TableApi<MemberRow>>(null)
  const { mutateAsync: patch } = usePatchCommunity()
  const { id, name } = community

  const reload = () => void table.current?.reloadData()
  const shown = useRef(community)
  useEffect(() => {
    // Roles stand in the community.
    if (shown.current !== community) void table.current?.reloadData()
    shown.current = community
  }, [community])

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
  const remove = async (member: MemberRow) => {
    table.current?.removeItem(member.id)
    try {
      await communityApiService.deleteCommunityMember(id, member.id)
      tellOfSpace(id)
    } catch (failure) {
      tellFailure(
        failure,
        t('EMPLOYEEAPP.COMMUNITY.ERRORS.MEMBER_REMOVE_ERROR', '{{name}} still belongs to it. Please try again.', {
          name: member.name,
        }),
      )
      void table.current?.reloadData()
    }
  }
  const invite = async () => {
    const feed = { id, name, subType: FeedEnums.FeedSubType.Community }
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

const isRole = (action: string): action is CommunityRole => ['Owner', 'Moderator', 'Member'].includes(action)

function toRow({ userId, name = '', status }: CommunityMember, community: Community): MemberRow {
  const role = roleOf(community, userId)
  const isInvited = status === 'Invited'
  const standing = isInvited ? t('EMPLOYEEAPP.COMMUNITY.LABELS.INVITED', 'Invited') : getRoleNames()[role]
  return memberRow({ id: userId, name, standing, _ActionMenu: menuOf(isInvited, role, isLastOwner(community, userId)) })
}

const getRoleNames = (): Record<CommunityRole, string> => ({
  Owner: t('EMPLOYEEAPP.COMMUNITY.LABELS.OWNER', 'Owner'),
  Moderator: t('EMPLOYEEAPP.COMMUNITY.LABELS.MODERATOR', 'Moderator'),
  Member: t('EMPLOYEEAPP.COMMUNITY.LABELS.MEMBER', 'Member'),
})

function menuOf(isInvited: boolean, role: CommunityRole, mustStay: boolean): MenuGroup[] {
  const names = getRoleNames()
  const icons = { Owner: Crown, Moderator: ShieldCheck, Member: User }
  const roles = (['Owner', 'Moderator', 'Member'] as const).map((value) => ({
    value,
    label: names[value],
    icon: icons[value],
    isSelected: value === role,
    isDisabled: mustStay && value !== role,
  }))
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
  return [...(isInvited ? [] : [{ items: roles }]), { insertDivider: !isInvited, items: [remove] }]
}
