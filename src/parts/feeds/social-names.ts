import type { TopicSettings } from '~/data/feeds/topic'
import { t } from '~/platform/texts/texts'

/** What people may do with posts, in the order in which it is settled. */
export const socialSettings = ['reaction', 'comment', 'share'] as const

/** The choice to follow what usually holds above. */
export const getAsAbove = (usual: string | undefined) => ({
  value: 'Undefined' as const,
  label: usual?.endsWith('Off')
    ? t('COMMON.LABELS.INHERIT_OFF', 'As above: off')
    : t('COMMON.LABELS.INHERIT_ON', 'As above: on'),
})

export const getSocialNames = (): Record<keyof TopicSettings, string> => ({
  reaction: t('PUBLISHING.EMPLOYEE_APP.REACTIONS', 'Reactions'),
  comment: t('PUBLISHING.EMPLOYEE_APP.COMMENTS', 'Comments'),
  share: t('PUBLISHING.EMPLOYEE_APP.SHARING', 'Sharing'),
})
