/*
 * Turns what the server sends about outside calendars into the shapes the app works with. Missing
 * lists become empty ones, and sync types go through `withSyncType` into small letters. Each
 * method returns a new object and leaves the one it was given as it is.
 */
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

/** Calendars and systems for rooms elsewhere. */
export const providerMapper = {
  mapProvider(sent: ServerReservationProvider): ReservationProvider {
    const { mappings, rules, ...provider } = sent
    // The spread comes first so that the fields below replace the server's. An empty name gives
    // way to the id; with the type "a-b-c", `type` stays and `_type` is "abc".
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
}

/**
 * An absent or empty value gives no key, so spreading the result leaves the field as sent.
 */
const withSyncType = (syncType: string | undefined) => (syncType ? { syncType: syncType.toLowerCase() } : {})
