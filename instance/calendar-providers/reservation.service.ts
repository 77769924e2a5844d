/*
 * Answers the calls about outside calendars: administrators connect accounts, choose which rooms
 * come from them and look at the outcome, while two lookups by address or event id are open to
 * others too. A request leads from the provider through its passportId to the account, which holds
 * the buildings and rooms. Changed choices aren't imported here. They only set the time of the
 * next sync, and followCalendars is handed to the service to run meanwhile.
 */
import type { CalendarProvider as ShownProvider, ServerCalendarResource } from '~/data/maps/calendar-resource'
import type {
  ProviderMapping,
  ProviderRule,
  ServerReservationProvider,
} from '~/data/reservations/outside-calendars/reservation-provider'
import { followCalendars } from '../calendar/follow'
import { isOfSameAccount } from '../core/accounts'
import { collection } from '../core/collection'
import { fold } from '../core/fold'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import { defineService, type Call, type Operations } from '../core/service'
import { newRecord, pick } from '../core/table'
import { fromNow } from '../core/times'
import { forAdministrators } from '../people/roles'
import { resourcesFor } from '../places/resources'
import { commonIdOfBooking } from '../reservations/booking'
import { pageOfEvents } from '../reservations/events'
import { pageOfResources } from '../reservations/resource-operations'
import { calendarAccounts, type CalendarAccount, type CalendarProvider } from './calendar-provider'
import { showChanges } from './import'
import { refuseOthersBuildings, refuseUnlessAll } from './rights'
import { chooseRooms, showBuildings, showRoom } from './rooms'

/**
 * The false comes before the spread, so it shows only where nothing is stored. Whether setup is
 * required is judged by the stored record: a new provider with neither mappings nor isEventSynced
 * is shown as not synced and still to be set up, one with an empty list of mappings isn't.
 */
const providers = collection('calendarProviders', {
  // Until somebody has said what it brings.
  show: (provider): ServerReservationProvider => ({
    isEventSynced: false,
    ...provider,
    isSetupRequired: !provider.mappings && provider.isEventSynced === undefined,
  }),
  filters: { syncTypes: ({ syncType }, types) => types.some((type) => type.toLowerCase() === syncType?.toLowerCase()) },
  // Whoever isn't an administrator doesn't come so far.
  mayChange: () => true,
  settable: ['passportId', 'syncType', 'mappings', 'rules', 'isEventSynced', 'eventSyncDurationInMinutes', 'status'],
  // An unknown or missing passport is refused with 404 before there is a record. Type and name
  // come from the account, and what was sent is spread last, so a status in it replaces "Active".
  create({ passportId = '', ...sent }, { data, me }): CalendarProvider {
    const { type, appDisplayName: name } = calendarAccounts(data).get(passportId)
    return { ...newRecord(), type, name, passportId, status: 'Active', accountId: me.accountId, ...sent }
  },
})

const administration: Operations = {
  'PATCH /providers/:id': (call) => {
    // The checks come before the first write, so a refusal by them leaves the provider as it was.
    // The saving itself is done by the collection's own operation at the end, which gets the same
    // call.
    const { data, params } = call
    const provider = data.calendarProviders.get(params.id)
    const sent = call.body<Partial<CalendarProvider>>()
    refuseOthersBuildings(provider, sent, call)
    const { passportId } = sent
    // Sending the passport that is already in use changes nothing here, so it doesn't switch an
    // inactive provider on again.
    if (passportId && passportId !== provider.passportId) {
      refuseStranger(provider, calendarAccounts(data).get(passportId), call)
      // One that was switched off works again.
      data.calendarProviders.change(provider.id, { status: 'Active' })
    }
    // Its rooms take a moment to arrive.
    if (sent.mappings ?? sent.rules) {
      // An empty list counts as a change too, since only null and undefined are passed over. 5 /
      // 60 of a minute is 5 seconds.
      data.calendarProviders.change(provider.id, { nextResourceSyncAt: fromNow({ minutes: 5 / 60 }) })
    }
    return providers.operations['PATCH /:id']?.(call)
  },
  'DELETE /providers/:id': (call) => {
    // The places have to go first, otherwise they would name a provider that no longer exists.
    // Those marked as deleted in the calendar count as well.
    const provider = call.data.calendarProviders.get(call.params.id)
    refuseUnlessAll(provider, call)
    const count = placesOf(provider, call).length
    if (count > 0)
      throw new Refusal(400, `${provider.name ?? 'It'} still has ${count === 1 ? 'a place' : `${count} places`} here.`)
    call.data.calendarProviders.remove(provider.id)
  },
  'GET /providers/passports': (call) =>
    pageOf(
      calendarAccounts(call.data)
        .all()
        .filter((one) => isOfSameAccount(one, call.me)),
      call,
      { search: ['appDisplayName', 'appAccountName'] },
      (account) => pick(account, ['id', 'type', 'syncType', 'appAccountName', 'appDisplayName', 'appPermissions']),
    ),
  'POST /providers/:id/resync': ({ data, params }) => {
    // Fetches nothing itself: it makes the next sync of the rooms due now and notes the events as
    // synced at this moment.
    const now = new Date().toISOString()
    data.calendarProviders.change(params.id ?? '', { eventSyncedAt: now, nextResourceSyncAt: now })
  },

  'GET /providers/:id/buildings': (call) => pageOf(showBuildings(accountOf(call)), call),
  'GET /providers/:id/resources': (call) =>
    pageOf(accountOf(call).rooms, call, {}, (room) => showRoom(accountOf(call), room)),
  'POST /providers/:id/resources/search': (call) => {
    // Works with the choice as it was sent, not the stored one, so somebody can see which rooms it
    // yields before saving it.
    const { mappings, rules } = call.body<Choice>()
    const account = accountOf(call)
    const rooms = chooseRooms(account, mappings, rules).map(({ room }) => showRoom(account, room))
    return pageOf(rooms, call, { search: ['name', 'email'] })
  },
  'POST /providers/:id/delta': (call) => {
    // What is left out counts as an empty list here, not as what the provider has stored, so both
    // have to be sent for a true preview.
    const { mappings, rules } = call.body<Choice>()
    return showChanges(call.data.calendarProviders.get(call.params.id), mappings ?? [], rules ?? [], call.data)
  },

  'GET /calendarproviders': (call) =>
    pageOf(
      call.data.calendarProviders
        .all()
        .filter((one) => isOfSameAccount(one, call.me))
        .map(({ id, type, passportId }): ShownProvider => {
          const { appAccountName, appDisplayName } = calendarAccounts(call.data).get(passportId)
          return { id, type, appAccountName, appDisplayName }
        }),
      call,
      { search: ['appAccountName', 'appDisplayName'] },
    ),
  'GET /calendarproviders/:id/resources': (call) => {
    // The provider's id goes with each room, not the passport's, and the room's own id is given
    // twice, as id and as providerRoomId.
    const { id, type } = call.data.calendarProviders.get(call.params.id)
    const account = accountOf(call)
    const rooms = account.rooms.map((room): ServerCalendarResource & { id: string } => ({
      ...pick(showRoom(account, room), [
        'name',
        'email',
        'capacity',
        'providerFacilities',
        'city',
        'state',
        'building',
        'floor',
      ]),
      id: room.id,
      providerRoomId: room.id,
      calendarProviderId: id,
      calendarProviderType: type,
    }))
    return pageOf(rooms, call, { search: ['name', 'email'] })
  },
}

