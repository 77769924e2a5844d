import type { ServerHomepage } from '~/data/theme/theme-mapper'
import { accountOf } from '../core/accounts'
import { collection } from '../core/collection'
import { mayChangeFor, withLocationsAbove } from '../locations/location-tree'
import { Refusal } from '../core/refusal'
import { type Call, type Operation, withBody } from '../core/service'
import { isRecord, newRecord } from '../core/table'
import type { LocationHomepage } from './homepage'
import { showFrames } from './frames'
import { keepPictures, showPictures } from './pictures'

const homepages = collection('homepages', {
  show,
  search: ['locationName'],
  filters: {
    locationId: ({ locationId }, ids, { query, data }) =>
      query.includesublocations === 'true'
        ? withLocationsAbove(locationId, data).some((id) => ids.includes(id))
        : ids.includes(locationId),
    // Says how to read the one above.
    includeSublocations: () => true,
  },
  settable: ['locationId', 'layout', 'brand', 'menu', 'footer'],
  mayChange: ({ locationId }, { me, data }) => mayChangeFor(me, [locationId], data),
  faultsIn,
  create(sent, call) {
    const homepage = {
      ...newRecord(),
      locationId: '',
      layout: { columns: [{ isPrimary: true }], widgets: [] },
      ...sent,
    }
    const errors = faultsIn(homepage, call)
    if (errors.locationId) throw new Refusal(400, { errors })
    return homepage
  },
})

/** Each location has one at most. */
function faultsIn({ id, locationId }: LocationHomepage, { data }: Call): Record<string, string> {
  const hasAnother = data.homepages.all().some((other) => other.id !== id && other.locationId === locationId)
  return hasAnother ? { locationId: `${data.locations.get(locationId).name} has a home page.` } : {}
}

const { 'POST /': add, 'PUT /:id': replace, 'PATCH /:id': change, 'DELETE /:id': remove } = homepages.operations

export const homepageOperations = unlessOlder({
  'GET /homepages': (call: Call) => homepages.page(call),
  'GET /homepages/me': (call: Call) => showNearest(call.me.homeNetworkId, call),
  'GET /homepages/:id/preview': (call: Call<'/:id'>) => showNearest(call.params.id, call),
  'POST /homepages': (call: Call) => answerWhole(add, call),
  'PUT /homepages/:id': (call: Call<'/:id'>) => answerWhole(replace, call),
  'PATCH /homepages/:id': (call: Call<'/:id'>) => {
    const before = find(call)
    return { result: change?.(withBody(call, inWholeParts(keepPictures(call.body<object>(), call), before))) }
  },
  'POST /homepages/:id/copy': (call: Call<'/:id'>) => {
    const { layout, brand, menu, footer } = find(call)
    const { locationId } = call.body<{ locationId: string }>()
    return answerWhole(add, {
      ...call,
      params: {},
      body: <Body>() => ({ locationId, layout, brand, menu, footer }) as Body,
    })
  },
  'GET /homepages/:id': (call: Call<'/:id'>) => show(find(call), call),
  'DELETE /homepages/:id': (call: Call<'/:id'>) => remove?.({ ...call, params: { id: find(call).id } }),
})

/** The new account's server is too old for home pages. */
function unlessOlder<Path extends string>(operations: Record<Path, Operation>): Record<Path, Operation> {
  const entries = Object.entries<Operation>(operations).map(([route, answer]): [string, Operation] => [
    route,
    (call) => {
      if (accountOf(call.me, call.data).hasOlderTheme) throw new Refusal(404)
      return answer(call)
    },
  ])
  return Object.fromEntries(entries) as Record<Path, Operation>
}

/** Each part of a page is written whole: what doesn't come along is gone. */
const inWholeParts = (sent: object, before: object): object =>
  Object.fromEntries(
    Object.entries(sent).map(([name, part]: [string, unknown]) => {
      const earlier: unknown = Reflect.get(before, name)
      if (!isRecord(part) || !isRecord(earlier)) return [name, part]
      return [name, { ...Object.fromEntries(Object.keys(earlier).map((field) => [field, undefined])), ...part }]
    }),
  )

const answerWhole = (operation: Operation | undefined, call: Call) => ({
  result: operation?.({ ...call, body: <Body>() => keepPictures(call.body<Body>(), call) }),
})

/** By its own id, or by that of its location. */
function find({ params: { id }, data }: Call<'/:id'>): LocationHomepage {
  return data.homepages.all().find(({ locationId }) => locationId === id) ?? data.homepages.get(id)
}

/** An empty record says that there is none. */
function showNearest(locationId: string, call: Call): ServerHomepage | Record<string, never> {
  const homepage = nearest(locationId, call)
  return homepage ? show(homepage, call) : {}
}

/** A location's own, or that of the next one above it. */
const nearest = (locationId: string, { data }: Call): LocationHomepage | undefined =>
  withLocationsAbove(locationId, data)
    .flatMap((id) => data.homepages.all().find((homepage) => homepage.locationId === id) ?? [])
    .at(0)

function show(homepage: LocationHomepage, call: Call): ServerHomepage {
  const { id, locationId, layout, brand, menu, footer } = homepage
  const { name, type } = call.data.locations.get(locationId)
  const reached = call.data.locations
    .all()
    .filter((location) => location.id !== locationId && nearest(location.id, call) === homepage)
  return {
    id,
    locationId,
    locationName: name,
    locationType: type,
    metadata: {
      columnCount: layout.columns.length,
      widgetCount: layout.widgets.length,
      sublocationCount: reached.length,
    },
    layout: showPictures(showFrames(layout, call), call),
    brand: brand && {
      ...brand,
      logo: { contentId: brand.logoContentId ?? brand.logo?.contentId },
      logoMobile: { contentId: brand.logoMobileContentId },
    },
    menu,
    footer,
  }
}
