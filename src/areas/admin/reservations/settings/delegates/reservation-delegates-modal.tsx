import { useEffect, useState } from 'react'
import { changeDelegates } from '~/data/reservations/people/change-delegates'
import type { Delegatee } from '~/data/reservations/people/delegate'
import { delegateClient } from '~/data/reservations/people/delegate-client'
import type { TargetTag } from '~/data/targets/target'
import { targetTag } from '~/data/targets/target-tag'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { SaveFooter } from '~/parts/editing/save-footer'
import { TargetTagsInput } from '~/parts/targets/target-tags-input'
import { UserTagsInput } from '~/parts/targets/user-tags-input'
import type { DialogProps } from '~/platform/dialogs'
import { isDeepEqual } from '~/platform/equality'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'

/** Who may book for somebody. */
export default function ReservationDelegatesModal({
  resolve: { item },
  close,
  dismiss,
  guard,
}: DialogProps<'reservationDelegatesModal'>) {
  const [start] = useState(() => (item?.delegatees ?? []).map(toTag))
  const [people, setPeople] = useState(item ? [toTag(item)] : [])
  const [delegates, setDelegates] = useState(start)
  const [person] = people
  const isChanged = !isDeepEqual(idsOf(start), idsOf(delegates)) || (!item && people.length > 0)
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  const isOneself = delegates.some(({ id }) => id === person?.id)
  const isComplete = person && delegates.length > 0 && !isOneself
  return (
    <>
      <ModalHeader>
        {item
          ? t('RESERVATIONS.DELEGATES.TITLE', 'Delegates of {{name}}', { name: item.name })
          : t('RESERVATIONS.DELEGATES.ADD', 'Add delegates')}
      </ModalHeader>
      <ModalBody className={widerStack}>
        {!item && (
          <TargetTagsInput
            label={t('RESERVATIONS.DELEGATES.FOR', 'For whom')}
            labelRequired
            autoFocus
            maxTags={1}
            placeholder={t('RESERVATIONS.DELEGATES.TYPE_NAME', 'Type a name')}
            model={people}
            onChange={setPeople}
            findTags={findDelegators}
          />
        )}
        <UserTagsInput
          label={t('RESERVATIONS.DELEGATES.DELEGATES', 'Who may book for them')}
          labelRequired
          autoFocus={Boolean(item)}
          hint={t('RESERVATIONS.DELEGATES.HINT', 'They can also change and cancel what is booked in this name.')}
          error={
            isOneself ? t('RESERVATIONS.DELEGATES.ONESELF', 'Everybody may book for themselves already.') : undefined
          }
          options={{ searchType: 'user' }}
          model={delegates}
          onChange={setDelegates}
        />
      </ModalBody>
      <SaveFooter
        isChanged={isChanged && Boolean(isComplete)}
        save={() => changeDelegates(person?.id ?? '', { before: idsOf(start), after: idsOf(delegates) })}
        onSaved={() => close()}
        failure={t('RESERVATIONS.DELEGATES.NOT_SAVED', 'The delegates weren’t saved. Please try again.')}
        onCancel={() => void dismiss('cancel')}
      />
    </>
  )
}

const idsOf = (tags: readonly TargetTag[]) => tags.map(({ id }) => id)

const toTag = ({ id, name, email, avatar }: Delegatee): TargetTag =>
  targetTag({ id, name, tagType: 'user', icon: { name, thumbnail: avatar?.url }, source: { email } })

/** Those for whom somebody may settle it. Whoever has delegates already keeps them, and gets more. */
const findDelegators = (keywords: string) =>
  delegateClient.getDelegatorUsers({ keywords, maxResults: 10 }).map(({ items }) =>
    items.map((user) => ({
      ...toTag(user),
      ...(user.isDelegator && { group: t('RESERVATIONS.DELEGATES.HAVE_SOME', 'Have delegates already') }),
    })),
  )
