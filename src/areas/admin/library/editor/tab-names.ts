import type { ContentEditorOptions, EditedChannel } from '~/data/library/editing/content-editing'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'

export type TabName = 'upload' | 'edit' | 'article' | 'info' | 'schedule' | 'channels' | 'analytics' | 'preview'

interface Situation {
  isCreate: boolean
  isUpload: boolean
  isReadOnly: boolean
  /** Made of a post, which has an editor of its own. */
  isPost: boolean
  files: readonly File[]
  channel?: EditedChannel
  options: ContentEditorOptions
}

/** The tabs that make sense, in their order. The first one opens. */
export function findTabs({ isCreate, isUpload, isReadOnly, isPost, files, channel, options }: Situation): TabName[] {
  const mayPublish = permissionHelper.isChannelEditor()
  const isThere: Record<TabName, boolean> = {
    upload: isUpload,
    edit: !isUpload && !isReadOnly && !isPost,
    // Several files would all get the same text.
    article: !isReadOnly && files.length < 2,
    info: true,
    schedule: mayPublish && !isReadOnly && (isCreate ? !options.hideSchedule : channel !== undefined),
    channels: mayPublish && !isCreate && channel === undefined && !options.embed,
    // Figures are for those who may change it.
    analytics: !isCreate && !isReadOnly,
    preview: !isCreate,
  }
  return tabNames.filter((tab) => isThere[tab])
}

const tabNames: readonly TabName[] = [
  'upload',
  'edit',
  'article',
  'info',
  'schedule',
  'channels',
  'analytics',
  'preview',
]

export const labelOfTab = (tab: TabName): string => {
  const labels: Record<TabName, string> = {
    upload: t('LIBRARY.TABS.UPLOAD', 'Upload'),
    edit: t('COMMON.ACTIONS.EDIT', 'Edit'),
    article: t('LIBRARY.TABS.ARTICLE', 'Article'),
    info: t('LIBRARY.TABS.INFO', 'Info'),
    schedule: t('LIBRARY.TABS.SCHEDULE', 'Schedule'),
    channels: t('LIBRARY.TABS.CHANNELS', 'Channels'),
    analytics: t('LIBRARY.TABS.ANALYTICS', 'Analytics'),
    preview: t('LIBRARY.TABS.PREVIEW', 'Preview'),
  }
  return labels[tab]
}
