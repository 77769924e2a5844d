/*
 * Sets up the broadcasts of a made-up organisation: some on now, some planned, some waiting to be
 * started by hand or by link, with their past runs, connectors and grants. Moments are counted
 * from today, so that the data doesn't age. Small helpers hold what the broadcasts share, and
 * `records` gathers everything at the end. Most of it is built while the module loads, so a
 * constant has to stand above the lists that use it.
 */
import type { BroadcastEnd, ServerBroadcastSchedule } from '~/data/broadcasts/broadcast-schedule'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import type { Organisation } from '../core/data'
import { idOf, numberOf } from '../core/ids'
import { fromNow, onDay } from '../core/times'
import { harbourFilm } from '../library/pellandry-playlists'
import { harbourHouse, millYard, oldTown, pellandryId, porto } from '../locations/pellandry'
import { hannah, maya } from '../people/pellandry'
import { houseTeam, millMovers } from '../user-groups/pellandry'
import { type Broadcast, broadcast, inApp, onDisplays, type PastRun, rulesFor, rulesWithout } from './broadcast'
import { broadcastConnector } from './connector'
import { broadcastGrant } from './grant'
import { runIdOf } from './running'
import { feedPath } from './warnings'

const { CanCreateCriticalBroadcast, CanTargetToDevice, CanTargetToUser } = BroadcastEnums.UserPermissionType
const { NetworkId, UserGroupId, DeviceId, DeviceGroupId } = BroadcastEnums.TargetType

/**
 * Worked out from the same words wherever this person is needed, so nothing has to be imported.
 * The words have to match exactly, here and for the contents, devices and groups below.
 */
const receptionist = idOf('person Anneli Tamm')
const at = (...locations: string[]) => rulesFor(NetworkId, ...locations)
const everywhere = { userTargetConfiguration: inApp(at(pellandryId)), createdByUserId: maya.id }
/**
 * A run that began so many minutes ago: 95 means an hour and 35 minutes.
 */
const runningFor = (minutes: number) => ({ run: { activatedAt: fromNow({ minutes: -minutes }), startedBy: maya.id } })
/**
 * The undefined has to be written out. `broadcast` gives a run by default, and this takes it away
 * again.
 */
const waiting = { run: undefined }

/** On now. */
const running = [
  broadcast(
    {
      title: 'Noodles until two',
      message: '<p>Then the broth is gone.</p><p>Bring your own chopsticks, or borrow ours.</p>',
      contentType: BroadcastEnums.ContentType.Media,
      media: [{ contentId: idOf('content Noodle week'), contentType: 'Image' }],
    },
    { ...everywhere, ...runningFor(95) },
  ),
  broadcast(
    {
      title: 'The lift in Mill Yard rests today',
      message: '<p>A new cable. <b>The stairs are good for you.</b></p>',
    },
    { ...everywhere, ...runningFor(240), priority: BroadcastEnums.Priority.Critical },
  ),
  broadcast(
    {
      title: 'What to do when it smells of gas',
      message: '<p>Two pages. <a href="/console/#!/browse/channels">The safety channels</a> have more.</p>',
      contentType: BroadcastEnums.ContentType.Media,
      media: [
        { contentId: idOf('display Helmets in the workshop'), contentType: 'Image' },
        { contentId: idOf('content Kiln opening'), contentType: 'Video' },
      ],
    },
    { ...everywhere, ...runningFor(300) },
  ),
  broadcast(
    {
      title: 'Watch the harbour today',
      message: '<p>The tall ships come in at noon.</p>',
      contentType: BroadcastEnums.ContentType.Channel,
      channelId: idOf('channel Getting here'),
      channelType: 'Playlist',
    },
    { ...everywhere, ...runningFor(360), deviceTargetConfiguration: onDisplays(at(harbourHouse)) },
  ),
]

/**
 * Not on now, but `runs` below holds a past run of it.
 */
const windowsShut = broadcast(
  { title: 'Windows shut, please', message: '<p>A storm is on its way.</p>' },
  { ...everywhere, ...waiting },
)

