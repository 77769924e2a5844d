import { findContentTags } from '~/data/library/content-tags'
import { TagInput, type TagInputProps } from '~/kit/fields/tag-input'
import { textOfRow } from '~/kit/fields/suggestions'
import { t } from '~/platform/texts/texts'

interface Props extends Pick<TagInputProps<TagRow>, 'label' | 'hint' | 'disabled' | 'id' | 'aria-label'> {
  tags: readonly string[]
  onChange(tags: string[]): void
}

interface TagRow {
  id: string
  name: string
}

/** Tags for something that is written here. The library's own are suggested, and any other will do. */
export const BrowseContentTagsAutocomplete = ({ tags, onChange, ...field }: Props) => (
  <TagInput<TagRow>
    {...field}
    allowCustomValues
    placeholder={t('EMPLOYEEAPP.HOME.LABELS.QUICK_POST.TAGS_DESC', 'Words by which people find it')}
    tags={tags.map((name) => ({ id: name, name }))}
    onChange={(chosen) => onChange(chosen.map(textOfRow))}
    retrieveItemsAsync={async (keywords) =>
      (await findContentTags(keywords)).map((name): TagRow => ({ id: name, name }))
    }
  />
)
