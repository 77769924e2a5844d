import { CircleMinus } from 'lucide-react'
import { useRef } from 'react'
import type { FeedMember } from '~/data/feeds/feed'
import type { Topic } from '~/data/feeds/topic'
import { topicApiService } from '~/data/feeds/topic-api-service'
import { contentFeedService } from '~/data/posts/content-feed-service'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import type { TableApi } from '~/kit/lists/table/table-options'
import { tellOfSpace } from '~/parts/feeds/space-changes'
import { modalService } from '~/platform/dialogs'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { PagesEnums } from '~/platform/enums/pages-enums'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { memberRow, type MemberRow, MemberTable } from '../member-table'
import type { TopicTabProps } from './topic-tabs'

/** For whom a topic is by name, and who writes there. */
export default function TopicMembers({ topic }: TopicTabProps) {
  const table = useRef<TableApi<MemberRow>>(null)
  const { id, name } = topic
  const readMembers = (criteria: ListCriteria) =>
    contentFeedService
      .getFeedMembers(id, criteria)
      .map(({ items, size }) => ({ size, items: items.map((member) => toRow(member, topic)) }))

  const remove = async (member: MemberRow) => {
    table.current?.removeItem(member.id)
    try {
      await topicApiService.removeMember(id, member.id)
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
