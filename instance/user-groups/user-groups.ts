/*
 * Lists, shows, creates, changes and deletes user groups, and keeps each group's library in step
 * with it. Changes run through `find`, `insistOnGroup` and `write` before anything is stored, so a
 * refusal there leaves the data as it was. PUT and PATCH share `change`; PATCH first completes
 * what was sent with what is stored. A library has the id of its group, which is how contents and
 * folders are matched to the group.
 */
import type { ServerUserGroup, WrittenUserGroup } from '~/data/users/user-group'
import { mayWriteTo } from '../broadcasts/rights'
import { isOfSameAccount } from '../core/accounts'
import { pageOf } from '../core/lists'
import { membersOf } from '../core/membership'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import type { Call, Operations } from '../core/service'
import { newRecord } from '../core/table'
import { administers, withLocationsAbove } from '../locations/location-tree'
import { insistOnAdministrator, rightsFor, rolesOf } from '../people/roles'
import type { UserGroup } from './user-group'

export const userGroupOperations: Operations = {
  /** Those that somebody looks after. The built-in ones are the owners'. */
  'GET /usergroups': (call) => {
    const { data, me } = call
    // Somebody who may write to a location sees its groups here without administering it, but
    // can't change them: `insistOnGroup` asks for more.
    const isListed = (group: UserGroup) =>
      isOfSameAccount(group, me) &&
      (group.type === 'System'
        ? hasRight(me, '#')
        : administers(me, group.networkId, data) || mayWriteTo(group.networkId, call))
    const listed = data.userGroups.all().filter(isListed)
    // Looks at the list before search and filters. An administrator without groups gets an empty
    // page and others are refused, while a search without a hit is never a refusal.
    if (listed.length === 0) insistOnAdministrator(me)
    return pageOf(listed, call, choice, (group) => showUserGroup(group, call))
  },
  'GET /usergroups/:id': (call) => showUserGroup(find(call), call),
  'POST /usergroups': (call) => {
    const group = { ...newRecord(), type: 'Custom' as const, name: '', networkId: '', accountId: call.me.accountId }
    // The draft isn't stored yet. Its empty location is replaced by the one sent, which `write`
    // checks, so a refused group leaves nothing behind.
    const written = write(group, call.body<WrittenUserGroup>(), call)
    return showUserGroup(keepLibrary(call.data.userGroups.add({ ...group, ...written }), call), call)
  },
  'PUT /usergroups/:id': (call) => change(call, call.body<WrittenUserGroup>()),
  'PATCH /usergroups/:id': (call) => {
    // `write` takes a missing field for an empty one, so the present values have to be filled in.
    // Sending { description: 'New' } alone would otherwise be refused for want of a name.
    const { name, description, networkId, rights = [], isLibraryEnabled = false, libraryConfiguration } = find(call)
    // Rights are stored, but roles are sent, so the present rights are turned back into the form
    // that `write` reads.
    const roles = rolesOf({ rights }).map((role) => ({ name: role.value, networkId: role.networkId }))
    const present = { name, description, networkId, roles, isLibraryEnabled, libraryConfiguration }
    return change(call, { ...present, ...call.body<WrittenUserGroup>() } as WrittenUserGroup)
  },
  'DELETE /usergroups/:id': (call) => {
    const { data } = call
    const { id } = insistOnGroup(find(call), call)
    // Deleting stops at a library with contents, whereas switching the library off in `change`
    // removes them.
    if (data.contents.all().some(({ libraryId }) => libraryId === id))
      throw new Refusal(409, 'There is still something in its library.')
    // Taken while the group is still there, because its rules, which can bring in members, go with
    // it.
    const members = membersOf(id, data)
    data.userGroups.remove(id)
    if (data.libraries.find(id)) data.libraries.remove(id)
    for (const person of members)
      data.people.change(person.id, { groupIds: person.groupIds.filter((groupId) => groupId !== id) })
  },
}

const choice = {
  search: ['name', 'description'] as const,
  filters: {
    groupType: ({ type }: UserGroup, kinds: string[]) =>
      kinds.some((kind) => kind.toLowerCase() === type.toLowerCase()),
    // Looks upwards from the group: with the parameter set to "true", a group at Mill Yard is also
    // found by the id of a location above it. Any other value compares the group's own location
    // alone.
    networkIds: ({ networkId }: UserGroup, ids: string[], { query, data }: Call) =>
      query.includesubnetworksusergroups === 'true'
        ? withLocationsAbove(networkId, data).some((id) => ids.includes(id))
        : ids.includes(networkId),
  },
}

