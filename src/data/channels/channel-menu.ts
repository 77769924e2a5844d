import { t } from '~/platform/texts/texts'

export type ChannelAction = 'copy' | 'edit' | 'delete' | 'export' | 'profile'

/** One thing that can be done with channels or groups, as every menu takes it. */
export interface ChannelMenuEntry {
  value: ChannelAction
  label: string
  icon: string
  isNegative?: boolean
}

/** Those actions that are offered, in their usual order. Null without any. */
export function makeMenu(
  isOffered: Partial<Record<ChannelAction, boolean>>,
  { isSubscribed = false } = {},
): ChannelMenuEntry[] | null {
  const entries: ChannelMenuEntry[] = [
    { value: 'edit', label: t('COMMON.ACTIONS.EDIT', 'Edit'), icon: 'icon-edit' },
    { value: 'profile', label: t('CHANNELS.ACTIONS.ABOUT_GROUP', 'About this group'), icon: 'icon-info' },
    { value: 'copy', label: t('COMMON.ACTIONS.COPY', 'Copy'), icon: 'icon-copy' },
    { value: 'export', label: t('COMMON.ACTIONS.EXPORT', 'Export'), icon: 'icon-download' },
    {
      value: 'delete',
      label: isSubscribed ? t('CHANNELS.ACTIONS.UNSUBSCRIBE', 'Unsubscribe') : t('COMMON.ACTIONS.DELETE', 'Delete'),
      icon: 'icon-trash',
      isNegative: true,
    },
  ]
  const offered = entries.filter(({ value }) => isOffered[value])
  return offered.length > 0 ? offered : null
}
