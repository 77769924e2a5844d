/*
 * Works out which connection groups somebody may search and how each of them stands for that
 * person. Groups come from the data and are narrowed by audience; the status then rests on the
 * group's passport preference and on the person's own connection in it. It's read from the data at
 * each call, so a changed passport shows at once.
 */
import { FederatedUserStatus } from '~/platform/enums/federated-search-enums'
import type { Call } from '../core/service'
import { isWorking } from '../passports/passport'
import { audiencesOf } from '../people/targets'
import { searchSources, type ConnectionGroup } from './searches'

type Asker = Pick<Call, 'data' | 'me'>

/** What somebody may search elsewhere. */
export const groupsFor = ({ data, me }: Asker): ConnectionGroup[] =>
  data.connectionGroups
    .all()
    .filter(
      ({ audiences = [] }) => audiences.length === 0 || audiencesOf(me, data).some((id) => audiences.includes(id)),
    )

/**
 * The preference comes first: unless it is 'RequireUserPassport', the group counts as connected
 * and nobody's connection is looked at. Otherwise a missing connection gives NotConnected, while a
 * connection whose passport is gone or no longer works gives ValidationError.
 */
export function statusIn({ passportPreference, connections }: ConnectionGroup, { data, me }: Asker): string {
  if (passportPreference !== 'RequireUserPassport') return FederatedUserStatus.Connected
  const own = connections.find(({ personId }) => personId === me.id)
  if (!own) return FederatedUserStatus.NotConnected
  const passport = data.passports.find(own.passportId)
  return passport && isWorking(passport) ? FederatedUserStatus.Connected : FederatedUserStatus.ValidationError
}

export const searchProviderOf = ({ providerId }: ConnectionGroup, { data }: Asker) =>
  searchSources(data).providers.find(({ id }) => id === providerId)

export function showConnection(group: ConnectionGroup, call: Asker) {
  const { id, name, passportPreference } = group
  // A group whose provider isn't found is still shown, with key and passportApplicationName
  // undefined.
  const { key, passportApplicationName } = searchProviderOf(group, call) ?? {}
  return {
    id,
    name,
    provider: { key, passportApplicationName },
    passportPreference,
    userStatus: statusIn(group, call),
  }
}

/** Whether somebody without any rights needs a passport of their own for the application. */
export const needsOwnPassport = (applicationName: string | undefined, call: Asker): boolean =>
  groupsFor(call).some(
    (group) =>
      group.passportPreference === 'RequireUserPassport' &&
      searchProviderOf(group, call)?.passportApplicationName === applicationName,
  )
