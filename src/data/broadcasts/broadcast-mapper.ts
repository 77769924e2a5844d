import { mapPermissionTargets } from '~/data/users/permission-target'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { mapActiveBroadcast, mapBroadcastContent } from './active-broadcast-mapper'
import type {
  BroadcastFullItem,
  BroadcastOutlet,
  ServerBroadcastFullItem,
  UserDisplayOptions,
  UserTargetConfiguration,
} from './broadcast'
import type { BroadcastConnector, BroadcastConnectorRequest, ServerBroadcastConnector } from './broadcast-connector'
import type {
  BroadcastHistoryItem,
  BroadcastListItem,
  ServerBroadcastHistoryItem,
  ServerBroadcastListItem,
} from './broadcast-list-item'
import type { BroadcastSettings, BroadcastUserPermission, ServerBroadcastUserPermission } from './broadcast-permission'
import type { BroadcastRequest } from './broadcast-request'
import type {
  BroadcastEnd,
  BroadcastSchedule,
  ServerBroadcastRecurrence,
  ServerBroadcastSchedule,
} from './broadcast-schedule'

/** Makes records of what the server sends, and what it wants to have of them. */
export const broadcastMapper = {
  mapActiveBroadcast,

  mapBroadcastFullItem: ({ content, schedule, immediateEnd, ...sent }: ServerBroadcastFullItem): BroadcastFullItem => ({
    ...sent,
    ...mapTimes({ schedule, immediateEnd }),
    content: content ? mapBroadcastContent(content) : null,
    ...readOutlets(sent),
  }),

  mapBroadcastListItem: ({ content, schedule, immediateEnd, ...sent }: ServerBroadcastListItem): BroadcastListItem => ({
    ...sent,
    ...mapTimes({ schedule, immediateEnd }),
    content: content ? mapBroadcastContent(content) : {},
  }),

  mapBroadcastHistoryItem: ({
    content,
    schedule,
    immediateEnd,
    ...sent
  }: ServerBroadcastHistoryItem): BroadcastHistoryItem => ({
    ...sent,
    ...mapTimes({ schedule, immediateEnd }),
    deviceTargetRules: sent.deviceTargetRules ?? [],
    userTargetRules: sent.userTargetRules ?? [],
    enterpriseMessengerPublishingTargets: sent.enterpriseMessengerPublishingTargets ?? [],
    ...(content && { content: mapBroadcastContent(content) }),
  }),

  mapBroadcastSettings: ({ publisherPermission }: { publisherPermission?: string | null }): BroadcastSettings => ({
    publisherPermission:
      Object.values(BroadcastEnums.PublisherPermissions).find((one) => one === publisherPermission) ?? 'NoAccess',
  }),

  mapUserPermission: ({ permissions, targets, ...sent }: ServerBroadcastUserPermission): BroadcastUserPermission => ({
    ...sent,
    permissions: [...(permissions ?? [])],
    targets: mapPermissionTargets(targets),
  }),

  mapBroadcastConnector: ({ outputs, ...sent }: ServerBroadcastConnector): BroadcastConnector => ({
    ...sent,
    outputs: (outputs ?? []).map((output) => ({ ...output, ...readOutlets(output) })),
  }),

  writeBroadcast: <Request extends BroadcastRequest>({ schedule, ...request }: Request) => ({
    ...request,
    ...writeOutlets(request),
    ...(schedule && { schedule: { ...schedule, recurrence: writeRecurrence(schedule) } }),
  }),

  writeConnector: <Request extends BroadcastConnectorRequest>({ outputs, ...request }: Request) => ({
    ...request,
    outputs: outputs?.map((output) => ({ ...output, ...writeOutlets(output) })),
  }),
}

interface Timed {
  schedule?: ServerBroadcastSchedule | null
  immediateEnd?: BroadcastEnd | null
}

/** What isn't planned may have a schedule too, with nothing in it. */
const mapTimes = ({ schedule, immediateEnd }: Timed) => ({
  schedule: schedule?.startAt ? mapBroadcastSchedule(schedule) : null,
  ...(immediateEnd && { immediateEnd: mapEnd(immediateEnd) }),
})

const mapBroadcastSchedule = ({
  startAt,
  standardScheduleEnd,
  multiDayEndAt,
  recurrence,
  ...sent
}: ServerBroadcastSchedule): BroadcastSchedule => ({
  ...sent,
  startAt: toWallClock(startAt),
  ...(standardScheduleEnd && { standardScheduleEnd: mapEnd(standardScheduleEnd) }),
  ...(multiDayEndAt && { multiDayEndAt: toWallClock(multiDayEndAt) }),
  recurrence: recurrence ? mapRecurrence(recurrence) : null,
})

const mapEnd = (end: BroadcastEnd): BroadcastEnd => ({ ...end, ...(end.endAt && { endAt: toWallClock(end.endAt) }) })

/** Servers write as if these times were instants. What counts is the time zone beside them. */
const toWallClock = (time: string) => time.replace('Z', '')

function mapRecurrence({ pattern, range, ...sent }: ServerBroadcastRecurrence): BroadcastSchedule['recurrence'] {
  if (!pattern) return { pattern: null, range: null }
  const { weekIndex, ...rest } = pattern
  return {
    ...sent,
    pattern: { ...rest, ...(weekIndex !== undefined && { weekIndex: readWeek(weekIndex) }) },
    range: range ? { ...range, numberOfTriggeredOccurrences: range.numberOfTriggeredOccurrences ?? 0 } : null,
  }
}

function writeRecurrence({ recurrence }: BroadcastSchedule): ServerBroadcastRecurrence | null {
  if (!recurrence?.pattern) return null
  const { pattern, range, ...rest } = recurrence
  const { numberOfTriggeredOccurrences: _, ...sentRange } = range ?? { type: 'EndDate' }
  const { weekIndex } = pattern
  return {
    ...rest,
    pattern: { ...pattern, ...(weekIndex !== undefined && { weekIndex: writeWeek(weekIndex) }) },
    range: range && sentRange,
  }
}

/** Broadcasts have words where reservations count. */
const weeks = ['first', 'second', 'third', 'fourth', 'last']
const readWeek = (week: number | string) => weeks.indexOf(String(week).toLowerCase()) + 1 || week
const writeWeek = (week: number | string) => weeks[Number(week) - 1] ?? week

interface ForPeople {
  userTargetConfiguration?: UserTargetConfiguration | null
}

/** Services say `enabled` or `isEnabled`. */
const readOutlets = (record: ForPeople) =>
  changeOutlets(record, (outlet) => ({ ...outlet, enabled: outlet.enabled ?? outlet.isEnabled ?? false }))
const writeOutlets = (record: ForPeople) =>
  changeOutlets(record, (outlet) => ({ ...outlet, isEnabled: outlet.enabled ?? false }))

function changeOutlets(
  { userTargetConfiguration: configuration }: ForPeople,
  change: (outlet: BroadcastOutlet) => BroadcastOutlet,
): ForPeople {
  if (!configuration?.displayOptions) return {}
  const displayOptions: UserDisplayOptions = { ...configuration.displayOptions }
  for (const name of ['employeeApp', 'enterpriseMessenger', 'email', 'sms'] as const) {
    const outlet = displayOptions[name]
    if (outlet) displayOptions[name] = change(outlet)
  }
  return { userTargetConfiguration: { ...configuration, displayOptions } }
}
