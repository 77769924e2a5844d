import type { TopicSettings } from '~/data/feeds/topic'
import { t } from '~/platform/texts/texts'

/** What people may do with posts, in the order in which it is settled. */
export const socialSettings = ['reaction', 'comment', 'share'] as const

export const getSocialNames = (): Record<keyof TopicSettings, string> => ({
  reaction: t('PUBLISHING.EMPLOYEE_APP.REACTIONS', 'Reactions'),
  comment: t('PUBLISHING.EMPLOYEE_APP.COMMENTS', 'Comments'),
  share: t('PUBLISHING.EMPLOYEE_APP.SHARING', 'Sharing'),
})