/** What a clock shows on a day, so many days from today. */
const clockOn = (days: number, time: string) => `${onDay(days, '12:00').slice(0, 10)}T${time}:00`
/**
 * Counted from today, while the plans themselves began 90 days ago.
 */
const forAYear = { type: 'EndDate' as const, endDate: fromNow({ days: 365 }) }

type Pattern = NonNullable<NonNullable<ServerBroadcastSchedule['recurrence']>['pattern']>

/**
 * Begins 90 days back, so that the past runs below fall within the plan. Without a time zone it
 * takes that of the machine, where the demo is most likely looked at. The interval is 1
 * throughout, since a pattern can't name one here.
 */
const planned = (
  [from, standardScheduleEnd]: [time: string, end: BroadcastEnd],
  pattern: Omit<Pattern, 'interval'>,
  timeZone?: string,
): Partial<Broadcast> => ({
  ...waiting,
  type: 'Schedule',
  schedule: {
    type: 'Standard',
    startAt: clockOn(-90, from),
    standardScheduleEnd,
    timeZone: timeZone ?? Intl.DateTimeFormat().resolvedOptions().timeZone,
    recurrence: { pattern: { interval: 1, ...pattern }, range: forAYear },
  },
})
/**
 * Hours, minutes and seconds: '00:15:00' is a quarter of an hour.
 */
const lasting = (duration: string): BroadcastEnd => ({ endType: 'Duration', duration })

const workdays = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday']
/**
 * From 17:45 to 18:00 on workdays, and on displays alone, hence the null for people. Its past runs
 * below repeat this time and length by hand, so they have to change together.
 */
const closingCall = broadcast(
  { title: 'We close in a quarter of an hour', message: '<p>Take your cup to the kitchen. See you tomorrow.</p>' },
  {
    ...planned(['17:45', lasting('00:15:00')], { type: 'Weekly', daysOfWeek: workdays, firstDayOfWeek: 'Monday' }),
    networkId: harbourHouse,
    userTargetConfiguration: null,
    deviceTargetConfiguration: onDisplays(at(harbourHouse)),
    createdByUserId: receptionist,
  },
)
/**
 * On the first Monday of a month, from 11:00 to 11:10. Its past runs below have the same time and
 * length, but lie at fixed distances from today and needn't be Mondays.
 */
const sirenTest = broadcast(
  { title: 'The siren is only being tested', message: '<p>It sounds three times. Stay where you are.</p>' },
  {
    ...planned(['11:00', lasting('00:10:00')], { type: 'RelativeMonthly', daysOfWeek: ['Monday'], weekIndex: 'first' }),
    userTargetConfiguration: inApp(at(pellandryId), 'Notification'),
    deviceTargetConfiguration: onDisplays(at(pellandryId)),
    createdByUserId: maya.id,
  },
)

/** For whoever works at reception. */
const leaveTheBuilding = broadcast(
  { title: 'Leave the building', message: '<p><b>Take the stairs.</b> We meet at the bollards.</p>' },
  {
    ...waiting,
    networkId: harbourHouse,
    priority: BroadcastEnums.Priority.Critical,
    deviceTargetConfiguration: onDisplays(at(harbourHouse), 'ScreenTakeover'),
    userTargetConfiguration: inApp(at(harbourHouse), 'Notification', 'email', 'sms'),
    createdByUserId: maya.id,
  },
)

/**
 * Each shows another case: a time zone of its own, a group that is left out, an end that comes
 * with the content instead of after a set time, single devices as targets, and one that is
 * disabled. Where the configuration for people is null, it is meant for displays only.
 */
