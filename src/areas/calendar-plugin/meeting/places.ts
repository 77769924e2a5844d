import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { providerClient } from '~/data/reservations/outside-calendars/provider-client'
import type { Resource } from '~/data/reservations/places/resource'
import { resourceClient } from '~/data/reservations/places/resource-client'
import { change } from '~/platform/records'
import { isGone } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'
import { createWishes } from '~/platform/wishes'
import { askCalendar } from './host-calendar'
import type { LocationEntry, SentPlace } from './host-messages'
import { addressesOf, keyOf, type Meeting, type MeetingPlace } from './meeting'
import type { PaneChanges } from './pane-changes'

/** Where the meeting is: as the calendar says, until somebody chooses here. Only what people choose is sent. */
export function createPlaces(meeting: Meeting, paneChanges: PaneChanges) {
  const updates = createWishes<readonly MeetingPlace[]>({
    show: (_, places) => show(places),
    // A calendar that says no means it, and one that is silent may still do it.
    isFinal: () => true,
  })

  const put = (places: readonly MeetingPlace[]): void =>
    change(meeting, { places, rooms: new Set([...meeting.rooms, ...places.flatMap(addressesOf)]) })

  function show(places: readonly MeetingPlace[]): void {
    put(places)
    void resolveResources()
  }

  /** Finds out which rooms are ours, one by one: those that can't be looked up don't hold up the others. */
  async function resolveResources(): Promise<void> {
    const unread = meeting.places.flatMap(({ standing, entry }) => (standing !== 'known' && entry ? entry : []))
    const settle = (entry: LocationEntry, found: Partial<MeetingPlace>) =>
      put(meeting.places.map((one) => (one.entry === entry ? { ...one, ...found } : one)))
    await Promise.all(
      unread.map(async (entry) => {
        settle(entry, { standing: 'reading' })
        try {
          const resource = (await findPlace(entry)) ?? undefined
          settle(entry, { standing: 'known', resource, id: resource?.id ?? external })
        } catch {
          settle(entry, { standing: 'failed' })
        }
      }),
    )
  }

  async function updateResources(places: readonly MeetingPlace[]): Promise<void> {
    const wish = { had: meeting.places, wanted: places, send: sendPlaces }
    change(meeting, { notice: '' })
    try {
      await paneChanges.make(() => updates.wish('places', wish))
    } catch {
      const notice = t(
        'PLUGIN.CALENDAR.MESSAGES.PLACE_REFUSED',
        'Your calendar didn’t take that, so the meeting stays where it was.',
      )
      change(meeting, { notice })
    }
  }

  return {
    resolveResources,

    /** What the calendar says. Those that are known already stay so. */
    setLocation(entries: readonly LocationEntry[]): void {
      change(meeting, { typedPlaces: entries.flatMap(({ type, value }) => (type === 'name' ? value : [])) })
      show(
        entries
          .filter(({ type }) => type === 'email' || type === 'resourceId')
          .map((entry): MeetingPlace => {
            const known = meeting.places.find((place) => isMeant(place, entry))
            return known ? { ...known, entry } : { id: external, standing: 'reading', entry }
          }),
      )
    },

    /** Puts a place into the meeting, instead of the one on show. */
    async setSelectedResource(resource: Resource | ReservableResource): Promise<void> {
      const { place, places } = meeting
      if (resource.id === place?.id) return
      const chosen: MeetingPlace = { id: resource.id, standing: 'known', resource }
      const others = places.filter((one) => one === place || one.id !== resource.id)
      await updateResources(place ? others.map((one) => (one === place ? chosen : one)) : [chosen])
    },

    /** Takes the place on show out of the meeting, unless the calendar rules that out. */
    async clearSelectedResource(): Promise<void> {
      const { place, places, canRemovePlace } = meeting
      if (place && canRemovePlace) await updateResources(places.filter((one) => one !== place))
    },
  }
}

const external = 'external'

const sendPlaces = (places: readonly MeetingPlace[]): Promise<unknown> =>
  askCalendar(
    'UpdateResources',
    places.map(({ resource, entry }): SentPlace => resource ?? { id: external, location: entry }),
  )

const isMeant = (place: MeetingPlace, { type, value }: LocationEntry): boolean =>
  type === 'email'
    ? addressesOf(place).includes(keyOf(value))
    : place.resource?.id === value || (place.entry?.type === type && place.entry.value === value)

const findPlace = ({ type, value }: LocationEntry): Promise<Resource | null> =>
  type === 'email'
    ? providerClient.searchProviderResourceByEmail(value)
    : resourceClient.getResource(value).catch((failure: unknown) => {
        if (isGone(failure)) return null
        throw failure
      })
