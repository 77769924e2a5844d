/*
 * Describes what channels can be published to, what was chosen for them, and which displays and
 * people that reaches. The chosen targets come straight from publishTo, while the reached ones are
 * found by testing each display or person of the account against the sources. All of them are
 * given their final form by showTarget, and through adds the sources that lead there. Callers that
 * care about assigned displays must put the channel itself first among the sources.
 */
import type { ServerPublishingTarget } from '~/data/publishing/publishing-target'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isOfSameAccount } from '../core/accounts'
import { groupBy } from '../core/derive'
import type { Call } from '../core/service'
import type { Stored } from '../core/table'
import { isSingleChannel, type Device as Display } from '../devices/device'
import { showDevice, showDeviceGroup } from '../devices/devices'
import { describeLocation } from '../locations/locations'
import { audiencesOf } from '../people/targets'
import { showUser } from '../people/users'
import { showUserGroup } from '../user-groups/user-groups'
import type { Target } from './channel'
import { keyOfTarget, reachingSources, type Source } from './reach'

const { Account, Audience, Device, DeviceGroup, Network, Portal, User, UserGroup, UserLocation } = RAZEnums.ResourceType

/** Whoever and whatever channels can be published to. */
export function allTargets(call: Call): ServerPublishingTarget[] {
  const { data, me } = call
  const kinds = [
    [Device, data.devices.all()],
    [DeviceGroup, data.deviceGroups.all()],
    [Network, data.locations.all()],
    [User, data.people.all()],
    [UserGroup, data.userGroups.all()],
    [Audience, data.audiences.all()],
  ] as const
  // The empty name is only a fallback: showTarget takes the name from the record, which exists
  // here because the id was just read from it.
  return kinds.flatMap(([targetType, records]) =>
    records
      .filter((record: Stored) => isOfSameAccount(record, me))
      .map(({ id }) => showTarget({ targetType, targetId: id, name: '' }, call)),
  )
}

/**
 * What people have chosen for these sources, each once, with the sources that bring it there. Nobody can publish to a
 * display that shows a single channel: its administrators do.
 */
export function chosenTargets(sources: Source[], call: Call): ServerPublishingTarget[] {
  // Pairs each target with its source, then gathers the pairs by key. If a channel and its group
  // both publish to user group 7, the result is one entry with two publishing sources. The key
  // holds the kind as well as the id, so a display and a person with equal ids stay apart.
  const chosen = sources.flatMap((source) => source.publishTo.map((target) => ({ source, target })))
  const byTarget = groupBy(chosen, ({ target }) => [keyOfTarget(target)])
  // Assigned displays come from their own configuration, not from publishTo, so they are gathered
  // separately and credited to the first source alone.
  const assigned = call.data.devices.all().filter((display) => isAssigned(display, sources))
  return [
    ...assigned.map((display) => through(sources.slice(0, 1), showDisplay(display, call))),
    ...[...byTarget.values()].flatMap((entries) => {
      const target = entries[0]?.target
      if (!target || isUnlisted(target, call)) return []
      return through(
        entries.map(({ source }) => source),
        showTarget(target, call),
      )
    }),
  ]
}

/** For everybody, or for a display that has a channel of its own. */
const isUnlisted = ({ targetType, targetId }: Target, { data }: Call): boolean => {
  if (targetType === Portal || targetType === Account) return true
  // A display that is gone is not found and so stays listed, under the name stored with the
  // target.
  const display = targetType === Device && data.devices.find(targetId)
  return Boolean(display && isSingleChannel(display))
}

/** The single displays that show something published through these sources. */
export const reachedDevices = (sources: Source[], call: Call): ServerPublishingTarget[] =>
  call.data.devices
    .all()
    .filter((display) => isOfSameAccount(display, call.me))
    .flatMap((display) => {
      // A single-channel display ignores publishTo. Its sources are tested one at a time because
      // isAssigned looks only at the first of the list it gets.
      const reaching = isSingleChannel(display)
        ? sources.filter((source) => isAssigned(display, [source]))
        : reachingSources(sources, display, call.data)
      return reaching.length > 0 ? through(reaching, showDisplay(display, call)) : []
    })