const others = [
  broadcast(
    { title: 'Tide talk at half past twelve', message: '<p>In the canteen, and in Portuguese.</p>' },
    {
      ...planned(
        ['12:30', lasting('01:00:00')],
        { type: 'Weekly', daysOfWeek: ['Tuesday', 'Thursday'], firstDayOfWeek: 'Monday' },
        'Europe/Lisbon',
      ),
      networkId: porto,
      userTargetConfiguration: inApp(at(porto), 'Pinned'),
    },
  ),
  broadcast(
    { title: 'The move begins on Monday', message: '<p>Everybody in the group knows already.</p>' },
    {
      ...waiting,
      networkId: millYard,
      userTargetConfiguration: inApp([...at(millYard, harbourHouse), ...rulesWithout(UserGroupId, millMovers)]),
      createdByUserId: hannah.id,
    },
  ),
  broadcast(
    {
      title: 'Film at noon',
      message: '<p>A minute and a half by the water.</p>',
      contentType: BroadcastEnums.ContentType.Media,
      media: [{ contentId: harbourFilm.id, contentType: 'Video' }],
    },
    {
      ...planned(['12:00', { endType: 'ContentEnd' }], {
        type: 'Weekly',
        daysOfWeek: workdays,
        firstDayOfWeek: 'Monday',
      }),
      networkId: harbourHouse,
      userTargetConfiguration: null,
      deviceTargetConfiguration: onDisplays(rulesFor(DeviceGroupId, idOf('device group Canteens')), 'ScreenTakeover'),
    },
  ),
  broadcast(
    { title: 'The gate stays open for a delivery', message: '<p>Mind the lorry.</p>' },
    {
      ...waiting,
      networkId: millYard,
      userTargetConfiguration: null,
      deviceTargetConfiguration: onDisplays(
        rulesFor(DeviceId, idOf('device Mill Yard gate'), idOf('device Goods reception')),
      ),
      createdByUserId: hannah.id,
    },
  ),
  broadcast(
    { title: 'Summer hours', message: '<p>We close at four on Fridays.</p>' },
    { ...everywhere, ...waiting, isDisabled: true },
  ),
]

/** Nobody has started these yet. Each can be by its link. */
export const startedByLink = [
  byLink('Everybody out, please', '<p>Meet at the bollards. Leave your coat.</p>'),
  byLink('The harbour path is under water', '<p>Take the street behind the mill.</p>', {
    isPasscodeRequired: true,
    passcode: 'HIGHTIDE',
  }),
  byLink('Fire drill at ten', '<p>It is only a drill.</p>', { isTokenRequired: true }),
]

/**
 * A function declaration, so that the list above can call it already. The constants it uses have
 * to be set before that list, though. Without a third argument there is no trigger configuration,
 * as with the first of the three.
 */
function byLink(title: string, message: string, apiTriggerConfiguration?: Broadcast['apiTriggerConfiguration']) {
  return broadcast(
    { title, message },
    {
      ...waiting,
      networkId: harbourHouse,
      apiTriggerConfiguration,
      deviceTargetConfiguration: onDisplays(at(harbourHouse), 'ScreenTakeover'),
      userTargetConfiguration: inApp(at(harbourHouse), 'Pinned', 'email'),
    },
  )
}

/**
 * Makes the record of a run that is over. With somebody who started it, it counts as started by
 * hand, and without, as planned.
 */
function pastRun(one: Broadcast, activatedAt: string, minutes: number, startedBy?: string): PastRun {
  const run = { activatedAt, ...(startedBy ? { startedBy } : { isPlanned: true }) }
  // From minutes to milliseconds: 300 of them are 18,000,000, so that run ended five hours after
  // it began.
  const deactivatedAt = new Date(Date.parse(activatedAt) + minutes * 60_000).toISOString()
  // The id comes from the broadcast and the run together, so two runs of one broadcast need
  // different starts. The broadcast is stored as a copy without its run, so the history can still
  // show it when the broadcast itself is gone. The record counts as made when the run began and as
  // changed when it ended.
  return {
    id: runIdOf({ id: one.id, run }),
    broadcast: { ...one, run: undefined },
    run,
    deactivatedAt,
    createdAt: activatedAt,
    updatedAt: deactivatedAt,
  }
}

/**
 * Sunday is 0 and Saturday is 6, by the time zone of the machine.
 */
