import type { CardTemplateType } from '~/data/library/content'
import { libraryService } from '~/data/library/library-service'
import type { ListChoice, ListFilter } from '~/kit/lists/bar/list-bar'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { findAllowedCardTypes } from './beginnings'

export interface TemplateFilters {
  /** What the row of types offers. */
  types: ListChoice[]
  /** The one that is chosen first. */
  firstType: string
  recentIds: string[]
  /** For the bar above the templates. */
  filters: ListFilter[]
}

/** Never rejects: what didn't come isn't offered. */
export async function readTemplateFilters(): Promise<TemplateFilters> {
  const [recentIds, categories, contentCategories, cardTypes] = await Promise.all([
    readRecentIds(),
    orNothing(libraryService.getCardTemplateCategories({ maxResults: 300 })),
    orNothing(libraryService.getContentCategories({ maxResults: 300 })),
    orNothing(libraryService.getCardTemplateTypes({ maxResults: 100 })),
  ])
  const allowed = findAllowedCardTypes()
  const isAllowed = ({ key }: CardTemplateType) => allowed?.includes(key) ?? true
  const messaging = categories.find(({ value }) => value.toLowerCase() === 'messaging')
  const legacy = { value: 'legacy', label: t('LIBRARY.TEMPLATES.LEGACY', 'Legacy') }
  return {
    recentIds,
    firstType: recentIds.length > 0 ? 'recent' : (messaging?.value ?? 'all'),
    types: [
      { value: 'all', label: t('LIBRARY.TEMPLATES.ALL', 'All Templates') },
      ...(recentIds.length > 0 ? [{ value: 'recent', label: t('LIBRARY.TEMPLATES.RECENT', 'Recently Used') }] : []),
      ...categories.map(({ value }) => ({ value, label: value })),
      legacy,
    ],
    filters: [
      {
        name: 'categoryids',
        label: t('LIBRARY.TEMPLATES.CATEGORY', 'Category'),
        items: [
          { value: 'all', label: t('LIBRARY.TEMPLATES.ALL_CATEGORIES', 'All Content Categories') },
          ...contentCategories.map(({ id, name }) => choice(id, name)),
        ],
      },
      {
        name: 'cardtemplatetypeid',
        items: [
          { value: 'all', label: t('LIBRARY.TEMPLATES.ALL_TYPES', 'All Types') },
          ...[...cardTypes.filter(isAllowed).map(({ id, name }) => choice(id, name)), legacy].toSorted((one, other) =>
            one.label.localeCompare(other.label, undefined, { sensitivity: 'base' }),
          ),
        ],
      },
    ],
  }
}

/** The tags of the templates among which people choose. */
export async function readTemplateTags(type: string, categoryId: string | undefined): Promise<string[]> {
  const filters = {
    categoryids: categoryId,
    categories: ['all', 'recent'].includes(type) ? undefined : type,
  }
  const tags = await libraryService.getCardTemplateTags(criteriaHelper.withFilters({ maxResults: 100 }, filters))
  return tags.items.map(({ value }) => value)
}

/** Names come from people, and menus know a little markup. */
const choice = (value: string, name: string) => ({ value, label: escapeHtml(name), buttonText: name })

/** From what the person's latest cards were made, each template once. */
async function readRecentIds(): Promise<string[]> {
  const criteria = { limit: 20, sortBy: '-updated', filters: [{ key: 'type', value: RAZEnums.ContentType.Card }] }
  const cards = await orNothing(libraryService.getContents(criteria))
  return [...new Set(cards.flatMap(({ templateId }) => templateId || []))]
}

async function orNothing<Item>(reading: Promise<ListPage<Item>>): Promise<Item[]> {
  try {
    return (await reading).items
  } catch (failure) {
    console.error('A list of templates goes without some of its filters', failure)
    return []
  }
}
