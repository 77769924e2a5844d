import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import type { Data } from '../core/data'
import { idOf } from '../core/ids'
import type { Person } from '../core/person'
import { Refusal } from '../core/refusal'
import { newRecord, omit } from '../core/table'
import type { Device } from '../devices/device'
import type { Broadcast, Run } from './broadcast'
import { lengthOfContent } from './content-length'
import { endOf, plannedTimes } from './planned-times'
import { findDevicesReached, findPeopleReached } from './reached'
import { isOutletOn as isSwitchedOn, tellPeople } from './tell-people'

export type RunningBroadcast = Broadcast & { run: Run }

/**
 * What is on now. Whoever shows broadcasts asks here: lists, notices, players and public links. It also starts what is due,
 * and ends what is over.
 */
export function findRunning(data: Data): RunningBroadcast[] {
  const now = Date.now()
  for (const broadcast of data.broadcasts.all()) {
    const until = isOn(broadcast) ? untilOf(broadcast, data) : Infinity
    if (until <= now) endRun(broadcast.id, data, until)
    if (broadcast.type === BroadcastEnums.TriggerType.Schedule) startIfDue(broadcast.id, now, data)
  }
  return data.broadcasts.all().filter(isOn)
}

/** What somebody has in the app, the critical ones first. */
export const findRunningFor = (person: Person, data: Data): RunningBroadcast[] =>
  findRunning(data)
    .filter(({ userTargetConfiguration }) => isSwitchedOn(userTargetConfiguration?.displayOptions?.employeeApp))
    .filter((one) => findPeopleReached(one, data, [person]).length > 0)
    .toSorted(criticalFirst)

/** What a display has to show, the newest first. A critical one covers all others, which come back when it is over. */
export function findRunningOn(device: Device, data: Data): RunningBroadcast[] {
  const running = findRunning(data)
    .filter((one) => findDevicesReached(one, data, [device]).length > 0)
    .toSorted(criticalFirst)
  const critical = running.filter(isCritical)
  return critical.length > 0 ? critical : running
}

export const isRunning = (id: string, data: Data): boolean => findRunning(data).some((one) => one.id === id)

/** Until when a run goes on by itself, in milliseconds. Infinity is until somebody stops it. */
export function untilOf({ run, type, immediateEnd, schedule, content }: RunningBroadcast, data: Data): number {
  const from = Date.parse(run.activatedAt)
  const { Immediate, Schedule } = BroadcastEnums.TriggerType
  const end = type === Immediate ? immediateEnd : type === Schedule ? schedule?.standardScheduleEnd : undefined
  if (end?.endType === 'ContentEnd') return from + lengthOfContent(content, data)
  if (type === Immediate) return endOf(end, from)
  if (type !== Schedule || !schedule) return Infinity
  const times = plannedTimes(schedule)
  const planned = run.isPlanned && times.find((time) => time.from <= from && from < time.to)
  if (planned) return planned.to
  // Who starts it at another time has it for as long as usual.
  const [first] = times
  return first ? from + (first.to - first.from) : Infinity
}

/** Whether what went out at once is planned now, and for another time. */
export function isPutOff(before: Broadcast, { type, schedule }: Broadcast): boolean {
  const { Immediate, Schedule } = BroadcastEnums.TriggerType
  const now = Date.now()
  const isDue = schedule && plannedTimes(schedule).some(({ from, to }) => from <= now && now < to)
  return before.type === Immediate && type === Schedule && !isDue
}

/** When a plan lets it start again, as an instant. */
export function nextRunOf({ type, schedule, isDisabled }: Broadcast): string | undefined {
  if (type !== 'Schedule' || !schedule || isDisabled) return undefined
  const next = plannedTimes(schedule).find(({ from }) => from > Date.now())
  return next && new Date(next.from).toISOString()
}

/** Starting it twice is one run. */
export function startRun(id: string, data: Data, details: Partial<Run> = {}): void {
  const broadcast = data.broadcasts.get(id)
  if (broadcast.isDisabled) throw new Refusal(400, 'It is out of use. Put it back into use first.')
  if (isRunning(id, data)) return
  const run = { activatedAt: new Date().toISOString(), ...details }
  const started = { ...broadcast, run }
  if (untilOf(started, data) <= Date.now()) throw new Refusal(400, 'Its end has passed. Choose another one first.')
  data.broadcasts.change(id, { run })
  tellPeople(started, data)
}

export function endRun(id: string, data: Data, at = Date.now()): void {
  const { run, ...broadcast } = data.broadcasts.get(id)
  if (!run) return
  data.broadcastRuns.add({
    ...newRecord(),
    id: runIdOf({ id, run }),
    accountId: broadcast.accountId,
    broadcast: omit(broadcast, ['lastPlannedAt']),
    run,
    deactivatedAt: new Date(at).toISOString(),
  })
  data.broadcasts.change(id, { run: undefined })
}

/** The same while it runs and afterwards. */
export const runIdOf = ({ id, run }: Pick<RunningBroadcast, 'id' | 'run'>): string => idOf(`${id} ${run.activatedAt}`)

function startIfDue(id: string, now: number, data: Data): void {
  const { schedule, isDisabled, run, lastPlannedAt } = data.broadcasts.get(id)
  if (!schedule || isDisabled) return
  const due = plannedTimes(schedule).findLast(({ from, to }) => from <= now && now < to)
  const activatedAt = due && new Date(due.from).toISOString()
  if (!activatedAt || activatedAt === lastPlannedAt) return
  const started = {
    ...data.broadcasts.change(id, { lastPlannedAt: activatedAt }),
    run: { activatedAt, isPlanned: true },
  }
  // A film may have come to its end before anybody looked.
  if (run || untilOf(started, data) <= now) return
  data.broadcasts.change(id, { run: started.run })
  tellPeople(started, data)
}

const isOn = (broadcast: Broadcast): broadcast is RunningBroadcast => broadcast.run !== undefined
export const isCritical = ({ priority }: Pick<Broadcast, 'priority'>): boolean =>
  priority === BroadcastEnums.Priority.Critical

const criticalFirst = (one: RunningBroadcast, two: RunningBroadcast) =>
  Number(isCritical(two)) - Number(isCritical(one)) || two.run.activatedAt.localeCompare(one.run.activatedAt)
