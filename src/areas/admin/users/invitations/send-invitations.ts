import type { Invitation, InvitationJob } from '~/data/users/invitation'
import { userAdminService } from '~/data/users/user-admin-service'
import { forEachFew } from '~/platform/promises'
import { saveOnce } from '~/platform/requests/lost-answers'

interface SentInvitations {
  /** Missing when everybody had been invited before. */
  job?: InvitationJob
  /** How many an earlier try has reached. */
  invitedBefore: number
}

/**
 * Invites people together, and nobody twice: when an answer got lost, those who are invited already are left out of the
 * next try.
 */
export const createInvitationSender = () =>
  saveOnce<readonly Invitation[], SentInvitations>(
    (invitations) => userAdminService.inviteUsers(invitations).map((job) => ({ job, invitedBefore: 0 })),
    async (invitations) => {
      const left = await findNotInvited(invitations)
      const invitedBefore = invitations.length - left.length
      // The server has heard of nobody.
      if (invitedBefore === 0) return undefined
      return { invitedBefore, ...(left.length > 0 && { job: await userAdminService.inviteUsers(left) }) }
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
