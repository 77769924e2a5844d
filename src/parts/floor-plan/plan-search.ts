import { translateMapsPoi } from '~/data/maps/place-kinds'
import { userService } from '~/data/users/user-service'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { findPlacesAndPeople, isPerson } from '~/parts/reservations/search/workspace-suggestions'
import { change } from '~/platform/records'
import type { Task } from '~/platform/requests/task'
import { escapeHtml } from '~/platform/texts/markup'
import { isNamedLike } from '~/platform/texts/plain-words'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { type BookedPerson, getAttendeesToDisplay } from './place-search'
import { isMissingOn } from './viewer-floor'
import type { ViewerStore } from './viewer-store'

/** A place or a person that can be shown on a plan of the building. */
export interface PlanSuggestion extends SuggestionRow {
  id: string
  name: string
  floorName?: string
  /** Only of people. */
  photo?: string | null
  /** Where it is, or where the person has booked. */
  places: { id: string; floorId?: string }[]
  isPerson?: boolean
}

/** Finds places and people, and brings them into sight. */
export const planSearch = {
  /** What is drawn on the floor on show: places, 20 at most, and all who have booked there. */
  doSearch({ state }: ViewerStore, keywords: string): PlanSuggestion[] {
    const matches = ({ name }: { name?: string }) => isNamedLike(name, keywords)
    if (!keywords.trim()) return []
    const places = state.items.filter((item) => item.type !== 'Zone' && matches(item)).slice(0, mostPlaces)
    const drawn = new Set(state.items.map(({ id }) => id))
    const people = listPeople(state).filter((person) => matches(person) && drawn.has(person.resourceId))
    const found = [
      ...places.map(({ id, name, subType, floorId }) => ({
        id,
        name,
        icon: translateMapsPoi(subType, 'icon'),
        places: [{ id, floorId }],
      })),
      ...people.map(({ id, name, thumbnail, resourceId }) => ({
        id,
        name,
        photo: thumbnail,
        isPerson: true,
        places: [{ id: resourceId, floorId: state.selectedFloor?.id }],
      })),
    ]
    return withHeading(t('EMPLOYEEAPP.RESERVATIONS.MAP.ON_THIS_FLOOR', 'On this floor'), found)
  },

  /** The same in the whole building. What lies elsewhere has no place on these plans. */
  searchBuilding({ state }: ViewerStore, keywords: string): Task<PlanSuggestion[]> {
    const { filters } = state
    const floors = new Map(state.floors.map(({ id, name }) => [id, name]))
    const isHere = ({ floorId }: { floorId?: string }) => floorId !== undefined && floors.has(floorId)
    const anywhere = { ...filters, floor: null, zone: null, zones: [], status: 'all' }
    return findPlacesAndPeople(keywords, anywhere, { includePeople: filters.showAttendees }).map((rows) => {
      const found = rows.flatMap((row): PlanSuggestion[] => {
        if (row._isGroup) return []
        const { id, name } = row
        if (!isPerson(row)) {
          const { icon, floorId, floorName } = row
          return isHere(row) ? [{ id, name, icon, floorName, places: [{ id, floorId }] }] : []
        }
        const places = row.events.flatMap(({ resources }) => resources).filter(isHere)
        const floorName = floors.get(places[0]?.floorId ?? '')
        return places.length > 0
          ? [{ id, name, floorName, places, isPerson: true, photo: userService.getUserAvatar(id) }]
          : []
      })
      return withHeading(t('EMPLOYEEAPP.RESERVATIONS.MAP.IN_THIS_BUILDING', 'In this building'), found)
    })
  },

  /** Frames what was found, on its own floor. */
  async show(viewer: ViewerStore, { name, places }: PlanSuggestion): Promise<void> {
    const { state } = viewer
    change(state, { keywords: name })
    const here = places.filter(({ floorId }) => floorId === state.selectedFloor?.id)
    const [first] = here.length > 0 ? here : places
    const floor = state.floors.find(({ id }) => id === first?.floorId)
    if (!floor) return
    if (floor !== state.selectedFloor) await viewer.selectFloor(floor)
    if (floor !== state.selectedFloor) return
    const ids = places.filter(({ floorId }) => floorId === floor.id).map(({ id }) => id)
    viewer.zoomInToResource(ids, foundShare)
    viewer.selectResources(ids)
    // Another layer of the floor may have it.
    if (floor.layers.length > 1 || !ids.every((id) => isMissingOn(floor, id))) return
    notificationHelper.showInfo(
      t('EMPLOYEEAPP.RESERVATIONS.MAP.ON_NO_PLAN', 'No plan shows {{place}}', { place: escapeHtml(name) }),
    )
  },

  /** All that match on this floor; the whole floor when nothing does. */
  onSearch(viewer: ViewerStore, keywords: string): void {
    const ids = planSearch.doSearch(viewer, keywords).flatMap(({ places }) => places.map(({ id }) => id))
    change(viewer.state, { keywords })
    if (ids.length === 0) viewer.resetZoom()
    else viewer.zoomInToResource([...new Set(ids)], foundShare)
  },

  /** In the shape in which the server says where people are. */
  getResourcesFromAttendees: ({ state }: ViewerStore, userIds: readonly string[]): string[] => [
    ...new Set(listBookings(state).flatMap(({ id, resourceId }) => (userIds.includes(id) ? resourceId : []))),
  ],
}

const mostPlaces = 20

/** How much of the plan's width what was found takes. */
const foundShare = 0.5

type State = ViewerStore['state']

const listBookings = ({ places, search, filters }: State): BookedPerson[] =>
  filters.showAttendees ? [...(places?.values() ?? [])].flatMap((place) => getAttendeesToDisplay(place, search)) : []

/** Each once, at the first place. */
function listPeople(state: State): BookedPerson[] {
  const people = new Map<string, BookedPerson>()
  for (const person of listBookings(state)) if (!people.has(person.id)) people.set(person.id, person)
  return [...people.values()]
}

const withHeading = (name: string, found: PlanSuggestion[]): PlanSuggestion[] =>
  found.length > 0 ? [{ id: name, name, places: [], _isGroup: true }, ...found] : []
