/*
 * Shapes the server's records about filters, permissions, providers, notifications and delegates
 * into those that the console works with. Most methods copy the record, fill missing lists with
 * empty ones and lift or add a few fields. Persons are the exception: they are rebuilt from four
 * fields, and mapDelegatees does this for delegates, their delegatees and delegators alike.
 */
import { mapPermissionTargets } from '~/data/users/permission-target'
import { DTOType } from '~/platform/enums/dto-type'
import type {
  ReservationProvider,
  PassportProvider,
  ProviderBuilding,
  ProviderResource,
  ServerReservationProvider,
  ServerProviderBuilding,
  ServerProviderResource,
} from './reservation-provider'
import type {
  Delegate,
  Delegatee,
  DelegatorUser,
  ServerDelegate,
  ServerDelegatee,
  ServerDelegatorUser,
} from './delegate'
import type {
  NetworkNotificationConfiguration,
  ServerNetworkNotificationConfiguration,
} from './notification-configuration'
import type { SavedCalendarFilter, ServerSavedCalendarFilter } from './saved-filter'
import type { ConciergeLocation, ServerUserPermission, UserPermission } from './user-permission'

/** What administrators, concierges and managers set up. */
export const administrationMapper = {
  mapConciergeFilter: mapFilter,
  mapManagerFilter: mapFilter,

  mapUserPermissions: ({ permissions, targets, ...sent }: ServerUserPermission): UserPermission => ({
    ...sent,
    _dtoType: DTOType.Reservation.UserPermissions,
    permissions: [...(permissions ?? [])],
    targets: mapPermissionTargets(targets),
  }),
  mapConciergeLocation: (sent: ConciergeLocation): ConciergeLocation => ({ ...sent }),

  // An empty name gives way to the id too, because of the `||`. `_type` stands beside the
  // untouched `type` without its hyphens, so "a-b-c" gives "abc"; without a type there is no
  // `_type`.
  mapProvider(sent: ServerReservationProvider): ReservationProvider {
    const { mappings, rules, ...provider } = sent
    return {
      ...provider,
      _dtoType: DTOType.Reservation.Provider,
      name: provider.name || provider.id,
      ...(provider.type && { _type: provider.type.replaceAll('-', '') }),
      ...withSyncType(provider.syncType),
      mappings: mappings ?? [],
      rules: (rules ?? []).map((rule) => ({ ...rule, filters: rule.filters ?? [] })),
    }
  },
  mapProviderBuilding: (sent: ServerProviderBuilding): ProviderBuilding => ({ ...sent, floors: sent.floors ?? [] }),
  mapProviderResource: (sent: ServerProviderResource): ProviderResource => ({
    ...sent,
    providerFacilities: sent.providerFacilities ?? [],
  }),
  mapPassportProvider: (sent: PassportProvider): PassportProvider => ({ ...sent, ...withSyncType(sent.syncType) }),

  // The template's fields move up into the record itself, and win where both have one of the same
  // name. A missing template spreads to nothing.
  mapNetworkNotificationConfiguration: ({
    notificationTemplate,
    ...sent
  }: ServerNetworkNotificationConfiguration): NetworkNotificationConfiguration => ({
    ...sent,
    ...notificationTemplate,
  }),

  // The outer person goes through mapDelegatees as well, so other fields that the server sends are
  // dropped.
  mapDelegate: ({ delegatees, ...sent }: ServerDelegate): Delegate => ({
    ...mapDelegatees(sent),
    delegatees: (delegatees ?? []).map(mapDelegatees),
  }),
  mapDelegatees,
  // mapDelegatees doesn't pass on `isDelegator`, so it is added again afterwards.
  mapDelegatorUser: (sent: ServerDelegatorUser): DelegatorUser => ({
    ...mapDelegatees(sent),
    isDelegator: sent.isDelegator,
  }),
}

/**
 * A function declaration, because the object above reads it while it is being built; a const down
 * here wouldn't be ready.
 */
function mapFilter({ queries, ...sent }: ServerSavedCalendarFilter): SavedCalendarFilter {
  return { ...sent, queries: (queries ?? []).map((query) => ({ ...query })) }
}

/** One person, in spite of its name. */
function mapDelegatees({ id, name, email, avatar }: ServerDelegatee): Delegatee {
  return { id, name, email, avatar: avatar ? { url: avatar.url } : null }
}

/**
 * Made to be spread after the record: "OneWay" replaces it with "oneway", while a missing or empty
 * value adds no key and leaves the record as it was.
 */
const withSyncType = (syncType: string | undefined) => (syncType ? { syncType: syncType.toLowerCase() } : {})
