import { ListFilter } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { valuesOf, withInsightFilter } from '~/data/insights/insight-filters'
import type { InsightFilter } from '~/data/insights/insight-query'
import { userGroupClient } from '~/data/users/user-group-client'
import { userService } from '~/data/users/user-service'
import { CheckboxGroup } from '~/kit/fields/checkbox'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { TagInput } from '~/kit/fields/tag-input'
import { PanelFilter } from '~/kit/lists/bar/panel-filter'
import { filterPanel } from '~/parts/analytics/analytics-dashboard.css'
import { createNamedRecords } from '~/parts/records/named-records'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import { FeaturedFilterDropdown, FollowerFilterDropdown } from './filter-dropdowns'
import { getFeedTypeLabel } from './insight-words'

interface Props {
  filters: readonly InsightFilter[]
  onChange(filters: InsightFilter[]): void
  /** Where all feeds count. */
  hasFeedTypes: boolean
}

const { FeedTypes, IsFollowing, IsPromoted, UserAudience } = AnalyticsEnum.FieldName

/** Whose reading counts, and of what. */
export function FeedInsightFilters(properties: Props) {
  const { length } = properties.filters
  const title = t('COMMON.LABELS.FILTERS', 'Filters')
  return (
    <PanelFilter
      icon={ListFilter}
      title={title}
      name={length > 0 ? `${title} (${length})` : title}
      isOn={length > 0}
      picker={choosingWith(properties)}
    />
  )
}

const choosingWith = (properties: Props) => () => <Fields {...properties} />

/** Groups are known to those who administer a location. */
const Fields = observer(function Fields({ filters, onChange, hasFeedTypes }: Props) {
  const groupIds = valuesOf(filters, UserAudience)
  const change = (field: string) => (value: string | string[]) => onChange(withInsightFilter(filters, field, value))
  return (
    <div className={filterPanel}>
      <FollowerFilterDropdown value={valuesOf(filters, IsFollowing)[0]} onChange={change(IsFollowing)} />
      <FeaturedFilterDropdown value={valuesOf(filters, IsPromoted)[0]} onChange={change(IsPromoted)} />
      {(groupIds.length > 0 || permissionHelper.isNetworkAdmin('*')) && (
        <TagInput<SuggestionRow>
          label={t('EMPLOYEEAPP.ANALYTICS.FILTERS.GROUPS', 'User groups')}
          placeholder={t('EMPLOYEEAPP.ANALYTICS.FILTERS.SEARCH_GROUPS', 'Search groups...')}
          suggestsAtOnce
          tags={knownGroups.useNamed(groupIds)}
          onChange={(tags) => change(UserAudience)(tags.flatMap(({ id = [] }) => id))}
          retrieveItemsAsync={(keywords, range) =>
            userGroupClient
              .getUserGroups({ keywords, sortBy: 'name', ...range })
              .map(({ items, size }) => ({ size, items: items.map(({ id, name }) => ({ id, name })) }))
          }
        />
      )}
      {hasFeedTypes && (
        <CheckboxGroup
          label={t('EMPLOYEEAPP.ANALYTICS.FILTERS.FEED_TYPES', 'Feeds')}
          options={['Channel', 'Topic', 'Community'].map((value) => ({ value, label: getFeedTypeLabel(value) }))}
          value={valuesOf(filters, FeedTypes).filter((type) => type !== playlist)}
          onChange={(types) =>
            change(FeedTypes)(types.flatMap((type) => (type === 'Channel' ? ['Channel', playlist] : type)))
          }
        />
      )}
    </div>
  )
})

/** What servers call most channels. */
const playlist = 'Playlist'

const knownGroups = createNamedRecords(
  async (id) => (await userService.getUserGroup(id)) ?? Promise.reject(new Error('There is no such group.')),
)
