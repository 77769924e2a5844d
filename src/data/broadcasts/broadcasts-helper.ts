import { modalService } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import type { ActiveBroadcast } from './broadcast'

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Shows one broadcast of several; people can leaf through the rest. */
    broadcastNotificationModal: {
      resolve: { model: { broadcasts: readonly ActiveBroadcast[]; selectedId: string } }
      result: unknown
    }
  }
}

export const broadcastsHelper = {
  getTitle: ({ content }: ActiveBroadcast): string =>
    content?.title || t('EMPLOYEEAPP.BROADCASTS.LABELS.UNTITLED', 'Notice'),

  openBroadcast: (broadcasts: readonly ActiveBroadcast[], selectedId: string): Promise<unknown> =>
    modalService.ask({
      component: 'broadcastNotificationModal',
      size: 'broadcast-notification',
      resolve: { model: { broadcasts, selectedId } },
    }),
}
