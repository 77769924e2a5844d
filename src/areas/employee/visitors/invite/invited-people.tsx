import { Pencil } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { IconButton } from '~/kit/buttons/icon-button'
import { AvatarStack } from '~/kit/media/avatar-stack'
import { grow, row, stack } from '~/kit/styles/arranging.css'
import { bold, cutOff, soft } from '~/kit/styles/text.css'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { AddAnother } from './add-another'
import type { InviteForm } from './invite-form'
import type { InviteeList } from './invitee-list'
import { isBlank, nameOfInvitee } from './invitee'
import { VisitorsInviteAttendeeDetails } from './visitors-invite-attendee-details'

interface Props {
  invite: InviteForm
  list: InviteeList
}

/** One visitor with everything about them, or the names of several. */
export const InvitedPeople = observer(function InvitedPeople({ invite, list }: Props) {
  const [only, another] = invite.form.attendees
  return (
    <div className={stack}>
      {only && !another ? (
        <VisitorsInviteAttendeeDetails invite={invite} list={list} invitee={only} isBrief isFirst={isBlank(only)} />
      ) : (
        <Party invite={invite} list={list} />
      )}
      <AddAnother list={list} />
    </div>
  )
})

const Party = observer(function Party({ invite: { form }, list }: Props) {
  const { guests } = form
  const [first, second] = guests
  const names = [first, second].flatMap((invitee) => (invitee ? [nameOfInvitee(invitee)] : []))
  const others = guests.length - names.length
  if (others > 0)
    names.push(
      t('EMPLOYEEAPP.VISITORS.LABELS.OTHERS', '{{number | one: # other | other: # others}}', { number: others }),
    )
  return (
    <div className={row}>
      <AvatarStack
        items={guests.slice(0, 3).map((invitee) => ({
          id: invitee.key,
          text: nameOfInvitee(invitee),
          url: invitee.thumbnail,
        }))}
        maxAvatars={3}
      />
      <div className={grow}>
        <p className={bold}>
          {t('EMPLOYEEAPP.VISITORS.LABELS.VISITORS_COUNT', '{{number | one: # visitor | other: # visitors}}', {
            number: guests.length,
          })}
        </p>
        <p className={`${cutOff} ${soft}`}>
          <bdi>{arrayToLabel(names)}</bdi>
        </p>
      </div>
      <IconButton
        category="secondary"
        size="small"
        icon={Pencil}
        iconA11yMessage={t('EMPLOYEEAPP.VISITORS.ACTIONS.EDIT_VISITORS', 'Change who’s coming')}
        onClick={() => list.addEditAttendees()}
      />
    </div>
  )
})
