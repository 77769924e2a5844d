import { permissionHelper } from '~/platform/permissions/permission-helper'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'

/** Whoever administers the location where they work at the moment. */
export const mayLookAfterReservations = (): boolean =>
  permissionHelper.isNetworkAdmin(sessionService.getUserSession().currentNetworkId)

/** The tabs of the reservations page, for those who may see them. */
export const findReservationTabs = () =>
  (
    [
      { state: 'reservations.reservations', label: t('RESERVATIONS.TABS.RESERVATIONS', 'Reservations') },
      { state: 'reservations.resources', label: t('RESERVATIONS.TABS.RESOURCES', 'Resources') },
      { state: 'reservations.analytics', label: t('RESERVATIONS.TABS.ANALYTICS', 'Analytics') },
      { state: 'reservations.settings', label: t('RESERVATIONS.TABS.SETTINGS', 'Settings') },
    ] as const
  ).filter(mayLookAfterReservations)
