import { isPoiResourceReservable } from '~/platform/session/platform-version'
import { t } from '~/platform/texts/texts'

/** The kinds of places that people can choose from. */
export const resourceTypeItemHelper = {
  getTypeItems: (): { value: string; label: string }[] => [
    { value: 'all', label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.ALL_WORKSPACE_TYPES', 'All types') },
    { value: 'room', label: t('EMPLOYEEAPP.RESERVATIONS.RESOURCES.ROOMS', 'Rooms') },
    { value: 'space', label: t('EMPLOYEEAPP.RESERVATIONS.RESOURCES.SPACES', 'Spaces') },
    ...(isPoiResourceReservable()
      ? [{ value: 'poi', label: t('EMPLOYEEAPP.RESERVATIONS.RESOURCES.POIS', 'Points of interest') }]
      : []),
  ],
}
