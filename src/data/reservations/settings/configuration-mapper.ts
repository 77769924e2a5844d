/*
 * Turns the booking settings a server sends into the ones the app reads, with defaults for some
 * that are missing.
 */
import type { ReservationConfiguration, ServerReservationConfiguration } from './reservation-configuration'

export const configurationMapper = {
  // The policy is taken out first, so a null one leaves no key behind. A false for all-day
  // bookings stays false, since `??` replaces just null and undefined.
  mapConfigurations: ({ retentionPolicy, ...sent }: ServerReservationConfiguration): ReservationConfiguration => ({
    ...sent,
    resourceReservationConfiguration: sent.resourceReservationConfiguration ?? {},
    isAllDayReservationsEnabled: sent.isAllDayReservationsEnabled ?? true,
    ...(retentionPolicy && { retentionPolicy: mapRetentionPolicy(retentionPolicy) }),
  }),
}

/** Some servers write numbers. */
const retentionActions: Readonly<Record<string, string>> = { 2: 'Delete', 3: 'Obfuscate' }

/**
 * Both 2 and "2" give "Delete", as object keys are strings; 1 isn't in the table and becomes "1".
 * An empty policy becomes "None" with 30 days.
 */
const mapRetentionPolicy = ({
  action = 'None',
  days = 30,
}: NonNullable<ServerReservationConfiguration['retentionPolicy']>) => ({
  action: retentionActions[action] ?? String(action),
  days,
})
