import { appLinksApiService } from '~/data/app-links/app-links-api-service'
import { ComboBox } from '~/kit/fields/combo-box'
import type { RowRange, SuggestionRow } from '~/kit/fields/suggestions'
import { soft } from '~/kit/styles/text.css'
import { t } from '~/platform/texts/texts'
import { mayChangeForEverybody } from '../reach/reach'

interface Category {
  /** A new one has none. */
  id?: string
  name: string
}

interface Props {
  category: Category | null
  /** With many, people look through the list of categories before they make another one. */
  categoryCount: number | undefined
  onChange(category: Category | null): void
}

const mostForNew = 100

export function AppCategoryField({ category, categoryCount, onChange }: Props) {
  const hasMany = categoryCount !== undefined && categoryCount >= mostForNew
  async function find(keywords: string, { start, limit }: RowRange): Promise<{ items: CategoryRow[]; size: number }> {
    const { items, size } = await appLinksApiService.getCategories({ keywords, start, limit, sortBy: 'name' })
    const name = keywords.trim()
    if (items.length > 0 || start > 0 || !name || hasMany || categoryCount === undefined) return { items, size }
    return { items: [{ value: name, name, isNew: true }], size: 1 }
  }
  return (
    <ComboBox<CategoryRow>
      label={t('APPCONFIG.APP_LINKS.CATEGORY', 'Category')}
      hint={
        hasMany && mayChangeForEverybody()
          ? t('APPCONFIG.APP_LINKS.MANY_CATEGORIES', 'There are many already. New ones are made in their own list.')
          : undefined
      }
      allowEmptyValue
      value={category}
      onChange={(chosen) => onChange(chosen && { id: chosen.id, name: chosen.name ?? chosen.value ?? '' })}
      retrieveItemsAsync={find}
      renderItem={({ name, isNew }) => (
        <span>
          <bdi>{name}</bdi>{' '}
          {isNew && <span className={soft}>{t('APPCONFIG.APP_LINKS.NEW_CATEGORY', 'Create new category')}</span>}
        </span>
      )}
    />
  )
}

interface CategoryRow extends SuggestionRow {
  isNew?: boolean
}
