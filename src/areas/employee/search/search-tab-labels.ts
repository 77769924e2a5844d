import { UniversalSearchEnums } from '~/platform/enums/universal-search-enums'
import { t } from '~/platform/texts/texts'

const { Types } = UniversalSearchEnums

export const allTab = 'All'
/** Of connected services, which have no section. */
export const documentsTab = 'Documents'

/** Nothing for a name that no tab has. */
export const translateTabs = (name: string): string | undefined => labels[name]?.()

const labels: Partial<Record<string, () => string>> = {
  [allTab]: () => t('EMPLOYEEAPP.EXPLORE.ALL', 'All'),
  [documentsTab]: () => t('COMMON.RESOURCES.DOCUMENTS', 'Documents'),
  [Types.Community]: () => t('COMMON.RESOURCES.COMMUNITIES', 'Communities'),
  [Types.Topic]: () => t('COMMON.RESOURCES.TOPICS', 'Topics'),
  [Types.QuickAction]: () => t('COMMON.RESOURCES.QUICK_ACTIONS', 'Quick actions'),
  [Types.Post]: () => t('COMMON.RESOURCES.POSTS', 'Posts'),
  [Types.Reservation]: () => t('COMMON.RESOURCES.RESERVATIONS', 'Reservations'),
  [Types.Place]: () => t('COMMON.RESOURCES.PLACES', 'Places'),
  [Types.Channel]: () => t('COMMON.RESOURCES.CHANNELS', 'Channels'),
  [Types.ChannelGroup]: () => t('COMMON.RESOURCES.GROUPS', 'Groups'),
  [Types.App]: () => t('COMMON.RESOURCES.APPS', 'Apps'),
  [Types.Visitor]: () => t('COMMON.RESOURCES.VISITORS', 'Visitors'),
  [Types.People]: () => t('COMMON.RESOURCES.PEOPLE', 'People'),
  [Types.Page]: () => t('COMMON.RESOURCES.PAGES', 'Pages'),
  [Types.Story]: () => t('COMMON.RESOURCES.STORIES', 'Stories'),
  [Types.Attachment]: () => t('COMMON.RESOURCES.ATTACHMENTS', 'Files'),
}
