import { useState } from 'react'
import { Skeleton } from '~/kit/feedback/skeleton'
import { Chip } from '~/kit/fields/chip'
import { useLoaded } from '~/kit/layout/use-loaded'
import { BarButton } from '~/kit/lists/bar/bar-button'
import { ListBar } from '~/kit/lists/bar/list-bar'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListQuery } from '~/kit/lists/store/list-record'
import { RecordCard } from '~/parts/records/record-card'
import { t } from '~/platform/texts/texts'
import { type Beginning, type BeginningCard, findBeginnings, supportsCards, type TemplateOptions } from './beginnings'
import { readTemplateFilters, readTemplateTags, type TemplateFilters } from './template-filters'
import * as styles from './template-grid.css'

interface Props {
  options?: TemplateOptions
  onItemClick(beginning: Beginning): void
}

/** What people can make a new content from: templates for cards, their own files, and the kinds that came before cards. */
export function ClmCardTemplateGrid({ options = {}, onItemClick }: Props) {
  const hasCards = supportsCards(options)
  const { result: given } = useLoaded(async () => (hasCards ? readTemplateFilters() : withoutCards))
  if (!given) return <Skeleton height={480} borderRadius={20} />
  return <Templates options={options} given={given} hasCards={hasCards} onItemClick={onItemClick} />
}

const withoutCards: TemplateFilters = { types: [], firstType: 'all', recentIds: [], filters: [] }

interface TemplatesProps extends Required<Props> {
  given: TemplateFilters
  hasCards: boolean
}

function Templates({ options, given, hasCards, onItemClick }: TemplatesProps) {
  const { types, firstType, recentIds, filters } = given
  const [type, setType] = useState(firstType)
  const [query, setQuery] = useState<ListQuery>({})
  const [tags, setTags] = useState<readonly string[]>([])
  const category = query.filters?.find(({ key }) => key === 'categoryids')?.value
  const categoryId = typeof category === 'string' ? category : undefined

  const choose = (next: string) => {
    setType(next)
    setTags([])
  }
  const change = (next: ListQuery) => {
    setQuery(next)
    if (next.filters !== query.filters) setTags([])
  }
  // The list reads again whenever its question changes, so that has to hold all of it.
  const asked = { ...query, filters: [...(query.filters ?? []), ...tags.map((value) => ({ key: 'tag', value }))] }
  return (
    <div>
      <ListBar
        aria-label={t('LIBRARY.TEMPLATES.TITLE', 'Templates')}
        value={query}
        onChange={change}
        searchPlaceholder={t('LIBRARY.TEMPLATES.SEARCH', 'Name of a template')}
        filters={filters}
      >
        {types.map(({ value, label }) => (
          <BarButton key={value} isOn={value === type} aria-pressed={value === type} onClick={() => choose(value)}>
            {label}
          </BarButton>
        ))}
      </ListBar>
      {hasCards && type !== 'legacy' && (
        <TemplateTags
          key={`${type} ${categoryId}`}
          type={type}
          categoryId={categoryId}
          chosen={tags}
          onChange={setTags}
        />
      )}
      <ItemGrid
        key={type}
        aria-label={t('LIBRARY.TEMPLATES.TITLE', 'Templates')}
        itemWidth={160}
        itemTemplate={BeginningTile}
        query={asked}
        onClearSearch={() => {
          setQuery({})
          setTags([])
        }}
        retrieveItemsAsync={({ filters: all = [], ...criteria }) =>
          findBeginnings(
            options,
            { type, tags, recentIds },
            { ...criteria, filters: all.filter(({ key }) => key !== 'tag') },
          )
        }
        onItemClick={({ beginning, customClass }) => !customClass && onItemClick(beginning)}
        emptyState={
          <EmptyState
            title={t('LIBRARY.TEMPLATES.NONE', 'No templates here')}
            text={t('LIBRARY.TEMPLATES.NONE_HINT', 'Look among all templates.')}
            buttonText={t('LIBRARY.TEMPLATES.ALL', 'All Templates')}
            onButtonClick={() => choose('all')}
          />
        }
      />
    </div>
  )
}

const BeginningTile = ({ item: { name, note, picture, kind } }: { item: BeginningCard }) => (
  <RecordCard kind={kind} imageSrc={picture} name={name} note={note} isWide />
)

interface TagsProps {
  type: string
  categoryId: string | undefined
  chosen: readonly string[]
  onChange(tags: readonly string[]): void
}

/** A template has to have one of the chosen tags. */
function TemplateTags({ type, categoryId, chosen, onChange }: TagsProps) {
  // People find the templates without them.
  const { result: tags = [] } = useLoaded(() => readTemplateTags(type, categoryId))
  if (tags.length === 0) return null
  const toggle = (tag: string) =>
    onChange(chosen.includes(tag) ? chosen.filter((one) => one !== tag) : [...chosen, tag])
  return (
    <ul className={styles.tags} aria-label={t('LIBRARY.LABELS.TAGS', 'Tags')}>
      {tags.map((tag) => (
        <li key={tag}>
          <Chip isSelected={chosen.includes(tag)} onClick={() => toggle(tag)}>
            {tag}
          </Chip>
        </li>
      ))}
    </ul>
  )
}
