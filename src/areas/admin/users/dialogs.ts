import type { User } from '~/data/users/user'
import type { CustomAttributeDefinition, UserGroupRule } from '~/data/users/user-attribute'
import type { UserGroup } from '~/data/users/user-group'
import { registerDialogs } from '~/platform/dialogs'
import type { ApprovalEnums } from '~/platform/enums/approval-enums'
import { registerPanes } from '~/platform/panes'
import type { InvitationOutcome, InvitationProgress } from './invitations/invitation-progress'

type Users = readonly User[]

declare module '~/platform/dialogs' {
  interface Dialogs {
    umInviteUsers: { resolve: { place?: Pick<UserGroup, 'networkId' | 'networkName'> }; result: void }
    /** What became of the invitations of a batch that have come equally far. */
    umInvitationStatusModal: {
      resolve: {
        model: { jobId: string; status: InvitationOutcome; isLoginUsernameFormatDisabled: boolean }
      }
      result: void
    }
    /** Gives people who have asked to join a place, a role and groups, and lets them in. Answers whom the server has refused. */
    umAcceptUserRequest: { resolve: { model: AcceptedRequests }; result: readonly string[] }

    /** Edits the group of this id. Without one it makes a group, at the location if there is one. */
    umEditUserGroup: {
      resolve: { model: Partial<Pick<UserGroup, 'id' | 'networkId' | 'networkName'>> }
      result: UserGroup | { operation: 'delete'; item: Pick<UserGroup, 'id'> }
    }
    /** Asks whether a group may go. */
    umDeleteUsergroupModal: { resolve: { model: Pick<UserGroup, 'id' | 'name'> }; result: true }
    /** Asks whether a group's library may go, with all that is in it. */
    umDeleteLibraryModal: { resolve: { model: Pick<UserGroup, 'id' | 'name'> }; result: true }
    umUserAttributesRulesModal: { resolve: { model: { rules?: UserGroupRule[] } }; result: { rules: UserGroupRule[] } }
    /** Changes a copy of the rule, or makes one. */
    umUserAttributeRuleModal: { resolve: { rule?: UserGroupRule }; result: UserGroupRule }

    /** Answers the ids of those whom the server has refused, if any. */
    umManageHomeLocation: { resolve: { model: { item: Users } }; result: readonly string[] }
    /** The same. For a list, also of one, groups are added to all of them. */
    umManageMembership: { resolve: { model: { item: User | Users } }; result: readonly string[] }

    /** Who reads and writes in the library that everybody has in common. */
    umCommonLibraryModal: { resolve: object; result: void }
    umUserCustomAttributesModal: {
      resolve: { item?: CustomAttributeDefinition & { isSystemAttribute: boolean } }
      result: CustomAttributeDefinition | null
    }
    /** Shows what the identity provider has to know, as XML. */
    umAccountAuthenticationSpMetadata: { resolve: { spMetadata: string }; result: void }
  }
}

interface AcceptedRequests {
  /** The people who ask; each `id` is that of the request. */
  item: User | Users
  status: typeof ApprovalEnums.JoinAccountRequest.Approve
  isBatch: boolean
  requestId: string | readonly string[]
}

declare module '~/platform/panes' {
  interface Panes {
    umInvitationStatusPane: InvitationProgress
  }
}

registerDialogs({
  umInviteUsers: () => import('./invitations/invite-users'),
  umInvitationStatusModal: () => import('./invitations/invitation-status'),
  umAcceptUserRequest: () => import('./invitations/accept-requests'),
  umManageHomeLocation: () => import('./editors/places/home-location'),
  umManageMembership: () => import('./editors/places/membership'),
  umEditUserGroup: () => import('./editors/group/edit-group'),
  umDeleteLibraryModal: () => import('./editors/group/delete-library'),
  umUserAttributesRulesModal: () => import('./editors/group/rules-dialog'),
  umUserAttributeRuleModal: () => import('./editors/group/rule-dialog'),
  umEditUser: () => import('./editors/person/edit-user'),
  umDeleteUsergroupModal: () => import('./directory/delete-group-dialog'),
  umAccountAuthenticationSpMetadata: () => import('./settings/single-sign-on/metadata-dialog'),
  umUserCustomAttributesModal: () => import('./settings/attributes/attribute-dialog'),
  umCommonLibraryModal: () => import('./directory/common-library-dialog'),
})
registerPanes({ umInvitationStatusPane: () => import('./invitations/invitation-pane') })
