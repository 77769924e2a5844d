import { observable, toJS } from 'mobx'
import type { User } from '~/data/users/user'
import { userActions } from '~/data/users/user-actions'
import { canEditUser } from '~/data/users/user-roles'
import type { WrittenUser } from '~/data/users/written-user'
import { createDraft } from '~/parts/editing/draft'
import type { Dialogs } from '~/platform/dialogs'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { change } from '~/platform/records'
import { validatePhoneNumber } from '~/platform/texts/typed-texts'
import { areRolesPlaced } from '../rights/role-list'
import { createEmailCheck } from './email-check'
import { type EditedUser, saveUser } from './save-user'

type Answer = Dialogs['umEditUser']['result']
export type UserEditor = ReturnType<typeof createUserEditor>

/** Somebody while they are edited. Each way to save answers how the editor ends, or nothing when it has to stay. */
export function createUserEditor(user: User, fromUserProfile: boolean) {
  const isPending = user.status === 'pending'
  const isSuspended = user.status === 'suspended'
  const mayEdit = canEditUser(user)
  let written: WrittenUser | undefined
  let invitedEmail = user.email ?? ''
  const draft = createDraft<EditedUser>(user, async (edited) => (written = await saveUser(edited, { fromUserProfile })))
  const emailCheck = createEmailCheck(invitedEmail)
  const state = observable({ areAttributesValid: true, isBusy: false, isUploading: false })

  const isEmailNew = () => isPending && (draft.model.email ?? '') !== invitedEmail
  const isDirty = () => draft.changes > 0 || isEmailNew()
  const during = async (work: () => Promise<Answer | undefined>): Promise<Answer | undefined> => {
    change(state, { isBusy: true })
    try {
      return await work()
    } catch {
      // A toast has said why, or people have changed their mind.
      return undefined
    } finally {
      change(state, { isBusy: false })
    }
  }
  const invite = async (): Promise<void> => {
    await userActions.resendInvitations(toJS(draft.model), isEmailNew())
    invitedEmail = draft.model.email ?? ''
  }
  const write = async (): Promise<WrittenUser | undefined> => {
    written = undefined
    await draft.save()
    return written
  }

  return {
    draft,
    emailCheck,
    isPending,
    mayEdit,
    isMyself: user.id === permissionHelper.getCurrentUserId(),
    isPassThroughUser: user.userType === 'Passthrough',
    isSuspended,
    readOnly: !mayEdit || isSuspended,

    get isBusy() {
      return state.isBusy
    },
    get isDirty() {
      return isDirty()
    },
    get canSave() {
      const { firstName, lastName, roles } = draft.model
      const hasName = isPending || Boolean(firstName?.trim() && lastName?.trim())
      const isEmailFine = !emailCheck.fault && !emailCheck.isPending
      return (
        (isPending || isDirty()) &&
        hasName &&
        isEmailFine &&
        !isPhoneWrong(draft.model, draft.saved) &&
        state.areAttributesValid &&
        !state.isUploading &&
        areRolesPlaced(roles)
      )
    },

    changeAttributes(customAttributes: User['customAttributes'], isValid: boolean) {
      change(draft.model, { customAttributes })
      change(state, { areAttributesValid: isValid })
    },
    hearUploading: (isUploading: boolean) => change(state, { isUploading }),
    discard() {
      draft.undo()
      emailCheck.look(invitedEmail)
      change(state, { areAttributesValid: true })
    },

    /** An invitation whose address was wrong goes out again, to the right one. */
    save: () =>
      during(async () => {
        const sent = await write()
        if (sent && isEmailNew()) await invite()
        return sent
      }),
    inviteAgain: () =>
      during(async () => {
        if (isDirty() && !(await write())) return undefined
        await invite()
        return toJS(draft.model)
      }),
    /** What was edited is only lost once they are gone. */
    withdraw: () =>
      during(async () => {
        await userActions.withdrawInvitations(user)
        return { operation: 'withdrawInvite' }
      }),
  }
}

/** One that was there before may stay, whatever it is. */
export const isPhoneWrong = ({ phoneNumber }: User, saved: User): boolean =>
  Boolean(phoneNumber) && phoneNumber !== saved.phoneNumber && !validatePhoneNumber(phoneNumber ?? '')
