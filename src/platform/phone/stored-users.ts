/*
 * Keeps the list of people inside the app's stored details, where `users` holds them by key and
 * `currentUser` repeats the one who is working now. Each change reads the details, alters them and
 * stores them again with setDetails(). A login that ends moves to `revokedUsers`, from which
 * userDeviceService.cleanUsers() deletes the registrations on the servers.
 */
import type { CurrentUser } from '~/platform/session/authorization-service'
import type { LoginDetails } from '~/platform/session/login-record'
import type { AppDetails, ListedUser, StoredUser, ProfileOnPhone } from './mobile-app'
import { mobileAppHelper } from './mobile-app-helper'

/** The people who have signed in on this phone, each with the login and the server of their last sign-in. */
export const storedUsers = {
  // The selected person stands first even if somebody else signed in later, since the timestamps
  // are compared only when `isSelected` is equal.
  getUsers(): ListedUser[] {
    const { users = {}, currentUser } = mobileAppHelper.getDetails() ?? {}
    return Object.values(users)
      .map((user) => ({ ...user, isSelected: user.key === currentUser?.key }))
      .toSorted(
        (one, other) => Number(other.isSelected) - Number(one.isSelected) || other.loginTimestamp - one.loginTimestamp,
      )
  },

  getCurrentUser: (): StoredUser | undefined => mobileAppHelper.getDetails()?.currentUser,

  registerUserProfile(profile: ProfileOnPhone | undefined, session?: Partial<CurrentUser>): StoredUser | undefined {
    const details = mobileAppHelper.getDetails()
    if (!profile || !details) return undefined
    // Taken out before invalidateUser(), which deletes both from the details when the same person
    // signs in again. They are put back when the details are stored.
    const { config, loginDetails } = details
    const user = toStoredUser(profile, session, details)
    const earlier = details.users?.[user.key]
    // Another device id means a new registration, so the earlier one is revoked. With the same id
    // nothing is revoked, and for a newcomer `earlier` is undefined and the call does nothing.
    if (earlier?.loginDetails?.userdevice_id !== loginDetails?.userdevice_id) invalidateUser(details, earlier)

    const users = { ...details.users, [user.key]: user }
    void mobileAppHelper.setDetails({ ...details, config, loginDetails, users, currentUser: user })
    return user
  },

  // The person stays on the list without a login, so that they can be offered for signing in
  // again. The copy among the revoked users keeps its tokens, which the clean-up needs to delete
  // the registration.
  async logoutByUser({ key }: StoredUser): Promise<void> {
    const details = mobileAppHelper.getDetails()
    const user = invalidateUser(details, details?.users?.[key])
    if (!details || !user) return
    const { loginDetails: _, ...signedOut } = user
    await mobileAppHelper.setDetails({ ...details, users: { ...details.users, [key]: signedOut } })
  },
}

function toStoredUser(
  { id, userName, name, firstName, lastName, email, thumbnail }: ProfileOnPhone,
  session: Partial<CurrentUser> = {},
  { config = {}, loginDetails }: AppDetails,
): StoredUser {
  const { instanceUrl, isPrivateCloud, serverLoginOrigin: serverUrl, serverLoginUrl: loginUrl } = config
  const person = { id, userName, name, firstName, lastName, email, thumbnail }
  const { accountId, accountName, cloudUserId, cloudAccountId, accountNumber, instanceId, customDomainUrl } = session
  const account = { accountId, accountName, cloudUserId, cloudAccountId, accountNumber, instanceId, customDomainUrl }
  const server = { instanceUrl, isPrivateCloud, serverUrl, loginUrl, config }
  return {
    ...person,
    ...account,
    ...server,
    loginDetails,
    key: [serverUrl, accountId, id].join(' '),
    loginTimestamp: Date.now(),
  }
}

/** Takes somebody's login back: on this phone at once, on the server with the next clean-up. Changes the details. */
function invalidateUser(details: AppDetails | undefined, user: StoredUser | undefined): StoredUser | undefined {
  if (!details || !user) return undefined
  if (details.currentUser?.key === user.key) {
    delete details.config
    delete details.loginDetails
    delete details.currentUser
  }
  const deviceId = user.loginDetails?.userdevice_id
  // Without a device id there is no registration to delete, so nothing is noted.
  if (deviceId) details.revokedUsers = { ...details.revokedUsers, [deviceId]: user }
  return user
}

/** Tokens are renewed while people work. With old ones on the list, coming back later would need a password. */
export function keepCurrentUserFresh(details: AppDetails): AppDetails {
  const { currentUser, loginDetails, users } = details
  const known = currentUser?.loginDetails
  // During a new sign-in the stored login already belongs to somebody else while `currentUser` is
  // still the last person. Their entry must not receive those tokens.
  if (!known || !loginDetails || !isSameLogin(known, loginDetails)) return details
  const fresh = { ...currentUser, loginDetails }
  return { ...details, currentUser: fresh, users: { ...users, [fresh.key]: fresh } }
}

const isSameLogin = (one: LoginDetails, other: LoginDetails) =>
  one.session_token === other.session_token && one.userdevice_id === other.userdevice_id
