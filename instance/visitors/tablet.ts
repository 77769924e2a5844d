import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import type { Data } from '../core/data'
import { idOf } from '../core/ids'
import { signTokenSet } from '../core/tokens'
import { madeDaysAgo } from '../core/times'
import { person } from '../people/person'

const { Checkin, EditVisitor, ViewAllEventsAtLocation } = VisitorsEnums.GatekeeperPermission

/** The tablet at a reception has a login of its own, which is good for the visits there and nothing else. */
export function tabletAt(locationId: string, data: Data): string {
  const id = idOf(`tablet at ${locationId}`)
  if (data.people.find(id)) return id
  const { name, accountId } = data.locations.get(locationId)
  data.people.add({
    ...person({ firstName: 'Tablet', lastName: `at ${name}`, homeNetworkId: locationId, profileVisibility: 'Hidden' }),
    id,
    accountId,
  })
  data.gatekeepers.add({
    ...madeDaysAgo(100),
    id: idOf(`grant of ${id}`),
    accountId,
    locationId,
    targets: [{ id, type: 'User' }],
    permissions: [ViewAllEventsAtLocation, Checkin, EditVisitor],
  })
  return id
}

export const signTabletIn = (locationId: string, data: Data) =>
  signTokenSet({ personId: tabletAt(locationId, data), loginId: crypto.randomUUID() })

/** As if somebody had ended its sessions overnight. */
export const endTabletLogins = (locationId: string, data: Data): void =>
  data.logins
    .all()
    .filter(({ personId }) => personId === tabletAt(locationId, data))
    .forEach(({ id }) => data.logins.change(id, { hasEnded: true }))
