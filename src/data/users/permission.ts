import type { ResourceType } from '~/platform/enums/raz-enums'
import type { ServerUser, User } from './user'

/** Who may do what with a record, such as a channel: one line of its permission list. */
export interface Permission extends PermissionDetails {
  /** When the filter "includesourceobject" asked for it. */
  user?: User
}

export interface ServerPermission extends PermissionDetails {
  user?: ServerUser
}

interface PermissionDetails {
  /** A user or a user group. */
  entitledTo: ResourceType
  /** -1 for everybody. */
  entitledToId: string | number
  name: string
  /** "r", "rw" or "rwd". */
  action: string
  /** Comes from somewhere else, and can only be taken away there. */
  readOnly?: boolean
  /** From where: "accounts", "channelgroup" or another kind of record, and its name. */
  origin?: { scope?: string; scopeName?: string }
}
