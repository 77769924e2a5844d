import { CircleMinus } from 'lucide-react'
import { useRef } from 'react'
import type { FeedMember } from '~/data/feeds/feed'
import type { Topic } from '~/data/feeds/topic'
import { topicApiService } from '~/data/feeds/topic-api-service'
import { contentFeedService } from '~/data/posts/content-feed-service'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import type { TableApi } from '~/kit/lists/table/table-options'
import { modalService } from '~/platform/dialogs'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { PagesEnums } from '~/platform/enums/pages-enums'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { memberRow, type MemberRow, MemberTable } from '../member-table'
import { removeMember, useReloadWith } from '../member-list'
import type { TopicTabProps } from './topic-tabs'

/** For whom a topic is by name, and who writes there. */
export default function TopicMembersTable({ topic }: TopicTabProps) {
  const table = useRef<TableApi<MemberRow>>(null)
  const { id, name } = topic
  useReloadWith(topic, table)
  const readMembers = (criteria: ListCriteria) =>
    contentFeedService
      .getFeedMembers(id, criteria)
      .map(({ items, size }) => ({ size, items: items.map((member) => toRow(member, topic)) }))

  const remove = (member: MemberRow) =>
    removeMember(id, member, table, () => topicApiService.removeMember(id, member.id))
  const invite = async () => {
    const feed = { id, name, subType: FeedEnums.FeedSubType.Topic }
    if (await modalService.ask({ component: 'feedInviteModal', resolve: { feed } })) void table.current?.reloadData()
  }
  return (
    <MemberTable
      ref={table}
      read={readMembers}
      onAction={(member) => void remove(member)}
      onInvite={() => void invite()}
    />
  )
}

/** Whoever is there through a group, or because they write, can't be taken out here. */
function toRow(
  { id: memberId, user, displayName, role, sources }: FeedMember,
  { publishingTargets }: Topic,
): MemberRow {
  const id = user?.id ?? memberId
  const target = publishingTargets.find(
    ({ targetId, targetType }) => targetType === PagesEnums.TargetType.User && String(targetId) === id,
  )
  const groups = sources.flatMap(({ name }) => name ?? [])
  return memberRow({
    id,
    name: displayName,
    standing:
      groups.length > 0
        ? t('EMPLOYEEAPP.TOPIC_PAGE.MEMBERS.THROUGH', 'Through {{groups}}', { groups: arrayToLabel(groups) })
        : role === 'Owner'
          ? t('EMPLOYEEAPP.COMMUNITY.LABELS.OWNER', 'Owner')
          : t('EMPLOYEEAPP.COMMUNITY.LABELS.MEMBER', 'Member'),
    _ActionMenu:
      target && !target.isReadOnly
        ? [
            {
              items: [
                {
                  value: 'remove',
                  label: t('COMMON.ACTIONS.REMOVE', 'Remove'),
                  icon: CircleMinus,
                  isNegative: true,
                },
              ],
            },
          ]
        : null,
  })
}
