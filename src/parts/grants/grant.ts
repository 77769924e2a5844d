import type { PermissionTarget } from '~/data/users/permission-target'
import type { FieldOption } from '~/kit/fields/field-option'
import type { Criteria } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import type { Task } from '~/platform/requests/task'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'

/** What some people, or groups of them, may do at a location and all below it. */
export interface Grant {
  id: string
  locationId: string
  locationName?: string
  permissions: string[]
  targets: PermissionTarget[]
  createdAt?: string
  updatedAt?: string
}

export interface GrantChange {
  locationId?: string
  permissions?: string[]
  targets?: Pick<PermissionTarget, 'id' | 'type'>[]
}

/** One kind of such rights: what can be allowed, where it is kept, and what people call it. */
export interface GrantKind {
  permissions: readonly FieldOption[]
  /** What a new one allows until somebody says otherwise. */
  usualPermissions?: readonly string[]
  /** What it is good for with none of them. Left out where it is good for nothing. */
  withoutPermissions?: string
  /** The server lists only those of one location, and of what lies below it. */
  isListedByLocation?: boolean

  getGrants(criteria: Criteria): Task<ListPage<Grant>>
  createGrant(grant: GrantChange): Task<Grant | null>
  /** Gets only what has changed. */
  patchGrant(id: string, change: GrantChange): Task<Grant | null>
  deleteGrant(id: string): Task<unknown>
  deleteGrants(ids: string[]): Task<unknown>

  texts: {
    /** On the button and on the dialog that it opens: "Add concierge". */
    add: string
    edit: string
    /** Where there are none yet. */
    none: string
    noneHint: string
    failed: string
    /** `names` is markup. */
    confirmDelete(names: string): string
    confirmDeleteAll(count: number): string
    deleteAll: string
    notDeleted: string
  }
}

/** "Maya Okafor and House team" */
export const nameGranted = (targets: readonly PermissionTarget[]): string => arrayToLabel(targets.map(nameOneGranted))

export const nameOneGranted = ({ sourceObject }: PermissionTarget): string =>
  sourceObject?.name || t('GRANTS.GONE', 'Somebody who has left')

/** Of a person. */
export const findFace = ({ sourceObject }: PermissionTarget): string | null =>
  sourceObject && 'thumbnail' in sourceObject ? sourceObject.thumbnail : null

/** "Book, change and cancel" in the order in which they were allowed. What nobody here knows is named as it comes. */
export const namePermissions = ({ permissions }: Pick<Grant, 'permissions'>, kind: GrantKind): string =>
  permissions.map((one) => kind.permissions.find(({ value }) => value === one)?.label ?? one).join(', ')
