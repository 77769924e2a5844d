import { observable } from 'mobx'
import { providerClient } from '~/data/reservations/outside-calendars/provider-client'
import type {
  ProviderChanges,
  ProviderFilter,
  ProviderRule,
  ReservationProvider,
} from '~/data/reservations/outside-calendars/reservation-provider'
import { byField, byItem, repeatChange } from '~/platform/changes'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isDeepEqual } from '~/platform/equality'
import { isEmpty } from '~/platform/guids'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { change } from '~/platform/records'
import { createLocationMapping } from './mapping/location-mapping'

export type ProviderDraft = ReturnType<typeof createProviderDraft>

/** Whether its bookings come, and how far ahead. */
export type EventSync = Pick<ReservationProvider, 'isEventSynced' | 'eventSyncDurationInMinutes'>

/** All that is saved of a provider when it is set up. */
type ProviderSetup = Pick<ReservationProvider, 'id' | 'mappings' | 'rules'> & EventSync

/** What somebody makes of a provider. Others may set up other buildings of it at the same time. */
export function createProviderDraft(provider: ReservationProvider, { isNew = false } = {}) {
  const mapping = createLocationMapping(provider)
  const before = { filters: listFilters(provider.rules), sync: readSync(provider) }
  // Servers make one that takes over nothing.
  const start = isNew ? { ...before, sync: readSync({}) } : before
  const state = observable({ ...start }, {}, { deep: false })
  const isCalendarOnly = isOnlyCalendar(provider)
  const haveFiltersChanged = () => !isDeepEqual(before.filters, state.filters)
  const mayChangeRooms = () => mapping.isDirty() || haveFiltersChanged()

  return {
    provider,
    mapping,
    isCalendarOnly,
    state,
    setFilters: (filters: ProviderFilter[]) => change(state, { filters }),
    setSync: (sync: EventSync) => change(state, { sync }),
    /** Whether other rooms may come now, or some may go. */
    mayChangeRooms,
    isDirty: () => mayChangeRooms() || !isDeepEqual(start.sync, state.sync),
    /** What holds for all rooms is for those who look after all of them. */
    mayChangeAll: provider.mappings.every(
      ({ targetType, targetId }) =>
        targetType !== 'Location' || isEmpty(targetId) || permissionHelper.isNetworkAdmin(targetId),
    ),
    /** By these, the rooms on show are chosen. */
    getRules: () => (haveFiltersChanged() ? writeRules(state.filters, provider.rules) : provider.rules),

    /** One's own changes, on top of what others have saved meanwhile. */
    async prepare(): Promise<ProviderSetup> {
      const current = await readProvider(provider.id)
      const filters = listFilters(current.rules)
      const joined = repeatChange(
        { filters: numberFilters(filters), sync: readSync(current) },
        {
          before: { filters: numberFilters(before.filters), sync: before.sync },
          after: { filters: numberFilters(state.filters), sync: state.sync },
        },
        byField({ filters: byItem(({ id }) => id) }),
      )
      const wanted = joined.filters.map(({ filter }) => filter)
      return {
        id: provider.id,
        mappings: mapping.repeatOn(current.mappings),
        rules: pruneEmptyRules(isDeepEqual(filters, wanted) ? current.rules : writeRules(wanted, current.rules)),
        ...joined.sync,
      }
    },
    calculateProviderResourceImportDelta: ({ id, mappings, rules }: ProviderSetup): PromiseLike<ProviderChanges> =>
      providerClient.calculateProviderChanges(id, mappings, rules),
    /** Answers the provider as the server has it now. Tried again after a lost answer, it makes no building twice. */
    save: async (setup: ProviderSetup): Promise<ReservationProvider> =>
      (await providerClient.updateProvider(setup, provider)) ?? { ...provider, ...setup },
  }
}

export async function readProvider(id: string): Promise<ReservationProvider> {
  const provider = await providerClient.getProvider(id)
  if (!provider) throw new Error(`There is no provider ${id}.`)
  return provider
}

export const isOnlyCalendar = ({ syncType }: Pick<ReservationProvider, 'syncType'>): boolean =>
  syncType === ReservationEnums.SyncType.Calendar

/** A month. */
export const usualSyncDuration = 43_200

const readSync = ({ isEventSynced = true, eventSyncDurationInMinutes = 0 }: EventSync): EventSync => ({
  isEventSynced,
  eventSyncDurationInMinutes: (isEventSynced && eventSyncDurationInMinutes) || (isEventSynced ? usualSyncDuration : 0),
})

/** Of all rules that are in force. They are shown as one list. */
const listFilters = (rules: readonly ProviderRule[]): ProviderFilter[] =>
  rules.filter(({ isDisabled }) => !isDisabled).flatMap(({ filters }) => filters)

/** One rule has all filters. Those that somebody has switched off stay as they are. */
const writeRules = (filters: ProviderFilter[], rules: readonly ProviderRule[]): ProviderRule[] => [
  ...(filters.length > 0 ? [{ filters, isDisabled: false, priority: 1 }] : []),
  ...rules.filter(({ isDisabled }) => isDisabled),
]

const pruneEmptyRules = (rules: readonly ProviderRule[]) => rules.filter(({ filters }) => filters?.length > 0)

/** Filters have no ids, and the same one may stand there twice. */
function numberFilters(filters: readonly ProviderFilter[]): { id: string; filter: ProviderFilter }[] {
  const counts = new Map<string, number>()
  return filters.map((filter) => {
    const text = JSON.stringify(filter)
    const count = (counts.get(text) ?? 0) + 1
    counts.set(text, count)
    return { id: `${count} ${text}`, filter }
  })
}
