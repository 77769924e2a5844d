import { CheckboxGroup } from '~/kit/fields/checkbox'
import { t } from '~/platform/texts/texts'
import { ContentTagRules, type TagRules } from './content-tag-rules'
import type { ChatSource } from './dialogs'

interface Rules extends TagRules {
  types: readonly string[] | undefined
}

interface Props {
  spaceType: NonNullable<ChatSource['spaceType']>
  rules: Rules
  onChange(change: TagRules & { types?: string[] }): void
  disabled?: boolean
}

/** Which posts of a topic or a community go out: by their kind, and by their tags. */
export const ContentRulesEditor = ({ spaceType, rules, onChange, disabled }: Props) => (
  <>
    <CheckboxGroup
      label={t('EMPLOYEEAPP.EMAIL_NOTIFICATIONS.LABELS.POST_TYPES', 'Only these kinds of posts')}
      hint={t('EMPLOYEEAPP.EMAIL_NOTIFICATIONS.LABELS.ALL_POST_TYPES', 'All of them, unless you choose some.')}
      options={spaceType === 'Topic' ? getPostTypes().filter((type) => type.value === 'page') : getPostTypes()}
      value={rules.types ?? []}
      onChange={(types) => onChange({ types })}
      disabled={disabled}
    />
    <ContentTagRules rules={rules} onChange={onChange} disabled={disabled} />
  </>
)

const getPostTypes = () => [
  { value: 'userpost', label: t('COMMON.RESOURCES.POSTS', 'Posts') },
  { value: 'event', label: t('COMMON.RESOURCES.EVENTS', 'Events') },
  { value: 'poll', label: t('COMMON.RESOURCES.POLLS', 'Polls') },
  { value: 'praise', label: t('COMMON.RESOURCES.PRAISES', 'Praise') },
  { value: 'story', label: t('COMMON.RESOURCES.STORIES', 'Stories') },
  { value: 'page', label: t('COMMON.RESOURCES.PAGES', 'Pages') },
]
