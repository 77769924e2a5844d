import { ListFilter } from 'lucide-react'
import { type ComponentType, useLayoutEffect, useRef } from 'react'
import { Button } from '~/kit/buttons/button'
import { FoldingSection } from '~/kit/layout/folding-section'
import { PanelFilter } from '~/kit/lists/bar/panel-filter'
import type { ListQuery } from '~/kit/lists/store/list-record'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import {
  ConnectorStatusFilter,
  type FieldProps,
  PagesTopicFilter,
  PostsAuthorFilter,
  PostsConnectorsFilter,
  PostsFeedFilter,
  PostsLanguageFilter,
  PostsReportStatusFilter,
  PostsStatusFilter,
  PostsTagFilter,
  PostsTypeFilter,
} from './filter-fields'
import {
  countPostFilters,
  type FilterChanges,
  type FilterKey,
  type FilterKind,
  isFilterSet,
  readFilter,
  withFilters,
} from './filter-values'
import { PostDaysFilter } from './post-days-filter'
import * as styles from './post-filter-form.css'

export interface PostFilterProps {
  /** What the list can be narrowed by, in this order. */
  kinds: readonly FilterKind[]
  /** With `onChange`, the `bar` of `useListQuery`. */
  value: ListQuery
  onChange(query: ListQuery): void
}

/** Everything that narrows a list of posts. The list follows at once. */
export function PostFilterForm({
  kinds,
  value,
  onChange,
  className = styles.form,
}: PostFilterProps & { className?: string }) {
  // The second of two ticks in a row must not take back the first.
  const newest = useRef(value)
  useLayoutEffect(() => {
    newest.current = value
  })
  const change = (changes: FilterChanges) => {
    newest.current = withFilters(newest.current, changes)
    onChange(newest.current)
  }
  const read = (key: FilterKey) => readFilter(value, key)
  return (
    <div role="group" aria-label={getTitle()} className={className}>
      {kinds
        .filter((kind) => isOffered[kind]?.() ?? true)
        .map((kind) => {
          const { title, Fields } = sections[kind]
          return (
            <FoldingSection
              key={kind}
              isPlain
              title={title()}
              isOpenAtFirst={openAtFirst.has(kind) || isFilterSet(value, kind)}
            >
              <Fields name={title()} read={read} change={change} />
            </FoldingSection>
          )
        })}
    </div>
  )
}

/** The same for a `ListBar`, where there is no room beside the list. */
export function PostFiltersButton({ kinds, value, onChange }: PostFilterProps) {
  const count = countPostFilters(value, kinds)
  const pick = (close: () => void) => (
    <>
      <PostFilterForm {...{ kinds, value, onChange }} />
      <div className={styles.done}>
        <Button onClick={close}>{t('COMMON.ACTIONS.SHOW', 'Show')}</Button>
      </div>
    </>
  )
  return (
    <PanelFilter
      icon={ListFilter}
      name={count > 0 ? t('POSTS.FILTERS.COUNT', 'Filters {{count}}', { count }) : getTitle()}
      isOn={count > 0}
      title={getTitle()}
      picker={pick}
    />
  )
}

const getTitle = () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.FILTERS', 'Filters')

const openAtFirst: ReadonlySet<FilterKind> = new Set(['types', 'status', 'reportStatus'])

/** Those that aren't for everybody. */
const isOffered: Partial<Record<FilterKind, () => boolean>> = {
  languages: () => featureService.isFeatureSupported(PlatformEnums.Features.MultiLanguage),
}

interface SectionProps {
  name: string
  read(key: FilterKey): string[]
  change(changes: FilterChanges): void
}

const field = (key: FilterKey, Field: ComponentType<FieldProps>) =>
  function FieldOfFilter({ name, read, change }: SectionProps) {
    return <Field name={name} value={read(key)} onChange={(value) => change({ [key]: value })} />
  }

const days = (start: FilterKey, end: FilterKey) =>
  function DaysOfFilter({ read, change }: SectionProps) {
    return (
      <PostDaysFilter
        value={[...read(start), ...read(end)]}
        onChange={(range) => change({ [start]: range.slice(0, 1), [end]: range.slice(1) })}
      />
    )
  }

const Connectors = field('connectorIds', PostsConnectorsFilter)
const ConnectorStates = field('connectorStatus', ConnectorStatusFilter)
const ConnectorFields = (properties: SectionProps) => (
  <div className={styles.connectors}>
    {/* Servers list them for owners alone. */}
    {permissionHelper.isAccountOwner() && <Connectors {...properties} />}
    <ConnectorStates {...properties} />
  </div>
)

const sections: Readonly<Record<FilterKind, { title: () => string; Fields: ComponentType<SectionProps> }>> = {
  types: { title: () => t('POSTS.COLUMNS.TYPE', 'Type'), Fields: field('postTypes', PostsTypeFilter) },
  status: { title: () => t('COMMON.LABELS.STATUS', 'Status'), Fields: field('status', PostsStatusFilter) },
  reportStatus: { title: () => t('COMMON.LABELS.STATUS', 'Status'), Fields: field('status', PostsReportStatusFilter) },
  tags: { title: () => t('COMMON.LABELS.TAGS', 'Tags'), Fields: field('tags', PostsTagFilter) },
  authors: { title: () => t('POSTS.COLUMNS.AUTHORS', 'Authors'), Fields: field('authorIds', PostsAuthorFilter) },
  feeds: { title: () => t('POSTS.COLUMNS.FEEDS', 'Published to'), Fields: field('feedIds', PostsFeedFilter) },
  topics: { title: () => t('POSTS.COLUMNS.FEEDS', 'Published to'), Fields: field('feedIds', PagesTopicFilter) },
  connectors: { title: () => t('POSTS.FILTERS.CONNECTORS', 'Connectors'), Fields: ConnectorFields },
  languages: {
    title: () => t('POSTS.FILTERS.LANGUAGES', 'Languages'),
    Fields: field('filterByLanguageKeys', PostsLanguageFilter),
  },
  modified: { title: () => t('POSTS.COLUMNS.MODIFIED', 'Modified'), Fields: days('startUpdatedAt', 'endUpdatedAt') },
  created: { title: () => t('POSTS.FILTERS.CREATED', 'Created'), Fields: days('startCreatedAt', 'endCreatedAt') },
  published: {
    title: () => t('POSTS.FILTERS.PUBLISHED', 'Published'),
    Fields: days('startPublishedAt', 'endPublishedAt'),
  },
}
