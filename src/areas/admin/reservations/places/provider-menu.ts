import { Calendar, CalendarSync, Copy, KeyRound, RefreshCw, SlidersHorizontal, Waypoints } from 'lucide-react'
import type { ReservationProvider } from '~/data/reservations/outside-calendars/reservation-provider'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import type { TreeEntry } from '~/parts/locations/arrange-networks'
import { deleteAction } from '~/parts/records/usual-actions'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { featureService } from '~/platform/features/feature-service'
import { t } from '~/platform/texts/texts'

/** As the sidebar shows it. */
export function toProviderEntry(provider: ReservationProvider): TreeEntry {
  const { id, name } = provider
  return { id, name, icon: isCalendarOnly(provider) ? Calendar : CalendarSync, hint: describeProvider(provider) }
}

/** Where calendars of both kinds can be linked, it says which this is. */
function describeProvider(provider: ReservationProvider): string | undefined {
  if (isInactive(provider)) return t('RESERVATIONS.PROVIDERS.INACTIVE', 'Switched off')
  if (!hasBothKinds()) return undefined
  return isCalendarOnly(provider)
    ? t('RESERVATIONS.PROVIDERS.CALENDAR_ONLY', 'Calendar Events Only')
    : t('RESERVATIONS.PROVIDERS.SYNC_ALL', 'Sync Resources & Calendar Events')
}

const isCalendarOnly = ({ syncType }: ReservationProvider) => syncType === ReservationEnums.SyncType.Calendar
const isInactive = ({ status }: ReservationProvider) => status === 'Inactive'

/** What can be done with it. One that is switched off can only be linked anew, or go. */
export function getProviderMenu(provider: ReservationProvider): MenuEntry[] {
  const change = { value: 'change', label: t('RESERVATIONS.PROVIDERS.CHANGE', 'Change passport'), icon: KeyRound }
  if (isInactive(provider)) return [change, deleteAction()]
  return [
    change,
    { value: 'manage', label: t('RESERVATIONS.PROVIDERS.MANAGE', 'Set up'), icon: SlidersHorizontal },
    { value: 'passport', label: t('RESERVATIONS.PROVIDERS.PASSPORTS', 'Go to passports'), icon: Waypoints },
    { value: 'resync', label: t('RESERVATIONS.PROVIDERS.RESYNC', 'Synchronize now'), icon: RefreshCw },
    ...(hasBothKinds()
      ? [{ value: 'copyid', label: t('RESERVATIONS.PROVIDERS.COPY_ID', 'Copy Provider ID'), icon: Copy }]
      : []),
    deleteAction(),
  ]
}

const hasBothKinds = () => featureService.isFeatureOn(PlatformEnums.Features.ReservationHybridCalendar)
