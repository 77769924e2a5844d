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
  status: 'Pending' | 'Processing' | 'Registered' | 'Failed'
  /** Why it failed, for people. */
  reason?: string
}

/** Registers displays by their ids. It is called again after a line has broken, so it has to bear that. */
type Register = (ids: readonly string[]) => PromiseLike<unknown>

const entries = observable.array<RegistrationEntry>()

/** What waits for its turn: entries that go out with one request. */
let waiting: { chosen: RegistrationEntry[]; register: Register }[] = []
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
    const known = displays.flatMap(({ id }) => entries.find((entry) => entry.id === id) ?? [])
    const fresh = displays.filter(({ id }) => !entries.some((entry) => entry.id === id))
    runInAction(() =>
      entries.push(...fresh.map(({ id, name }): RegistrationEntry => ({ id, name, status: 'Pending' }))),
    )
    const added = fresh.length > 0 ? entries.slice(-fresh.length) : []
    enqueue([...known.filter(({ status }) => status === 'Failed'), ...added], register)
    notificationPaneService.addPane({
      id: 'device-import',
      component: 'deviceImportNotificationPane',
      model: registrationList,
    })
  },

  tryAgain(entry: RegistrationEntry): void {
    const register = ways.get(entry)
    if (register && entry.status === 'Failed') enqueue([entry], register)
  },

  /** Gives up what hasn't begun, and closes the pane. */
  close(): void {
    waiting = []
    runInAction(() => entries.clear())
    notificationPaneService.removePane('device-import')
  },
}

export type RegistrationList = typeof registrationList

const isUnderWay = ({ status }: RegistrationEntry) => status === 'Pending' || status === 'Processing'
guardPage(() => entries.some(isUnderWay))

function enqueue(chosen: RegistrationEntry[], register: Register): void {
  if (chosen.length === 0) return
  chosen.forEach((entry) => ways.set(entry, register))
  mark(chosen, 'Pending')
  waiting.push({ chosen, register })
  if (busyLanes < lanes) void workThrough()
}

async function workThrough(): Promise<void> {
  busyLanes++
  for (let next = waiting.shift(); next; next = waiting.shift()) {
    const { chosen, register } = next
    mark(chosen, 'Processing')
    try {
      await insist(() => register(chosen.map(({ id }) => id)))
      mark(chosen, 'Registered')
    } catch (failure) {
      mark(chosen, 'Failed', readFailure(failure) ?? t('DEVICES.REGISTRATION.FAILED', 'It could not be registered.'))
    }
  }
  busyLanes--
}

const mark = (chosen: readonly RegistrationEntry[], status: RegistrationEntry['status'], reason?: string): void =>
  runInAction(() => chosen.forEach((entry) => change(entry, { status, reason })))
