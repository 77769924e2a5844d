import { modalService } from '~/platform/dialogs'
import { ApprovalEnums } from '~/platform/enums/approval-enums'
import type { User } from './user'
import type { UserGroupRule } from './user-attribute'
import type { UserGroup } from './user-group'

/** The dialogs of the people in the console. Each resolves with the dialog's answer, and rejects when people leave it. */
export const userDialogs = {
  /** The people are at home in the given location, or where the signed-in person works, unless somebody changes it. */
  openInviteUsersModal: (place?: Pick<UserGroup, 'networkId' | 'networkName'>) =>
    modalService.openCustom({ component: 'umInviteUsers', size: 'lg', resolve: { place } }),

  /** For a group that is there, or for a new one, at a location if there is one. */
  openEditUserGroupModal: (model: Partial<Pick<UserGroup, 'id' | 'networkId' | 'networkName'>> = {}) =>
    modalService.openCustom({ component: 'umEditUserGroup', size: 'lg', resolve: { model } }),

  openUserAttributesRulesModal: (model: { rules?: UserGroupRule[] } = {}) =>
    modalService.openCustom({ component: 'umUserAttributesRulesModal', size: 'lg', resolve: { model } }),

  openHomeLocationModal: (users: readonly User[]) =>
    modalService.openCustom({ component: 'umManageHomeLocation', resolve: { model: { item: users } } }),

  /** One person's groups, or for a list those that all of them join. */
  openMembershipModal: (item: User | readonly User[]) =>
    modalService.openCustom({ component: 'umManageMembership', resolve: { model: { item } } }),

  /** For one request, or for a list that is answered together. */
  openAcceptUserRequestModal(item: User | readonly User[]) {
    const isBatch = !('id' in item)
    const requestId = isBatch ? item.map(({ id }) => id) : item.id
    const model = { item, status: ApprovalEnums.JoinAccountRequest.Approve, isBatch, requestId }
    return modalService.openCustom({ component: 'umAcceptUserRequest', resolve: { model } })
  },
}
