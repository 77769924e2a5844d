import { modalService } from '~/platform/dialogs'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import type { ValueOf } from '~/platform/enums/value-of'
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

const isCritical = ({ priority }: ActiveBroadcast) => priority === BroadcastEnums.Priority.Critical

export const broadcastsHelper = {
  isCritical,

  /** Started again, it is something new. */
  getRun: ({ id, activatedAt }: ActiveBroadcast): string => `${id} ${activatedAt}`,

  isSentAs:
    (mode: ValueOf<typeof BroadcastEnums.DisplayMode>) =>
    ({ displayMode }: ActiveBroadcast): boolean =>
      displayMode === mode,

  /** Those of the first kind, then those of the second, then all others. */
  leadWith(broadcasts: readonly ActiveBroadcast[], ...kinds: ((one: ActiveBroadcast) => boolean)[]): ActiveBroadcast[] {
    const rankOf = (one: ActiveBroadcast) => kinds.findIndex((isOfKind) => isOfKind(one)) + 1 || kinds.length + 1
    return broadcasts.toSorted((one, other) => rankOf(one) - rankOf(other))
  },

  getTitle: ({ content }: ActiveBroadcast): string =>
    content?.title || t('EMPLOYEEAPP.BROADCASTS.LABELS.UNTITLED', 'Notice'),

  openBroadcast: (broadcasts: readonly ActiveBroadcast[], selectedId: string): Promise<unknown> =>
    modalService.ask({
      component: 'broadcastNotificationModal',
      size: 'broadcast-notification',
      resolve: { model: { broadcasts, selectedId } },
    }),
}
