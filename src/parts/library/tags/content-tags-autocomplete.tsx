import { libraryService } from '~/data/library/library-service'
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
    retrieveItemsAsync={findTags}
  />
)

async function findTags(keywords: string): Promise<TagRow[]> {
  try {
    const { items } = await libraryService.getAllContentTags(undefined, undefined, { limit: 20, keywords })
    return items.map(({ value }) => ({ id: value, name: value }))
  } catch (failure) {
    // People can still write their own.
    console.error('The tags of the library did not load', failure)
    return []
  }
}
