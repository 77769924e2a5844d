/*
 * Builds two pages: the broadcasts there are, and the runs they have had. Both keep to the account
 * of whoever asks and to what that person may see, make small rows to search, filter and sort by,
 * and put the latest first. `pageOf` then picks the page and has the full form made from the
 * broadcast or run that each row carries along.
 */
import { isOfSameAccount } from '../core/accounts'
import { pageOf, type Choice } from '../core/lists'
import type { Call } from '../core/service'
import { withLocationsAbove } from '../locations/location-tree'
import type { Broadcast, PastRun } from './broadcast'
import { maySeeBroadcast } from './rights'
import { findRunning, isCritical } from './running'
import { showListed, showRun, writtenAtOf } from './shown-broadcasts'

/** As much of one as people search and sort by. Of thousands, only those on the page are shown in full. */
const rowOf = (broadcast: Broadcast) => ({
  id: broadcast.id,
  networkId: broadcast.networkId,
  title: broadcast.content.title ?? '',
  priority: isCritical(broadcast) ? 1 : 0,
  triggerType: broadcast.type,
  targetType: [
    broadcast.deviceTargetConfiguration?.rules?.length && 'device',
    broadcast.userTargetConfiguration?.rules?.length && 'user',
    broadcast.enterpriseMessengerTargetConfiguration && 'enterprisemessage',
  ].filter(Boolean),
})

/**
 * Shared by both pages, so it may use nothing but what `rowOf` gives.
 */
const choice: Choice<Pick<ReturnType<typeof rowOf>, 'networkId' | 'title'>> = {
  search: ['title'],
  filters: {
    // With locations below included, a broadcast fits if its own location or one above it was
    // asked for. Otherwise its own has to be among them.
    networkId: ({ networkId }, ids, { query, data }) =>
      query.includesubnetworkbroadcasts === 'true'
        ? withLocationsAbove(networkId, data).some((id) => ids.includes(id))
        : ids.includes(networkId),
    // Lets everything through, since it only alters how the filter above works.
    includeSubnetworkBroadcasts: () => true,
  },
}

/** Alerts that are over are only in the history. */
export function pageOfBroadcasts(call: Call) {
  // Worked out once for all rows, which need it both to leave out old alerts and for their status.
  const running = new Set(findRunning(call.data).map(({ id }) => id))
  const rows = call.data.broadcasts
    .all()
    .filter((one) => isOfSameAccount(one, call.me) && maySeeBroadcast(one, call) && (!one.alert || running.has(one.id)))
    .map((broadcast) => ({
      ...rowOf(broadcast),
      broadcast,
      updatedAt: writtenAtOf(broadcast),
      runningStatus: running.has(broadcast.id) ? 'active' : 'inactive',
      lifeCycleStatus: broadcast.isDisabled ? 'disabled' : 'inrotation',
    }))
  return pageOf(latestFirst(rows, 'updatedAt'), call, choice, ({ broadcast }) => showListed(broadcast, call))
}

/** All runs, also of broadcasts that are gone, and those that go on. */
export function pageOfRuns(call: Call) {
  // What still runs has no end yet, so it carries only the two parts that a past run shares with
  // it.
  const present = findRunning(call.data).map((broadcast): Pick<PastRun, 'broadcast' | 'run'> => ({
    broadcast,
    run: broadcast.run,
  }))
  const rows = [...present, ...call.data.broadcastRuns.all()]
    .filter(({ broadcast }) => isOfSameAccount(broadcast, call.me) && maySeeBroadcast(broadcast, call))
    .map((past) => ({
      ...rowOf(past.broadcast),
      past,
      broadcastId: past.broadcast.id,
      activatedAt: past.run.activatedAt,
    }))
  return pageOf(
    latestFirst(rows, 'activatedAt'),
    call,
    {
      ...choice,
      filters: {
        ...choice.filters,
        // Compared as points in time rather than as text, as the two may be written differently.
        // Both limits are included.
        activatedAfter: ({ activatedAt }, [moment = '']) => Date.parse(activatedAt) >= Date.parse(moment),
        activatedBefore: ({ activatedAt }, [moment = '']) => Date.parse(activatedAt) <= Date.parse(moment),
      },
    },
    ({ past }) => showRun(past, call),
  )
}

/**
 * Compares text, which gives the order in time as long as all moments are written in the same ISO
 * form. The given rows stay as they are, since `toSorted` makes a copy.
 */
const latestFirst = <Name extends string, Row extends Record<Name, string>>(rows: Row[], name: Name): Row[] =>
  rows.toSorted((one, two) => two[name].localeCompare(one[name]))
