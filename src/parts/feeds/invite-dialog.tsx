import { useEffect, useState } from 'react'
import { invitePeople } from '~/data/feeds/feed-invitations'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { SaveFooter } from '~/parts/editing/save-footer'
import type { PickedPerson } from '~/parts/users/person-rows'
import { UsersField } from '~/parts/users/user-field'
import type { DialogProps } from '~/platform/dialogs'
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
        <UsersField label={t('COMMON.LABELS.ADD_USERS', 'Whom to invite')} value={chosen} onChange={setChosen} />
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
