import { isDeepEqual } from '~/platform/equality'
import type { ProviderMapping, ReservationProvider } from './reservation-provider'

/**
 * Whether a provider as it is `now` has what somebody wanted to save. `before` is how it was when they began: what was to be
 * made new has been made since then, and the provider names it.
 */
export function isSavedIn(
  now: ReservationProvider,
  { mappings = now.mappings, ...wanted }: Partial<ReservationProvider>,
  before: ReservationProvider,
): boolean {
  const isStored = (mapping: ProviderMapping) => {
    const stored = findSame(now, mapping)
    if (!stored) return false
    if ((['targetId', 'targetType', 'targetOption'] as const).every((field) => stored[field] === mapping[field]))
      return true
    const isMade = stored.targetId !== findSame(before, mapping)?.targetId && stored.targetId !== mapping.targetId
    return mapping.targetOption === 'CreateNewTarget' && isMade
  }
  const fields = ['rules', 'isEventSynced', 'eventSyncDurationInMinutes'] as const
  return (
    mappings.length === now.mappings.length &&
    mappings.every(isStored) &&
    fields.every((field) => wanted[field] === undefined || isDeepEqual(wanted[field], now[field]))
  )
}

const findSame = ({ mappings }: ReservationProvider, { providerResourceId, providerResourceType }: ProviderMapping) =>
  mappings.find(
    (one) => one.providerResourceId === providerResourceId && one.providerResourceType === providerResourceType,
  )
