import { GlobalSearchType } from '~/platform/enums/global-search-enums'
import { t } from '~/platform/texts/texts'

const labels: Record<GlobalSearchType, () => string> = {
  [GlobalSearchType.app]: () => t('COMMON.RESOURCES.APP', 'App'),
  [GlobalSearchType.attachment]: () => t('COMMON.RESOURCES.ATTACHMENT', 'File'),
  [GlobalSearchType.channel]: () => t('COMMON.RESOURCES.CHANNEL', 'Channel'),
  [GlobalSearchType.channelGroup]: () => t('COMMON.RESOURCES.CHANNEL_GROUP', 'Channel group'),
  [GlobalSearchType.eventPost]: () => t('COMMON.RESOURCES.EVENT', 'Event'),
  [GlobalSearchType.video]: () => t('COMMON.RESOURCES.VIDEO', 'Video'),
  [GlobalSearchType.page]: () => t('COMMON.RESOURCES.PAGE', 'Page'),
  [GlobalSearchType.story]: () => t('COMMON.RESOURCES.STORY', 'Story'),
  [GlobalSearchType.post]: () => t('COMMON.RESOURCES.POST', 'Post'),
  [GlobalSearchType.place]: () => t('COMMON.RESOURCES.PLACE', 'Place'),
  [GlobalSearchType.praise]: () => t('COMMON.RESOURCES.PRAISE', 'Praise'),
  [GlobalSearchType.poll]: () => t('COMMON.RESOURCES.POLL', 'Poll'),
  [GlobalSearchType.question]: () => t('COMMON.RESOURCES.QUESTION', 'Question'),
  [GlobalSearchType.topic]: () => t('COMMON.RESOURCES.TOPIC', 'Topic'),
  [GlobalSearchType.visitor]: () => t('COMMON.RESOURCES.VISITOR', 'Visitor'),
  [GlobalSearchType.community]: () => t('COMMON.RESOURCES.COMMUNITY', 'Community'),
  [GlobalSearchType.user]: () => t('COMMON.RESOURCES.PERSON', 'Person'),
  [GlobalSearchType.reservation]: () => t('COMMON.RESOURCES.RESERVATION', 'Reservation'),
  [GlobalSearchType.sharePointDocument]: () => t('COMMON.RESOURCES.SHAREPOINT_DOCUMENT', 'SharePoint document'),
}

/** What people call one of a kind. */
export const labelOfType = (type: GlobalSearchType): string => labels[type]()