export function showUserGroup(
  group: UserGroup,
  { data }: Pick<Call, 'data'>,
): ServerUserGroup & { id: string; createdAt: string } {
  const { id, name, description = '', type, networkId, rights = [], isLibraryEnabled = false } = group
  return {
    id,
    guid: id,
    name,
    description,
    userGroupType: type,
    userCount: membersOf(id, data).length,
    networkId,
    networkName: data.locations.find(networkId)?.name,
    roles: (rights.length > 0 ? rolesOf({ rights }) : []).map((role) => ({
      ...role,
      networkName: data.locations.find(role.networkId)?.name,
    })),
    isLibraryEnabled,
    libraryConfiguration: group.libraryConfiguration ?? null,
    isDefaultJitUserGroup: group.isDefaultJitUserGroup === true,
    createdAt: group.createdAt,
    updatedAt: group.updatedAt,
  }
}

/** Refuses whoever doesn't look after a group. Nobody changes the built-in ones. */
export function insistOnGroup(group: UserGroup, { me, data }: Pick<Call, 'me' | 'data'>): UserGroup {
  // Comes first, so that even somebody with all rights is refused for a built-in group.
  if (group.type === 'System') throw new Refusal(403, 'Built-in groups stay as they are.')
  if (!administers(me, group.networkId, data)) throw new Refusal(403, `You don’t look after the group “${group.name}”.`)
  return group
}

function find({ data, me, params }: Call): UserGroup {
  const group = data.userGroups.get(params.id)
  // A group of another account answers 404, unlike the 403 for one in the caller's account that
  // they don't look after.
  if (!isOfSameAccount(group, me)) throw new Refusal(404)
  return group
}

function change(call: Call, sent: WrittenUserGroup) {
  const { data } = call
  // Checks the present location; `write` checks the new one. Moving a group from Harbour House to
  // Mill Yard thus needs both.
  const group = insistOnGroup(find(call), call)
  const written = write(group, sent, call)
  // Compares with the state before the change. A PUT that leaves out `isLibraryEnabled` counts as
  // switching it off, and so empties the library.
  const isWithoutLibrary = group.isLibraryEnabled && !written.isLibraryEnabled
  const changed = keepLibrary(data.userGroups.change(group.id, written), call)
  // What lies in it goes too.
  if (isWithoutLibrary) {
    for (const { id, libraryId } of data.contents.all()) if (libraryId === group.id) data.contents.remove(id)
    for (const { id, libraryId } of data.folders.all()) if (libraryId === group.id) data.folders.remove(id)
  }
  // Its members' clients hear that they may do something else now.
  for (const { id } of membersOf(group.id, data)) data.people.change(id, {})
  return showUserGroup(changed, call)
}

/**
 * Works out the new values without storing them. Rules aren't among them, so they survive a
 * change.
 */
function write(group: UserGroup, sent: WrittenUserGroup, call: Call): Partial<UserGroup> {
  const { name = '', description, networkId = '', roles = [], isLibraryEnabled = false, libraryConfiguration } = sent
  if (!name.trim()) throw new Refusal(400, { errors: { name: 'A group needs a name.' } })
  call.data.locations.get(networkId)
  // Tests a copy of the group as if it were already at the new location.
  insistOnGroup({ ...group, networkId }, call)
  return {
    name: name.trim(),
    description,
    networkId,
    rights: rightsFor(roles, group.rights ?? [], call),
    isLibraryEnabled,
    libraryConfiguration: isLibraryEnabled ? libraryConfiguration : null,
  }
}

/** A group's library is called like the group. */
function keepLibrary(group: UserGroup, { data }: Call): UserGroup {
  // Creates, renames or removes the library, depending on whether the group wants one and whether
  // there is one. Running it again for the same group changes no more than that.
  const { id, name, accountId, isLibraryEnabled } = group
  const library = data.libraries.find(id)
  // The id has to come after `newRecord()`, whose own id it replaces with the group's.
  if (isLibraryEnabled && !library) data.libraries.add({ ...newRecord(), id, name, accountId })
  else if (isLibraryEnabled) data.libraries.change(id, { name })
  else if (library) data.libraries.remove(id)
  return group
}
