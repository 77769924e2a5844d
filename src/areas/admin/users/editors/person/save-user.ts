import type { User, UserMembership } from '~/data/users/user'
import { userAdminService } from '~/data/users/user-admin-service'
import type { WrittenAttribute, WrittenUser } from '~/data/users/written-user'
import { byItem, type Change, findChangedFields, repeatChange } from '~/platform/changes'
import { emptyGuid } from '~/platform/guids'
import { writeHome } from '../places/home-place'
import { joinRoles } from '../rights/join-roles'

/** Somebody while they are edited. */
export interface EditedUser extends User {
  /** The address of a new picture, which lies in a workspace. */
  newAvatar?: string
  isRemoveAvatar?: boolean
}

/**
 * Saves somebody with one's own changes only: people are written whole, and colleagues may have changed them meanwhile.
 * Answers what was sent.
 */
export async function saveUser(
  { before, after }: Change<EditedUser>,
  { fromUserProfile }: { fromUserProfile: boolean },
): Promise<WrittenUser> {
  const current = await userAdminService.getUser(after.id)
  const person = {
    ...writeDetails(current),
    ...findChangedFields(writeDetails(before), writeDetails(after), ['homeNetworkId', 'homeLocation']),
  }
  const details = {
    ...person,
    // Whoever has chosen no other name goes by the full one, also by a new one.
    ...(current.displayName === fullNameOf(current) && { displayName: fullNameOf(person) }),
    customAttributes: joinAttributes(current, { before, after }),
    ...writePicture(after),
  }
  if (fromUserProfile) {
    await userAdminService.updateMyself(details)
    return details
  }
  const user = {
    ...details,
    roles: joinRoles(current, { before, after }),
    memberships: writeMemberships(current.memberships),
  }
  await userAdminService.updateUser(user)
  return user
}

const writeDetails = (user: User) => ({
  id: user.id,
  firstName: user.firstName,
  lastName: user.lastName,
  phoneNumber: user.phoneNumber,
  department: user.department,
  profileVisibility: user.profileVisibility,
  jobTitle: user.jobTitle,
  ...writeHome(user),
  managerId: user.manager?.id || emptyGuid(),
  displayName: user.displayName,
  biography: user.biography,
})

const fullNameOf = ({ firstName, lastName }: Pick<User, 'firstName' | 'lastName'>): string =>
  [firstName, lastName].filter(Boolean).join(' ')

const joinAttributes = (current: User, { before, after }: Change<User>): WrittenAttribute[] => [
  ...repeatChange(
    writeAttributes(current),
    { before: writeAttributes(before), after: writeAttributes(after) },
    byItem(({ propertyName }) => propertyName),
  ),
]
const writeAttributes = ({ customAttributes }: User): WrittenAttribute[] =>
  customAttributes.map(({ propertyName, values }) => ({ propertyName, values }))

/** The present one stays by itself. */
const writePicture = ({ newAvatar, isRemoveAvatar }: EditedUser): Pick<WrittenUser, 'avatar' | 'isRemoveAvatar'> =>
  isRemoveAvatar ? { isRemoveAvatar: true } : newAvatar ? { avatar: { url: newAvatar } } : {}

/** Nobody edits them here, and they are only kept when they come along. */
function writeMemberships(memberships: readonly UserMembership[]): WrittenUser['memberships'] {
  const own = memberships.filter(({ type }) => type.toLowerCase() !== 'system')
  const groups = new Map(own.map(({ id, name }) => [id, name]))
  return [...groups].map(([groupId, groupName]) => ({ groupId, groupName, groupType: 'Custom' }))
}
