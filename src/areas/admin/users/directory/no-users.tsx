import type { UserPlace } from '~/data/users/user-list-helper'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { isGuid } from '~/platform/guids'
import { t } from '~/platform/texts/texts'
import { choosePeopleFor } from './group-actions'
import { inviteUsers } from './page-actions'

/** What would be here, and how it comes. */
export function NoUsers({ place: { groupId, networkId } }: { place: UserPlace }) {
  const texts = describe[groupId] ?? describe.other
  return (
    <EmptyState
      imageSrc="images/smcta/no-users.svg"
      {...texts()}
      {...(networkId !== 'all' && {
        text: t('USERS.EMPTY.LOCATION', 'People at locations below this one are not listed here.'),
      })}
      {...findNextStep(groupId, networkId)}
    />
  )
}

function findNextStep(groupId: string, networkId: string) {
  if (isGuid(groupId)) {
    return { buttonText: t('USERS.EMPTY.CHOOSE', 'Choose people'), onButtonClick: () => void choosePeopleFor(groupId) }
  }
  const comesByItself = groupId === 'suspended' || groupId === 'requests'
  return comesByItself
    ? {}
    : { buttonText: t('USERS.ACTIONS.INVITE', 'Invite people'), onButtonClick: () => void inviteUsers(networkId) }
}

const describe: Readonly<Record<string, () => { title: string; text: string }>> & {
  other: () => { title: string; text: string }
} = {
  pending: () => ({
    title: t('USERS.EMPTY.PENDING', 'No invitation is open'),
    text: t('USERS.EMPTY.PENDING_HINT', 'Whoever you invite is listed here until they join.'),
  }),
  suspended: () => ({
    title: t('USERS.EMPTY.SUSPENDED', 'Nobody is suspended'),
    text: t('USERS.EMPTY.SUSPENDED_HINT', 'Suspended people can’t sign in, and keep all that is theirs.'),
  }),
  requests: () => ({
    title: t('USERS.EMPTY.REQUESTS', 'Nobody is waiting for an answer'),
    text: t('USERS.EMPTY.REQUESTS_HINT', 'People who ask to join are listed here.'),
  }),
  all: () => ({
    title: t('USERS.EMPTY.ALL', 'Nobody is here yet'),
    text: t('USERS.EMPTY.ALL_HINT', 'People appear here once they are invited.'),
  }),
  other: () => ({
    title: t('USERS.EMPTY.GROUP', 'Nobody is in this group yet'),
    text: t(
      'USERS.EMPTY.GROUP_HINT',
      'Choose who belongs to it. Later you can also tick people in any list, then choose “Groups”.',
    ),
  }),
}
