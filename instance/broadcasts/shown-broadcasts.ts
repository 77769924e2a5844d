import type {
  ServerActiveBroadcast,
  ServerBroadcastContent,
  ServerBroadcastFullItem,
} from '~/data/broadcasts/broadcast'
import type { ServerBroadcastHistoryItem, ServerBroadcastListItem } from '~/data/broadcasts/broadcast-list-item'
import type { BroadcastEnd } from '~/data/broadcasts/broadcast-schedule'
import { showChannel } from '../channels/channels'
import { isOfSameAccount } from '../core/accounts'
import type { Call, OpenCall } from '../core/service'
import { omit } from '../core/table'
import { showContent } from '../library/contents'
import type { Broadcast, PastRun } from './broadcast'
import { plannedTimes } from './planned-times'
import { operationsOn } from './rights'
import { isCritical, isRunning, nextRunOf, runIdOf, type RunningBroadcast } from './running'
import { withSources } from './sources'

/** What somebody has in the app. */
export function showActive(broadcast: RunningBroadcast, call: Call): ServerActiveBroadcast {
  const { id, priority, run, userTargetConfiguration, immediateEnd, schedule } = broadcast
  return {
    id,
    priority,
    priorityOrder: orderOf(broadcast),
    displayMode: userTargetConfiguration?.displayOptions?.employeeApp?.mode,
    endType: (immediateEnd ?? schedule?.standardScheduleEnd)?.endType ?? 'ManualDeactivation',
    activatedAt: run.activatedAt,
    updatedAt: writtenAtOf(broadcast),
    thumbnailUrl: pictureFor(broadcast, call),
    content: showContentOf(broadcast, call),
  }
}

export function showListed(broadcast: Broadcast, call: Call): ServerBroadcastListItem {
  const { id, networkId, priority, type, isDisabled, alert, content } = broadcast
  return {
    id,
    title: content.title,
    networkId,
    priority,
    priorityOrder: orderOf(broadcast),
    triggerType: type,
    lifeCycleStatus: isDisabled ? 'Disabled' : 'InRotation',
    runningStatus: statusOf(broadcast, call),
    nextOccurrenceAt: nextRunOf(broadcast),
    ...showTimes(broadcast),
    deviceTargetRules: broadcast.deviceTargetConfiguration?.rules,
    userTargetRules: broadcast.userTargetConfiguration?.rules,
    sourceType: alert ? 'Connector' : 'User',
    thumbnailUrl: pictureFor(broadcast, call),
    updatedAt: writtenAtOf(broadcast),
    allowedOperations: operationsOn(broadcast, call),
    content: showContentOf(broadcast, call),
  }
}

/** Of one that still runs, `deactivatedAt` is missing. What it names stands there by id only. */
export function showRun(
  { broadcast, run, deactivatedAt }: Pick<PastRun, 'broadcast' | 'run'> & Partial<PastRun>,
  call: Call,
): ServerBroadcastHistoryItem {
  return {
    ...omit(showListed(broadcast, call), ['allowedOperations', 'lifeCycleStatus', 'runningStatus', 'nextOccurrenceAt']),
    id: runIdOf({ id: broadcast.id, run }),
    broadcastId: broadcast.id,
    activatedAt: run.activatedAt,
    activatedBy: call.data.people.find(run.startedBy)?.displayName,
    activatedByUserId: run.startedBy,
    deactivatedAt,
  }
}

/** For whoever edits it. */
export const showInFull = (broadcast: Broadcast, call: Call): ServerBroadcastFullItem => ({
  ...showOpenly(broadcast, call),
  lifeCycleStatus: broadcast.isDisabled ? 'Disabled' : 'InRotation',
  allowedOperations: operationsOn(broadcast, call),
  apiTriggerConfiguration: broadcast.apiTriggerConfiguration,
  enterpriseMessengerTargetConfiguration: broadcast.enterpriseMessengerTargetConfiguration,
  createdByUserId: broadcast.createdByUserId,
  ...(call.query.includesourceobject === 'true' && {
    deviceTargetConfiguration: named(broadcast.deviceTargetConfiguration, call),
    userTargetConfiguration: named(broadcast.userTargetConfiguration, call),
    content: { ...showContentOf(broadcast, call), ...contentSources(broadcast, call) },
  }),
})

