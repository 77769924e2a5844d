import { useEffect, useState } from 'react'
import { askToLeave } from '~/platform/router/unsaved-changes'
import type { VisitorDrawerProps } from '../drawer-props'
import { createInviteForm, type InviteStart } from './invite-form'
import { createInviteeList } from './invitee-list'
import { sendInvite } from './send-invite'
import { watchInvite } from './watch-invite'

type Drawer = Pick<VisitorDrawerProps<'invite'>, 'dismiss' | 'guard'>

/** The invitation of a drawer, for as long as it is open. Call it in an observer: the drawer asks before changes are lost. */
export function useInvite({ dismiss, guard, ...start }: Drawer & InviteStart) {
  const [{ invite, list }] = useState(() => {
    const invite = createInviteForm(start)
    return { invite, list: createInviteeList(invite) }
  })
  useEffect(() => watchInvite(invite), [invite])

  const { isDirty } = invite.form
  const { editingAttendees } = list.state
  useEffect(() => {
    // From the list of who comes, the phone's own "back" leads to the rest of the invitation, with everybody in it.
    const leave = (reason: unknown) => {
      if (reason !== 'back' || !editingAttendees) return isDirty ? askToLeave() : true
      list.onNextClick()
      return false
    }
    guard(isDirty || editingAttendees ? leave : undefined)
  }, [guard, isDirty, editingAttendees, list])

  const send = async () => {
    if (!(await sendInvite(invite))) return
    guard(undefined)
    void dismiss('cancel')
  }
  return { invite, list, send: () => void send() }
}