/**
 * Somebody reached in several ways, say by name and through a user group, appears once, with every
 * source whose publishTo matches.
 */
export const reachedPeople = (sources: Source[], call: Call): ServerPublishingTarget[] =>
  call.data.people
    .all()
    .filter((person) => isOfSameAccount(person, call.me))
    .flatMap((person) => {
      const reaching = reachingSources(sources, person, call.data)
      if (reaching.length === 0) return []
      return through(reaching, showTarget({ targetType: User, targetId: person.id, name: '' }, call))
    })

/**
 * Takes a list but compares just its first element, so the order of the sources matters to
 * callers.
 */
const isAssigned = (display: Display, [source]: Source[]): boolean =>
  isSingleChannel(display) && display.config.channelConfiguration?.channelId === source?.id

/**
 * Only groups have channelIds, which is how the two kinds of source are told apart. A group's id
 * is sent as channelId, too.
 */
const through = (sources: Source[], target: ServerPublishingTarget): ServerPublishingTarget => ({
  ...target,
  publishingSources: sources.map((source) => ({
    channelId: source.id,
    name: source.name,
    sourceType: 'channelIds' in source ? 'ChannelGroup' : 'Channel',
  })),
})

const showDisplay = ({ id }: Display, call: Call) => showTarget({ targetType: Device, targetId: id, name: '' }, call)

/** With its record if asked for. What is gone has none, and the name that it had. */
function showTarget({ targetType, targetId, name }: Target, call: Call): ServerPublishingTarget {
  const { data, query } = call
  // The record's current name wins over the one stored with the target, so a renamed group shows
  // its new name. The describe function runs only if the record exists and the query asks for it,
  // which spares plain lists the cost.
  const show = <Item extends Stored & { name?: string; displayName?: string }>(
    kind: string,
    item: Item | undefined,
    describe: (item: Item) => Partial<ServerPublishingTarget> = () => ({}),
  ): ServerPublishingTarget => ({
    targetId,
    targetType: kind,
    name: item?.name ?? item?.displayName ?? name,
    createDate: item?.createdAt,
    updateDate: item?.updatedAt,
    ...(item && query.includetargetobject === 'true' && describe(item)),
  })

  if (targetType === Device) {
    const display = data.devices.find(targetId)
    return {
      ...show('Device', display, (item) => ({ device: showDevice(item, call) })),
      publishMode: display?.config.channelConfiguration?.publishMode,
    }
  }
  if (targetType === DeviceGroup)
    return show('DeviceGroup', data.deviceGroups.find(targetId), (item) => ({
      deviceGroup: showDeviceGroup(item, call),
    }))
  if (targetType === Network)
    return show('Network', data.locations.find(targetId), (item) => ({ network: describeLocation(item, call) }))
  if (targetType === UserLocation) return show('UserLocation', data.locations.find(targetId))
  if (targetType === UserGroup)
    return show('UserGroup', data.userGroups.find(targetId), (item) => ({ userGroup: showUserGroup(item, call) }))
  if (targetType === Audience) {
    // Membership is worked out by asking for the audiences of each person in the audience's
    // account, so this count goes through everybody once per audience shown.
    return show('Audience', data.audiences.find(targetId), ({ id, accountId }) => {
      const people = data.people.all().filter((person) => isOfSameAccount(person, { accountId }))
      return { audience: { userCount: people.filter((person) => audiencesOf(person, data).includes(id)).length } }
    })
  }
  // Whatever kind is left is looked up as a person. Portal and Account must not get this far, and
  // isUnlisted keeps them out of the chosen targets.
  return show('User', data.people.find(targetId), (item) => ({ user: showUser(item, call) }))
}
