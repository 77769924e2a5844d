import type { CardTemplate } from '~/data/library/content'
import { knownContentTypes } from '~/data/library/content-types'
import { libraryService } from '~/data/library/library-service'
import type { GridRecord } from '~/kit/lists/grid/grid-options'
import type { ListAnswer, ListCriteria } from '~/kit/lists/store/list-record'
import type { StandIn } from '~/kit/media/thumbnail'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { findListedValues } from '~/platform/features/listed-values'
import { criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'

/** What a new content can begin with: people's own files, an older kind of content, or a template for a card. */
export type Beginning = { _type: 'upload'; id: 'upload' } | { _type: 'legacy'; id: string } | CardTemplate

export interface BeginningCard extends GridRecord {
  id: string
  name: string
  /** What it is, below the name. */
  note?: string
  picture?: string
  /** Whose sign stands there without a picture. */
  kind: StandIn
  beginning: Beginning
}

export interface TemplateOptions {
  /** Type keys such as "card", "web" or "richtext". All when missing or empty. */
  contentTypes?: readonly string[]
}

/** Whether cards can be made at all where only some types of content fit. */
export const supportsCards = ({ contentTypes = [] }: TemplateOptions): boolean =>
  contentTypes.length === 0 || contentTypes.includes('card')

/** Whether there is a file that fits. */
const supportsUpload = ({ contentTypes = [] }: TemplateOptions): boolean =>
  contentTypes.length === 0 || contentTypes.some((type) => Object.hasOwn(knownContentTypes, type))

const upload = (): BeginningCard => ({
  id: 'upload',
  name: t('LIBRARY.TEMPLATES.UPLOAD', 'Your own files'),
  note: t('LIBRARY.TEMPLATES.UPLOAD_NOTE', 'Pictures, videos, documents'),
  kind: 'image',
  beginning: { _type: 'upload', id: 'upload' },
})

/** The kinds that were there before cards, by the word under which openers ask for them. */
const olderKinds = (): Record<string, BeginningCard> => ({
  dynamic: older(
    'dynamic',
    'app',
    t('LIBRARY.TEMPLATES.DYNAMIC', 'Dynamic media'),
    t('LIBRARY.TEMPLATES.DYNAMIC_NOTE', 'Fetched anew from its address'),
  ),
  external: older(
    'external',
    'connector',
    t('LIBRARY.TEMPLATES.EXTERNAL', 'External content'),
    t('LIBRARY.TEMPLATES.EXTERNAL_NOTE', 'From another system'),
  ),
  richtext: older(
    'html text',
    'document',
    t('LIBRARY.TEMPLATES.TEXT', 'Rich text'),
    t('LIBRARY.TEMPLATES.TEXT_NOTE', 'Written here'),
  ),
  web: older('web', 'page', t('LIBRARY.TEMPLATES.WEB', 'Web page'), t('LIBRARY.TEMPLATES.WEB_NOTE', 'Shown as it is')),
})

const older = (id: string, kind: StandIn, name: string, note: string): BeginningCard => ({
  id,
  name,
  note,
  kind,
  beginning: { _type: 'legacy', id },
})

/** In the order in which the opener names them. None of them has tags. */
export function getLegacyItems(
  { contentTypes = [] }: TemplateOptions,
  keywords: string,
  tags: readonly string[],
): BeginningCard[] {
  if (tags.length > 0) return []
  const kinds = olderKinds()
  const wanted = contentTypes.length > 0 ? contentTypes : Object.keys(kinds)
  return wanted.flatMap((type) => (Object.hasOwn(kinds, type) ? [kinds[type]!] : [])).filter(isCalled(keywords))
}

const isCalled = (keywords: string) => {
  const text = keywords.trim().toLowerCase()
  return ({ name }: { name: string }) => name.toLowerCase().includes(text)
}

/** What people have narrowed the templates to, besides by keywords. */
export interface TemplateChoice {
  /** "all", "recent", "legacy", or a category of the server's. */
  type: string
  tags: readonly string[]
  /** Of the templates that the person's latest cards were made from, the newest first. */
  recentIds: readonly string[]
}

/** A page of what people can begin with. Only templates are counted and read by the page; the others go with them. */
export async function findBeginnings(
  options: TemplateOptions,
  { type, tags, recentIds }: TemplateChoice,
  criteria: ListCriteria,
): Promise<ListAnswer<BeginningCard>> {
  const keywords = criteria.keywords ?? ''
  const cardType = criteriaHelper.getFilterValue(criteria, 'cardtemplatetypeid')
  const isWhole = type === 'all' && (cardType === null || cardType === 'legacy')
  const isNarrowed = (criteria.filters ?? []).some(({ key }) => key === 'categoryids')
  const legacy = (isWhole || type === 'legacy') && !isNarrowed ? getLegacyItems(options, keywords, tags) : []
  if (type === 'legacy' || cardType === 'legacy') return { items: legacy, totalItems: legacy.length }

  const files = isWhole && !isNarrowed && tags.length === 0 && supportsUpload(options) ? [upload()] : []
  const before = files.filter(isCalled(keywords))
  if (!supportsCards(options)) {
    const items = [...before, ...legacy]
    return { items, totalItems: items.length }
  }
  if (type === 'recent') {
    const items = (await readRecent(recentIds)).filter(fits(criteria, tags)).map(cardOf)
    return { items, totalItems: items.length }
  }

  const { start = 0, limit = Infinity } = criteria
  const { items, size = items.length } = await libraryService.getCardTemplates(
    criteriaHelper.withFilters(criteria, {
      cardtemplatetypekeys: findAllowedCardTypes()?.join(','),
      categories: type === 'all' ? undefined : type,
      tags: tags.length > 0 ? tags.join(',') : undefined,
    }),
  )
  const isLast = start + limit >= size && (items.length > 0 || start === 0)
  return {
    items: [...(start === 0 ? before : []), ...items.map(cardOf), ...(isLast ? legacy : [])],
    totalItems: size + before.length + legacy.length,
  }
}

/** The keys of those that the account may use; nothing when it may use all. */
export const findAllowedCardTypes = () => findListedValues(FeatureEnums.Feature.LibraryContentCardTypes)

/** Whoever made a template may have taken it away since. */
async function readRecent(ids: readonly string[]): Promise<CardTemplate[]> {
  const answers = await Promise.allSettled(ids.map((id) => libraryService.getCardTemplate(id)))
  return answers.flatMap((answer) => (answer.status === 'fulfilled' ? [answer.value] : []))
}

/** The same choice as the server makes of its lists. */
const fits = (criteria: ListCriteria, tags: readonly string[]) => (template: CardTemplate) => {
  const is = (key: string, value: string | undefined) => {
    const wanted = criteriaHelper.getFilterValue(criteria, key)
    return wanted === null || wanted === value
  }
  return (
    isCalled(criteria.keywords ?? '')(template) &&
    is('categoryids', template.categoryId) &&
    is('cardtemplatetypeid', template.cardTemplateType?.id) &&
    (findAllowedCardTypes()?.includes(template.cardTemplateType?.key ?? '') ?? true) &&
    (tags.length === 0 || template.tags.some((tag) => tags.includes(tag)))
  )
}

function cardOf(template: CardTemplate): BeginningCard {
  const { id, name, iconUrl, cardTemplateType } = template
  const isSupported = cardTemplateType !== null
  return {
    id,
    name,
    note: cardTemplateType?.name,
    picture: iconUrl,
    kind: 'page',
    beginning: template,
    ...(!isSupported && {
      customClass: 'item-disabled',
      tooltip: t('LIBRARY.TEMPLATES.UNSUPPORTED', 'This template can’t be used anymore.'),
    }),
  }
}
