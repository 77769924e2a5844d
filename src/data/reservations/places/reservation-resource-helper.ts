import { t } from '~/platform/texts/texts'
import type { Task } from '~/platform/requests/task'
import type { Resource } from './resource'
import { resourceAdministrationClient, type ResourceLink } from './resource-administration-client'

/** What can be done with a place in a list. */
export type PlaceAction = 'edit' | 'qrcode' | 'delete'

/** What screens that look after places share. */
export const reservationResourceHelper = {
  /** What the code of a place leads to. Asking for it changes nothing. */
  getQRCodeLink: (resourceId: string): Task<ResourceLink> =>
    reservationResourceHelper.getQRCodeLinksBatch([resourceId]).map(([link]) => {
      if (!link) throw new Error('This place has no link.')
      return link
    }),
  getQRCodeLinksBatch: (resourceIds: readonly string[]): Task<ResourceLink[]> =>
    resourceAdministrationClient.createResourceQRCodeLinks(resourceIds),

  /** The menu of a row. Its list adds the icons. */
  getTableContextMenu: (place: Resource): { value: PlaceAction; label: string; isNegative?: boolean }[] => [
    { value: 'edit', label: t('COMMON.ACTIONS.EDIT', 'Edit') },
    ...(place.currentQRCodeSettings === 'Disabled'
      ? []
      : [{ value: 'qrcode' as const, label: t('RESERVATIONS.ACTIONS.PRINT_CODE', 'Print QR code') }]),
    ...(reservationResourceHelper.canDelete(place)
      ? [{ value: 'delete' as const, label: t('COMMON.ACTIONS.DELETE', 'Delete'), isNegative: true }]
      : []),
  ],

  /** Buildings, floors and zones go with their maps, and what a provider brings comes back. */
  canDelete: ({ type, provider, providerCalendar }: Resource): boolean =>
    ['Room', 'Space', 'POI'].includes(type) && (!provider?.id || Boolean(providerCalendar?.calendarId)),
}
