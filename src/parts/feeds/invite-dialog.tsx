import { useEffect, useState } from 'react'
import type { Feed } from '~/data/feeds/feed'
import { feedClient } from '~/data/feeds/feed-client'
import { invitePeople } from '~/data/feeds/feed-invitations'
import { isFeedPublisher } from '~/data/posts/post-rights'
import type { RowRange } from '~/kit/fields/suggestions'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { SaveFooter } from '~/parts/editing/save-footer'
import type { PickedPerson } from '~/parts/users/person-rows'
import { UsersField } from '~/parts/users/user-field'
import type { DialogProps } from '~/platform/dialogs'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { getUserProfileImage } from '~/platform/requests/media-addresses'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { tellOfSpace } from './space-changes'

/** Invites people into a community or a topic. It stays while that fails, with everybody who was chosen. */
export default function FeedInviteModal({ resolve: { feed }, close, dismiss, guard }: DialogProps<'feedInviteModal'>) {
  const [chosen, setChosen] = useState<PickedPerson[]>([])
  const people = chosen.flatMap(({ id, name }) => (id ? [{ id, name }] : []))
  const hasChosen = people.length > 0
  useEffect(() => guard(hasChosen ? askToLeave : undefined), [guard, hasChosen])
  return (
    <>
      <ModalHeader subtitle={<bdi>{feed.name}</bdi>}>
        {t('EMPLOYEEAPP.COMMUNITY.SETTINGS.MEMBERS.INVITE_USERS', 'Invite people')}
      </ModalHeader>
      <ModalBody>
        <UsersField
          label={t('COMMON.LABELS.ADD_USERS', 'Whom to invite')}
          value={chosen}
          onChange={setChosen}
          find={isOnlyForAudience(feed) ? (keywords, range) => findAudience(feed.id, keywords, range) : undefined}
        />
      </ModalBody>
      <SaveFooter
        isChanged={hasChosen}
        saveLabel={t('COMMON.ACTIONS.INVITE', 'Invite')}
        failure={t('EMPLOYEEAPP.COMMUNITY.ERRORS.INVITE_ERROR', 'Nobody was invited. Please try again.')}
        save={() => invitePeople(feed, people)}
        onSaved={() => {
          tellOfSpace(feed.id)
          notificationHelper.showSuccess(
            t(
              'EMPLOYEEAPP.TOPIC_PAGE.MEMBERS.ADD_SUCCESS_TEXT',
              '{{userCount | one: # person | other: # people}} invited',
              {
                userCount: people.length,
              },
            ),
          )
          close(people.map(({ id }) => id))
        }}
        onCancel={() => void dismiss('cancel')}
      />
    </>
  )
}

/** Only those who run a private community let others in than those for whom it is. */
const isOnlyForAudience = ({ id, subType, privacyType }: Pick<Feed, 'id' | 'subType' | 'privacyType'>): boolean =>
  subType === FeedEnums.FeedSubType.Community && privacyType !== 'Public' && !isFeedPublisher({ id, subType })

/** Those who may come and neither belong to it nor are invited yet. */
const findAudience = (feedId: string, keywords: string, range: RowRange) =>
  feedClient
    .getFeedMembers(feedId, {
      ...range,
      sortBy: 'name',
      keywords,
      filters: [{ key: 'status', value: 'Undefined' }],
    })
    .map(({ items, size }) => ({
      size,
      items: items.map(({ id, displayName: name, email }): PickedPerson => ({
        id,
        name,
        email,
        iconModel: { name, thumbnail: getUserProfileImage(id) ?? null },
      })),
    }))