/** For whoever has its link: without the passcode, which its editor alone can see. */
export const showOpenly = (broadcast: Broadcast, call: OpenCall): ServerBroadcastFullItem => ({
  id: broadcast.id,
  networkId: broadcast.networkId,
  type: broadcast.type,
  priority: broadcast.priority,
  runningStatus: statusOf(broadcast, call),
  ...showTimes(broadcast),
  deviceTargetConfiguration: broadcast.deviceTargetConfiguration,
  userTargetConfiguration: broadcast.userTargetConfiguration,
  content: showContentOf(broadcast, call),
  createdAt: broadcast.createdAt,
  updatedAt: writtenAtOf(broadcast),
})

const statusOf = ({ id }: Broadcast, { data }: Pick<Call, 'data'>) => (isRunning(id, data) ? 'Active' : 'Inactive')
export const writtenAtOf = ({ writtenAt, createdAt }: Broadcast): string => writtenAt ?? createdAt
const orderOf = (broadcast: Broadcast): number => (isCritical(broadcast) ? 0 : 1)

const named = <Configuration extends { rules?: Parameters<typeof withSources>[0] }>(
  configuration: Configuration | null | undefined,
  call: Call,
) => configuration && { ...configuration, rules: withSources(configuration.rules, call) }

/** What clocks show goes out as if it were an instant, as such servers write it. */
function showTimes({ immediateEnd, schedule }: Broadcast) {
  if (!schedule) return { immediateEnd: immediateEnd && showEnd(immediateEnd), schedule: null }
  const { startAt, multiDayEndAt, standardScheduleEnd, recurrence } = schedule
  const passed = plannedTimes(schedule).filter(({ from }) => from <= Date.now()).length
  return {
    schedule: {
      ...schedule,
      startAt: asInstant(startAt),
      multiDayEndAt: multiDayEndAt && asInstant(multiDayEndAt),
      standardScheduleEnd: standardScheduleEnd && showEnd(standardScheduleEnd),
      recurrence: recurrence?.range
        ? { ...recurrence, range: { ...recurrence.range, numberOfTriggeredOccurrences: passed } }
        : recurrence,
    },
  }
}
const showEnd = (end: BroadcastEnd): BroadcastEnd => ({ ...end, endAt: end.endAt && asInstant(end.endAt) })
const asInstant = (clock: string) => `${clock.replace('Z', '')}Z`

const pictureAt = (id: string, { origin }: OpenCall) =>
  `${origin}/app/imagepreview.axd?mid=${id}&profileName=image-high`

function pictureFor({ content }: Broadcast, call: OpenCall): string | undefined {
  const { media: [first] = [], channelId } = content
  const id = first?.contentId ?? channelId
  return id && pictureAt(id, call)
}

function showContentOf({ content }: Broadcast, call: OpenCall): ServerBroadcastContent {
  const channel = call.data.channels.find(content.channelId)
  return {
    ...content,
    ...(channel && { channelType: channel.type, iconColor: channel.iconColor }),
    ...(content.media && {
      media: content.media.map(({ contentId, contentType }) => ({
        contentId,
        contentType: call.data.contents.find(contentId)?.type ?? contentType,
        thumbnailUrl: pictureAt(contentId, call),
      })),
    }),
  }
}

/** The channel and the files themselves, for those who may read them. */
function contentSources(broadcast: Broadcast, call: Call): Partial<ServerBroadcastContent> {
  const { content } = broadcast
  const channel = call.data.channels.find(content.channelId)
  return {
    ...(channel && isOfSameAccount(channel, call.me) && { channel: showChannel(channel, call) }),
    ...(content.media && {
      media: showContentOf(broadcast, call).media?.map((one) => {
        const file = call.data.contents.find(one.contentId)
        return { ...one, ...(file && { content: showContent(file, call) }) }
      }),
    }),
  }
}
