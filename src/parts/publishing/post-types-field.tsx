import { CheckboxGroup } from '~/kit/fields/checkbox'
import { t } from '~/platform/texts/texts'
import type { ChatSource } from './dialogs'

interface Props {
  spaceType: NonNullable<ChatSource['spaceType']>
  value: readonly string[] | undefined
  onChange(value: string[]): void
  disabled?: boolean
}

/** Which kinds of posts go out from a topic or a community. */
export const PostTypesField = ({ spaceType, value = [], ...field }: Props) => (
  <CheckboxGroup
    {...field}
    label={t('EMPLOYEEAPP.EMAIL_NOTIFICATIONS.LABELS.POST_TYPES', 'Only these kinds of posts')}
    hint={t('EMPLOYEEAPP.EMAIL_NOTIFICATIONS.LABELS.ALL_POST_TYPES', 'All of them, unless you choose some.')}
    options={spaceType === 'Topic' ? getPostTypes().filter((type) => type.value === 'page') : getPostTypes()}
    value={value}
  />
)

const getPostTypes = () => [
  { value: 'userpost', label: t('COMMON.RESOURCES.POSTS', 'Posts') },
  { value: 'event', label: t('COMMON.RESOURCES.EVENTS', 'Events') },
  { value: 'poll', label: t('COMMON.RESOURCES.POLLS', 'Polls') },
  { value: 'praise', label: t('COMMON.RESOURCES.PRAISES', 'Praise') },
  { value: 'story', label: t('COMMON.RESOURCES.STORIES', 'Stories') },
  { value: 'page', label: t('COMMON.RESOURCES.PAGES', 'Pages') },
]
