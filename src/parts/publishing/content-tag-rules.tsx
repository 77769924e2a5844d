import { findContentTags } from '~/data/library/content-tags'
import { keyOfRow } from '~/kit/fields/suggestions'
import { TagInput } from '~/kit/fields/tag-input'
import { t } from '~/platform/texts/texts'

export interface TagRules {
  allowedContentWithTags?: string[]
  excludedContentWithTags?: string[]
}

interface Props {
  rules: TagRules
  onChange(change: TagRules): void
  disabled?: boolean
}

/** Which contents go out by their tags. */
export const ContentTagRules = ({ rules, onChange, disabled }: Props) => (
  <>
    <TagsField
      label={t('PUBLISHING.RULES.ALLOWED', 'Only contents with one of these tags')}
      placeholder={t('PUBLISHING.RULES.ALL', 'All contents')}
      tags={rules.allowedContentWithTags}
      onChange={(allowedContentWithTags) => onChange({ allowedContentWithTags })}
      disabled={disabled}
    />
    <TagsField
      label={t('PUBLISHING.RULES.EXCLUDED', 'Never those with one of these')}
      placeholder={t('PUBLISHING.RULES.NONE', 'None is left out')}
      tags={rules.excludedContentWithTags}
      onChange={(excludedContentWithTags) => onChange({ excludedContentWithTags })}
      disabled={disabled}
    />
  </>
)

interface FieldProps {
  label: string
  placeholder: string
  tags: readonly string[] | undefined
  onChange(tags: string[]): void
  disabled: boolean | undefined
}

/** Tags that the library knows are kept in small letters, and others as people write them. */
const TagsField = ({ tags, onChange, ...field }: FieldProps) => (
  <TagInput<{ id: string; name: string }>
    {...field}
    allowCustomValues
    tags={(tags ?? []).filter(Boolean).map((tag) => ({ id: tag, name: tag }))}
    onChange={(chosen) => onChange(chosen.map(keyOfRow))}
    retrieveItemsAsync={async (keywords) =>
      (await findContentTags(keywords)).map((name) => ({ id: name.toLowerCase(), name }))
    }
  />
)
