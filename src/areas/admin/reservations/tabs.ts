import { hasState } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'

/** The tabs of the reservations page that are there. */
export const findReservationTabs = () =>
  (
    [
      { state: 'reservations.reservations', label: t('RESERVATIONS.TABS.RESERVATIONS', 'Reservations') },
      { state: 'reservations.resources', label: t('RESERVATIONS.TABS.RESOURCES', 'Resources') },
      { state: 'reservations.analytics', label: t('RESERVATIONS.TABS.ANALYTICS', 'Analytics') },
      { state: 'reservations.settings', label: t('RESERVATIONS.TABS.SETTINGS', 'Settings') },
    ] as const
  ).filter(({ state }) => hasState(state))