const isWorkday = (day: string) => ![0, 6].includes(new Date(day).getDay())

/** Its broadcast is gone. */
const icy = broadcast({ title: 'Ice on the footbridge', message: '<p>Go round by the mill.</p>' }, everywhere)

/**
 * The storm warning began 50 hours ago and lasted 16 hours and 40 minutes, so it is over. For the
 * closing call, the days go back from yesterday to 90 days ago, and the latest 54 workdays are
 * kept. There are enough of them, as any 90 days in a row hold at least 64.
 */
const runs = [
  pastRun(icy, fromNow({ days: -12 }), 300, maya.id),
  pastRun(windowsShut, fromNow({ minutes: -3000 }), 1000, maya.id),
  pastRun(leaveTheBuilding, fromNow({ days: -40 }), 18, receptionist),
  ...[9, 37, 65].map((days) => pastRun(sirenTest, onDay(-days, '11:00'), 10)),
  ...Array.from({ length: 90 }, (_, days) => onDay(-1 - days, '17:45'))
    .filter(isWorkday)
    .slice(0, 54)
    .map((moment) => pastRun(closingCall, moment, 15)),
]

/**
 * One of each kind. The first is sent its alerts and has an output without an address, for alerts
 * that fit no other, and a disabled one. The second fetches from the feed of the pretended warning
 * service, on the same machine.
 */
const broadcastConnectors = [
  broadcastConnector({
    name: 'Harbour office',
    description: 'Storms and high water',
    connectionType: 'Push',
    authentication: { type: 'Basic', userName: 'harbour-office', password: 'low water at six' },
    outputs: [
      { address: '', status: 'Enabled', userTargetConfiguration: inApp(at(pellandryId), 'Notification') },
      {
        address: 'quay',
        status: 'Enabled',
        deviceTargetConfiguration: onDisplays(at(harbourHouse), 'ScreenTakeover'),
        userTargetConfiguration: inApp(at(harbourHouse), 'Notification', 'sms'),
      },
      { address: 'old town', status: 'Disabled', deviceTargetConfiguration: onDisplays(at(oldTown)) },
    ],
  }),
  broadcastConnector({
    name: 'Weather service',
    connectionType: 'Api',
    url: `http://127.0.0.1${feedPath}`,
    authentication: { type: 'Basic', password: 'rain before seven' },
    template: 'Summary',
    outputs: [
      {
        address: 'mill',
        status: 'Enabled',
        deviceTargetConfiguration: onDisplays(at(millYard)),
        userTargetConfiguration: inApp(at(millYard)),
      },
    ],
  }),
]

/**
 * The ice warning isn't among the broadcasts, though its run is in the history. Maya counts as the
 * author unless a broadcast names somebody else, because its own fields come after hers. The day
 * of creation comes last and replaces whatever was there. It is worked out from the id, which
 * spreads the broadcasts over different days without chance.
 */
export const records: Organisation = {
  broadcastConnectors,
  broadcasts: [...running, windowsShut, leaveTheBuilding, closingCall, sirenTest, ...others, ...startedByLink].map(
    (one) => ({ createdByUserId: maya.id, ...one, createdAt: fromNow({ days: -4 - numberOf(one.id, 55) }) }),
  ),
  broadcastRuns: runs,
  broadcastGrants: [
    broadcastGrant({
      locationId: harbourHouse,
      permissions: [CanTargetToDevice, CanTargetToUser, CanCreateCriticalBroadcast],
      targets: [{ id: receptionist, type: 'User' }],
    }),
    broadcastGrant({
      locationId: millYard,
      permissions: [CanTargetToDevice],
      targets: [idOf('person Kofi Mensah'), idOf('person Samir Haddad')].map((id) => ({ id, type: 'User' })),
    }),
    broadcastGrant({
      locationId: harbourHouse,
      permissions: [CanTargetToDevice],
      targets: [{ id: houseTeam, type: 'UserGroup' }],
    }),
  ],
}
