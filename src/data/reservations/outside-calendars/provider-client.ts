import { ifFilled } from '~/platform/records'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { mapListPage, readPage, searchPage, type ListPage } from '~/platform/requests/list-page'
import { createOnce, deleteOnce, saveOnce } from '~/platform/requests/lost-answers'
import { sendHttpRequest, sendOnce } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { eventMapper } from '../bookings/event-mapper'
import type { ReservationEvent } from '../bookings/reservation'
import type { Resource, ServerResource } from '../places/resource'
import { resourceMapper } from '../places/resource-mapper'
import { providerMapper } from './provider-mapper'
import { isSavedIn } from './provider-saving'
import type {
  ReservationProvider,
  PassportProvider,
  ProviderBuilding,
  ProviderChanges,
  ProviderMapping,
  ProviderResource,
  ProviderRule,
  ServerReservationProvider,
} from './reservation-provider'

const { mapPassportProvider, mapProvider, mapProviderBuilding, mapProviderResource } = providerMapper
const { mapEvent } = eventMapper
const { mapResource } = resourceMapper

/** Calendars and systems for rooms elsewhere, and what comes from them. */
export const providerClient = {
  getPassportProviders: (criteria?: Criteria): Task<ListPage<PassportProvider>> =>
    readPage(address`${base()}/providers/passports`, criteria, mapPassportProvider),

  getProviders: (criteria?: Criteria): Task<ListPage<ReservationProvider>> =>
    readPage(address`${base()}/providers`, criteria, mapProvider),
  getProvider: (id: string): Task<ReservationProvider | null> =>
    sendHttpRequest<ServerReservationProvider>({ url: address`${base()}/providers/${id}` }).map(ifFilled(mapProvider)),
  /** Made once, even when its answer is lost and people try again. */
  createProvider: (provider: NewProvider): Task<ReservationProvider | null> => createOneProvider(provider),
  /**
   * Saving new buildings or floors twice would make them twice. `before` is the provider as it was read when people began,
   * for finding out whether a save without an answer has worked; give the same one at the next try.
   */
  updateProvider: (provider: ProviderUpdate, before?: ReservationProvider): Task<ReservationProvider | null> =>
    updateOnce({ provider, before }),
  deleteProvider: (id: string): Task<true> =>
    deleteOnce(sendOnce({ url: address`${base()}/providers/${id}`, method: 'DELETE' }), () =>
      providerClient.getProvider(id),
    ),
  resyncProvider: (id: string): Task<unknown> =>
    sendOnce({ url: address`${base()}/providers/${id}/resync`, method: 'POST' }),

  /** What would come and go if these were saved. */
  calculateProviderChanges: (
    providerId: string,
    mappings: ProviderMapping[],
    rules: ProviderRule[],
  ): Task<ProviderChanges> =>
    sendOnce({ url: address`${base()}/providers/${providerId}/delta`, method: 'POST', data: { mappings, rules } }),

  getProviderBuildings: (providerId: string, criteria?: Criteria): Task<ListPage<ProviderBuilding>> =>
    readPage(address`${base()}/providers/${providerId}/buildings`, criteria, mapProviderBuilding),
  getProviderResources: (providerId: string, criteria?: Criteria): Task<ListPage<ProviderResource>> =>
    readPage(address`${base()}/providers/${providerId}/resources`, criteria, mapProviderResource),
  /** The rooms that would come if these were saved. */
  getProviderResourcesByMappings: (
    providerId: string,
    mappings: ProviderMapping[],
    rules: ProviderRule[],
    { keywords, limit, start, currentPage, itemsPerPage = 100 }: Criteria = {},
  ): Task<ListPage<ProviderResource>> =>
    searchPage(
      address`${base()}/providers/${providerId}/resources/search`,
      {
        mappings,
        rules,
        keywords: keywords || undefined,
        limit: limit || 100,
        start: start || ((currentPage || 1) - 1) * itemsPerPage,
      },
      mapProviderResource,
    ),
  /** The room whose calendar has this address. */
  searchProviderResourceByEmail: (resourceEmail: string): Task<Resource | null> =>
    sendHttpRequest<ListPage<ServerResource>>({
      url: address`${base()}/providers/resources?ResourceEmailAddress=${resourceEmail}`,
    }).map((page) => mapListPage(page, mapResource).items[0] ?? null),

  getProviderEvents: (criteria?: Criteria): Task<ListPage<ReservationEvent>> =>
    readPage(address`${base()}/providers/events`, criteria, mapEvent),
}

type NewProvider = Pick<ReservationProvider, 'passportId' | 'syncType'>
type ProviderUpdate = Pick<ReservationProvider, 'id'> & Partial<ReservationProvider>

const createOneProvider = createOnce(
  (data: NewProvider) =>
    sendOnce<ServerReservationProvider>({ url: address`${base()}/providers`, method: 'POST', data }).map(
      ifFilled(mapProvider),
    ),
  async ({ passportId, syncType }, isNew) => {
    const { items } = await providerClient.getProviders({ start: 0, limit: 20, sortBy: '-createdat' })
    return items.find((one) => one.passportId === passportId && one.syncType === syncType && isNew(one))
  },
)

const updateOnce = saveOnce(
  ({ provider }: { provider: ProviderUpdate; before?: ReservationProvider }) =>
    sendOnce<ServerReservationProvider>({
      url: address`${base()}/providers/${provider.id}`,
      method: 'PATCH',
      data: provider,
    }).map(ifFilled(mapProvider)),
  async ({ provider, before }) => {
    const now = before && (await providerClient.getProvider(provider.id))
    return now && isSavedIn(now, provider, before) ? now : undefined
  },
)

const base = configurationService.getReservationUrl
