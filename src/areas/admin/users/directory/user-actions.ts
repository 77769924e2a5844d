import type { User } from '~/data/users/user'
import { userActions } from '~/data/users/user-actions'
import { userDialogs } from '~/data/users/user-dialogs'
import { ApprovalEnums } from '~/platform/enums/approval-enums'
import type { UserAction } from '../user-menu'

type People = readonly User[]
/** Answers the ids of those whom the server has refused, if any. Rejects when nothing was done. */
type Act = (people: People) => Promise<readonly string[] | void>

/** Everything but editing, which the page's address knows about. */
export const actOnUsers: Readonly<Record<Exclude<UserAction, 'edit'>, Act>> = {
  homeLocation: userDialogs.openHomeLocationModal,
  membership: (people) => userDialogs.openMembershipModal(oneOrAll(people)),
  suspend: userActions.suspendUser,
  activate: userActions.reactivateUser,
  delete: userActions.deleteUser,
  resendInvite: (people) => userActions.resendInvitations(people),
  withdrawInvite: userActions.withdrawInvitations,
  acceptRequest: (people) => userActions.processRequest(oneOrAll(people), ApprovalEnums.JoinAccountRequest.Approve),
  declineRequest: (people) => userActions.processRequest(oneOrAll(people), ApprovalEnums.JoinAccountRequest.Reject),
}

/** One person has other dialogs and requests than a list. */
const oneOrAll = (people: People): User | People => (people.length === 1 && people[0]) || people
