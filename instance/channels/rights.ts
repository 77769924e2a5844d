import type { ServerPermission } from '~/data/users/permission'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isOfSameAccount, accountOf } from '../core/accounts'
import type { Data } from '../core/data'
import { membersOf } from '../core/membership'
import type { Person } from '../core/person'
import { Refusal } from '../core/refusal'
import { covers, hasRight, splitRight } from '../core/rights'
import type { Call } from '../core/service'
import type { Stored } from '../core/table'
import { withLocationsAbove } from '../locations/location-tree'
import type { Feed } from '../feeds/feed'
import type { Channel, ChannelGroup } from './channel'

type Subject = Channel | ChannelGroup | Feed
export type Letters = 'r' | 'rw' | 'rwd'
const allLetters: readonly Letters[] = ['rwd', 'rw', 'r']

/**
 * The most that somebody may do with a channel or a group of them: by a right on it, on a group that has it, on its
 * location or one above, or on all. Rights lie with those who have them: people, their groups, and accounts.
 */
export const permissionOn = (subject: Subject, { rights }: Pick<Person, 'rights'>, data: Data): Letters | undefined =>
  allLetters.find((letters) => rights.some((right) => grantOf(right, subject, data)?.letters.includes(letters)))

/** Refuses everybody who may not do that. */
export function insistOn(letters: Letters, subject: Subject, { me, data }: Pick<Call, 'me' | 'data'>): void {
  if (!permissionOn(subject, me, data)?.includes(letters)) throw new Refusal(403)
}

/** Whether somebody may make channels, or groups of them, in a location. */
export const mayCreate = (kind: 'channel' | 'group', networkId: string, { me, data }: Pick<Call, 'me' | 'data'>) =>
  withLocationsAbove(networkId, data).some((id) => {
    const may = (right: string) => hasRight(me, `network.${id}.channels.${right}`)
    return may(`${kind}.create`) || (kind === 'channel' && may('group.any.rwd'))
  })

/** Who may do what with it, and where they have it from. */
export const permissionsOf = (subject: Subject, { data, me }: Pick<Call, 'data' | 'me'>): ServerPermission[] =>
  holdersIn(me, data).flatMap(({ rights, ...holder }) =>
    rights.flatMap((right) => {
      const grant = grantOf(right, subject, data)
      if (!grant) return []
      const { letters: action, origin } = grant
      return [{ ...holder, action, readOnly: Boolean(origin), ...(origin && { origin }) }]
    }),
  )

/** Makes these the record's own permissions. Those that it inherits stay as they are. */
export function replacePermissions(subject: Subject, sent: ServerPermission[], { data, me }: Call): void {
  const place = placeOf(subject)
  const holders = holdersIn(me, data)
  const isKnown = (one: ServerPermission) => holders.some((holder) => isSameHolder(holder, one))
  if (!sent.every(isKnown)) throw new Refusal(400, 'Nobody here has this id.')
  for (const holder of holders) {
    const given = sent.filter((one) => isSameHolder(holder, one)).map(({ action }) => `${place}.${action}`)
    setRights(holder, [...holder.rights.filter((right) => !right.startsWith(`${place}.`)), ...given], data, me)
  }
}

/** Whoever makes something may do everything with it. Their client hears that they have a new right. */
export function giveTo(me: Person, subject: Subject, data: Data): void {
  const right = `${placeOf(subject)}.rwd`
  data.people.change(me.id, { rights: [...data.people.get(me.id).rights, right] })
  // The answer says so already.
  me.rights.push(right)
}

/** Nobody keeps rights on what is gone. */
export const forgetRights = (subject: Subject, call: Call): void => replacePermissions(subject, [], call)

const placeOf = (subject: Subject) =>
  'subType' in subject
    ? `feeds.${subject.subType.toLowerCase()}.${subject.id}`
    : `channels.${'channelIds' in subject ? 'group' : 'channel'}.${subject.id}`

/** Whoever administers channels runs topics and communities, too. */
const isOn = (parts: string[], subject: Subject): boolean =>
  covers(parts, `${placeOf(subject)}.r`.split('.')) || ('subType' in subject && parts.join('.') === 'channels.#')

interface Grant {
  letters: string
  /** Missing for a right on just this record. */
  origin?: { scope: string; scopeName: string }
}

function grantOf(right: string, subject: Subject, data: Data): Grant | undefined {
  const { locationId, parts } = splitRight(right)
  const last = parts.at(-1) ?? ''
  const letters = last === '#' ? 'rwd' : last
  if (!/^rw?d?$/.test(letters)) return undefined
  if (right === `${placeOf(subject)}.${last}`) return { letters }

  const isOnPlace = isOn(parts, subject)
  if (isOnPlace && locationId && locationId !== '*') {
    const scopeName = data.locations.find(locationId)?.name ?? ''
    return withLocationsAbove(subject.networkId, data).includes(locationId)
      ? { letters, origin: { scope: 'network', scopeName } }
      : undefined
  }
  if (isOnPlace) return { letters, origin: { scope: 'accounts', scopeName: accountOf(subject, data).name } }

  const group = data.channelGroups
    .all()
    .find(({ id, channelIds }) => channelIds.includes(subject.id) && covers(parts, ['channels', 'group', id, 'r']))
  return group && { letters, origin: { scope: 'channelgroup', scopeName: group.name } }
}

interface Holder extends Pick<ServerPermission, 'entitledTo' | 'entitledToId' | 'name'> {
  rights: string[]
}

const everybody = '-1'

function holdersIn(me: Person, data: Data): Holder[] {
  const isHere = (one: Pick<Stored, 'accountId'>) => isOfSameAccount(one, me)
  const { User, UserGroup } = RAZEnums.ResourceType
  return [
    { entitledTo: UserGroup, entitledToId: everybody, name: 'All users', rights: accountOf(me, data).rights ?? [] },
    ...data.userGroups
      .all()
      .filter(isHere)
      .map(({ id, name, rights = [] }) => ({ entitledTo: UserGroup, entitledToId: id, name, rights })),
    ...data.people
      .all()
      .filter(isHere)
      .map(({ id, displayName: name, rights }) => ({ entitledTo: User, entitledToId: id, name, rights })),
  ]
}

const isSameHolder = (one: Holder, other: ServerPermission) =>
  one.entitledTo === other.entitledTo && String(one.entitledToId) === String(other.entitledToId)

/** The clients of all whom it concerns hear that they may do something else now. */
function setRights(
  { entitledTo, entitledToId, rights: before }: Holder,
  rights: string[],
  data: Data,
  me: Person,
): void {
  if (rights.join() === before.join()) return
  const id = String(entitledToId)
  if (entitledTo === RAZEnums.ResourceType.User) data.people.change(id, { rights })
  else if (id === everybody) data.accounts.change(accountOf(me, data).id, { rights })
  else data.userGroups.change(id, { rights })
  if (entitledTo !== RAZEnums.ResourceType.UserGroup) return
  const concerned =
    id === everybody ? data.people.all().filter((person) => isOfSameAccount(person, me)) : membersOf(id, data)
  concerned.forEach((person) => data.people.change(person.id, {}))
}
