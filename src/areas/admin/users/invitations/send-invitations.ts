import type { Invitation, InvitationJob } from '~/data/users/invitation'
import { userAdminService } from '~/data/users/user-admin-service'
import { forEachFew } from '~/platform/promises'
import { saveOnce } from '~/platform/requests/lost-answers'

/**
 * Invites people together, and nobody twice: when an answer got lost, those who are invited already are left out of the
 * next try. Answers null if that is everybody.
 */
export const createInvitationSender = () =>
  saveOnce<readonly Invitation[], InvitationJob | null>(
    (invitations) => userAdminService.inviteUsers(invitations).map((job): InvitationJob | null => job),
    async (invitations) => {
      const left = await findNotInvited(invitations)
      // The server has heard of nobody.
      if (left.length === invitations.length) return undefined
      return left.length > 0 ? userAdminService.inviteUsers(left) : null
    },
  )

async function findNotInvited(invitations: readonly Invitation[]): Promise<Invitation[]> {
  const invited = new Set<Invitation>()
  await forEachFew(invitations, async (invitation) => {
    const { email, phoneNumber, userName } = invitation
    const answer = await userAdminService.validateUsername(email || phoneNumber || userName || '')
    if (answer === 'pending') invited.add(invitation)
  })
  return invitations.filter((invitation) => !invited.has(invitation))
}
