import { observable, runInAction } from 'mobx'
import { insist } from '~/data/uploads/bad-line'
import { notificationPaneService } from '~/platform/panes'
import { change } from '~/platform/records'
import { readFailure } from '~/platform/requests/failure-texts'
import { guardPage } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'

/** A display of a file, as the pane lists it. */
export interface RegistrationEntry {
  /** The code or the serial number. */
  id: string
  name: string
  /** "Held" until people have seen what becomes of it. */
  status: 'Checking' | 'Held' | 'Pending' | 'Processing' | 'Registered' | 'Failed'
  /** Why it failed, or isn't as the file says, for people. */
  reason?: string
}

/** A display that the server won't have, and why. */
export interface RefusedDisplay {
  id: string
  message: string
}

/**
 * Registers displays by their ids, and answers those that were refused. It is called again after a line has broken, so it
 * has to bear that.
 */
export type Register = (ids: readonly string[]) => PromiseLike<readonly RefusedDisplay[] | void>

/** What becomes of a display. All with the same `key` go out with one request. */
export interface RegistrationPlan {
  key: string
  register: Register
  /** Where it will be and what it will play. */
  name: string
  /** What of the file can't be used. */
  reason?: string
}

interface Batch {
  chosen: RegistrationEntry[]
  register: Register
}

const entries = observable.array<RegistrationEntry>()

/** What waits for its turn: entries that go out with one request. */
let waiting: Batch[] = []
/** What waits for people. */
let held: Batch[] = []
/** How to try an entry again. */
const ways = new WeakMap<RegistrationEntry, Register>()

/** So many requests go out at once. */
const lanes = 3
let busyLanes = 0

/**
 * The displays that people register from files. The work goes on when they leave the page, and whatever comes later joins
 * the list. A broken line only delays it.
 */
export const registrationList = {
  entries: entries as readonly RegistrationEntry[],

  /** Registers all of them with one request. Those that are in the list already aren't registered twice. */
  add(displays: readonly Pick<RegistrationEntry, 'id' | 'name'>[], register: Register): void {
    enqueue({ chosen: takeIn(displays), register })
  },

  /**
   * Finds out first what becomes of each display, and says so. If something of the file can't be used, nothing is
   * registered before people have seen that and call `registerHeld`.
   */
  async plan(ids: readonly string[], planOne: (id: string) => Promise<RegistrationPlan>): Promise<void> {
    const chosen = takeIn(ids.map((id) => ({ id, name: '' })))
    mark(chosen, 'Checking')
    const batches = new Map<string, Batch>()
    await Promise.all(
      chosen.map(async (entry) => {
        const { key, register, name, reason } = await planOne(entry.id)
        change(entry, { name, reason, status: 'Held' })
        const batch = batches.get(key) ?? { chosen: [], register }
        batches.set(key, { ...batch, chosen: [...batch.chosen, entry] })
      }),
    )
    // Somebody may have closed the pane meanwhile.
    if (!chosen.every((entry) => entries.includes(entry))) return
    if (chosen.some(({ reason }) => reason)) held.push(...batches.values())
    else batches.forEach(enqueue)
  },

  registerHeld(): void {
    const batches = held
    held = []
    batches.forEach(enqueue)
  },

  tryAgain(entry: RegistrationEntry): void {
    const register = ways.get(entry)
    if (register && entry.status === 'Failed') enqueue({ chosen: [entry], register })
  },

  /** Gives up what hasn't begun, and closes the pane. */
  close(): void {
    waiting = []
    held = []
    runInAction(() => entries.clear())
    notificationPaneService.removePane('device-import')
  },
}

export type RegistrationList = typeof registrationList

const isUnderWay = ({ status }: RegistrationEntry) => status !== 'Registered' && status !== 'Failed'
guardPage(() => entries.some(isUnderWay))

/** Shows displays in the list, and answers those that are to be registered. */
function takeIn(displays: readonly Pick<RegistrationEntry, 'id' | 'name'>[]): RegistrationEntry[] {
  const known = new Map(entries.map((entry) => [entry.id, entry]))
  const again = displays.flatMap(({ id }) => known.get(id) ?? []).filter(({ status }) => status === 'Failed')
  const fresh = displays.filter(({ id }) => !known.has(id))
  runInAction(() => entries.push(...fresh.map(({ id, name }): RegistrationEntry => ({ id, name, status: 'Pending' }))))
  notificationPaneService.addPane({
    id: 'device-import',
    component: 'deviceImportNotificationPane',
    model: registrationList,
  })
  return [...again, ...entries.slice(entries.length - fresh.length)]
}

function enqueue(batch: Batch): void {
  const { chosen, register } = batch
  if (chosen.length === 0) return
  chosen.forEach((entry) => ways.set(entry, register))
  mark(chosen, 'Pending')
  waiting.push(batch)
  if (busyLanes < lanes) void workThrough()
}

async function workThrough(): Promise<void> {
  busyLanes++
  for (let next = waiting.shift(); next; next = waiting.shift()) {
    const { chosen, register } = next
    mark(chosen, 'Processing')
    try {
      const refused = (await insist(() => register(chosen.map(({ id }) => id)))) ?? []
      const reasons = new Map(refused.map(({ id, message }) => [id, message]))
      mark(
        chosen.filter(({ id }) => !reasons.has(id)),
        'Registered',
      )
      chosen.filter(({ id }) => reasons.has(id)).forEach((entry) => mark([entry], 'Failed', reasons.get(entry.id)))
    } catch (failure) {
      mark(chosen, 'Failed', readFailure(failure) ?? t('DEVICES.REGISTRATION.FAILED', 'It could not be registered.'))
    }
  }
  busyLanes--
}

const mark = (chosen: readonly RegistrationEntry[], status: RegistrationEntry['status'], reason?: string): void =>
  runInAction(() => chosen.forEach((entry) => change(entry, { status, reason })))
