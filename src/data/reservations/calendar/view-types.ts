import { FeatureEnums } from '~/platform/enums/feature-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { UserPreferenceEnums } from '~/platform/enums/user-preference-enums'
import { featureService } from '~/platform/features/feature-service'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'
import type { CalendarViewType } from './calendar-days'
import type { CalendarSource } from './calendar-filters'

/** How people may look at a calendar, in the order in which it offers that. A phone has no room for a month. */
export function listViewTypes(source: CalendarSource, isWide: boolean): CalendarViewType[] {
  const hasList =
    source !== ReservationEnums.CalendarSource.Manager ||
    featureService.getFeature(FeatureEnums.Feature.ModuleReservationsManagerListView) === true
  return ['day', 'week', ...(hasList ? (['list'] as const) : []), ...(isWide ? (['month'] as const) : [])]
}

/** How somebody looked at it last. A phone shows a month as a week, and leaves the month remembered. */
export function readViewType(source: CalendarSource, isWide: boolean): CalendarViewType {
  const saved = userPreferencesService.getPreference(keyOf(source))
  if (saved === 'month' && !isWide) return 'week'
  return listViewTypes(source, isWide).find((viewType) => viewType === saved) ?? 'day'
}

export const saveViewType = (source: CalendarSource, viewType: CalendarViewType): void =>
  userPreferencesService.setPreference(keyOf(source), viewType)

const keyOf = (source: CalendarSource) =>
  source === ReservationEnums.CalendarSource.Manager
    ? UserPreferenceEnums.Reservations.TeamViewType
    : UserPreferenceEnums.Concierge.ViewType