/** Calendars and systems for rooms elsewhere, and what comes from them. */
export const service = defineService({
  meanwhile: followCalendars,
  collections: { '/providers': { operations: forAdministrators(providers.operations) } },
  operations: {
    ...forAdministrators(administration),

    // These two are for everybody who opens the client beside their own calendar.
    /** By the address of their calendars. */
    'GET /providers/resources': (call) => {
      // Without an address nothing is found. If the empty one were compared, it would match all
      // places that have no calendar address.
      const { resourceemailaddress: email = '' } = call.query
      const found = resourcesFor(call).filter(
        ({ providerCalendar, providerResource }) =>
          email && fold(providerCalendar?.calendarId ?? providerResource?.resourceEmailAddress ?? '') === fold(email),
      )
      // The query is emptied because it has done its work: pageOfResources gets only the places
      // found, without the address among its filters.
      return pageOfResources(found, { ...call, query: {} })
    },
    /** By the id that outside calendars have for them. */
    'GET /providers/events': (call) => {
      // Either id is enough, so a booking stored under the id of its series is found as well. An
      // id that is left out matches nothing, as undefined equals no string.
      const { providereventcommonid: id, parentprovidereventcommonid: seriesId } = call.query
      const isMeant = (commonId: string) => commonId === id || commonId === seriesId
      return pageOfEvents(
        call.data.bookings.all().filter((booking) => isMeant(commonIdOfBooking(booking))),
        call,
      )
    },
  },
})

interface Choice {
  mappings?: ProviderMapping[]
  rules?: ProviderRule[]
}

/**
 * Refuses with 404 if the provider's passport is gone or no longer has a calendar.
 */
const accountOf = ({ data, params }: Call): CalendarAccount =>
  calendarAccounts(data).get(data.calendarProviders.get(params.id).passportId)

/**
 * Goes by the provider's id alone. The import also asks isBrought, so this may count places that
 * an import wouldn't touch.
 */
const placesOf = ({ id }: CalendarProvider, { data }: Call) =>
  data.places.all().filter(({ provider }) => provider?.id === id)

/** Another account has to be one of the same kind, and to know the rooms. */
function refuseStranger(provider: CalendarProvider, account: CalendarAccount, call: Call): void {
  // Looks for the first place whose address the new account lacks. The address of providerCalendar
  // goes before that of the resource, and places marked as deleted are passed over, since the
  // former account had lost their rooms too.
  const known = account.rooms.map(({ email }) => email)
  const unknown = placesOf(provider, call).find(({ providerCalendar, providerResource }) => {
    const { calendarId = providerResource?.resourceEmailAddress } = providerCalendar ?? {}
    return providerResource?.status !== 'Deleted' && !known.includes(calendarId)
  })
  // The kind is checked first, so somebody who picks another calendar hears that, and not the name
  // of a room it lacks.
  if (account.type !== provider.type) throw new Refusal(400, `${account.appDisplayName} is another calendar.`)
  if (unknown) throw new Refusal(400, `${account.appAccountName} doesn’t know the room ${unknown.name}.`)
}
