import type { CalendarProvider as ShownProvider, ServerCalendarResource } from '~/data/maps/calendar-resource'
import type { ProviderMapping, ProviderRule, ServerReservationProvider } from '~/data/reservations/reservation-provider'
import { collection } from '../core/collection'
import { pageOf } from '../core/lists'
import { hasRight } from '../core/rights'
import { defineService, type Call } from '../core/service'
import { newRecord, pick } from '../core/table'
import { resourcesFor } from '../places/resources'
import { pageOfEvents } from '../reservations/events'
import { pageOfResources } from '../reservations/resource-operations'
import type { CalendarAccount, CalendarProvider } from './calendar-provider'
import { chooseRooms } from './rooms'

const providers = collection('calendarProviders', {
  // Until somebody has said what it brings.
  show: (provider): ServerReservationProvider => ({ ...provider, isSetupRequired: !provider.mappings }),
  filters: { syncTypes: ({ syncType }, types) => types.some((type) => type.toLowerCase() === syncType?.toLowerCase()) },
  mayChange: (_, { me }) => hasRight(me, 'reservations.rw'),
  settable: ['passportId', 'syncType', 'mappings', 'rules', 'isEventSynced', 'eventSyncDurationInMinutes', 'status'],
  create({ passportId = '', ...sent }, { data }): CalendarProvider {
    const { type, appDisplayName: name } = data.calendarAccounts.get(passportId)
    return { ...newRecord(), type, name, passportId, status: 'Active', ...sent }
  },
})

/** Calendars and systems for rooms elsewhere, and what comes from them. */
export const service = defineService({
  collections: { '/providers': providers },
  operations: {
    'GET /providers/passports': (call) =>
      pageOf(call.data.calendarAccounts.all(), call, {}, (account) =>
        pick(account, ['id', 'type', 'syncType', 'appAccountName', 'appDisplayName', 'appPermissions']),
      ),
    'POST /providers/:id/resync': ({ data, params }) => {
      const now = new Date().toISOString()
      data.calendarProviders.change(params.id, { eventSyncedAt: now, resourceSyncedAt: now })
    },

    'GET /providers/:id/buildings': (call) => pageOf(accountOf(call).buildings, call),
    'GET /providers/:id/resources': (call) => pageOf(accountOf(call).rooms, call),
    'POST /providers/:id/resources/search': (call) => pageOf(roomsAfter(call), call),
    'POST /providers/:id/delta': (call) => {
      const { mappings, rules } = call.data.calendarProviders.get(call.params.id)
      const [before, after] = [chooseRooms(accountOf(call), mappings, rules), roomsAfter(call)]
      return {
        importedResources: after.filter((room) => !before.includes(room)),
        removedResources: before.filter((room) => !after.includes(room)),
      }
    },

    'GET /calendarproviders': (call) =>
      pageOf(
        call.data.calendarProviders.all().map(({ id, type, passportId }): ShownProvider => {
          const { appAccountName, appDisplayName } = call.data.calendarAccounts.get(passportId)
          return { id, type, appAccountName, appDisplayName }
        }),
        call,
        { search: ['appAccountName', 'appDisplayName'] },
      ),
    'GET /calendarproviders/:id/resources': (call) => {
      const { id, type } = call.data.calendarProviders.get(call.params.id)
      const rooms = accountOf(call).rooms.map((room): ServerCalendarResource & { id: string } => ({
        ...pick(room, ['name', 'email', 'capacity', 'providerFacilities', 'city', 'state', 'building', 'floor']),
        id: room.id,
        providerRoomId: room.id,
        calendarProviderId: id,
        calendarProviderType: type,
      }))
      return pageOf(rooms, call, { search: ['name', 'email'] })
    },

    /** By the address of their calendars. */
    'GET /providers/resources': (call) => {
      const { resourceemailaddress: email = '' } = call.query
      const found = resourcesFor(call).filter(({ providerCalendar }) => providerCalendar?.calendarId === email)
      return pageOfResources(found, { ...call, query: {} })
    },
    /** By the id that outside calendars have for them. */
    'GET /providers/events': (call) => {
      const { providereventcommonid: id, parentprovidereventcommonid: seriesId } = call.query
      const known = call.data.bookings.all().filter(({ calendarEventId }) => calendarEventId)
      return pageOfEvents(
        known.filter(({ calendarEventId }) => calendarEventId === id || calendarEventId === seriesId),
        call,
      )
    },
  },
})

const accountOf = ({ data, params }: Call): CalendarAccount =>
  data.calendarAccounts.get(data.calendarProviders.get(params.id).passportId)

function roomsAfter(call: Call) {
  const { mappings, rules } = call.body<{ mappings: ProviderMapping[]; rules: ProviderRule[] }>()
  return chooseRooms(accountOf(call), mappings, rules)
}
