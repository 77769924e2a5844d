import { observer } from 'mobx-react-lite'
import type { ComponentProps } from 'react'
import { feedConnectorApiService } from '~/data/feed-connectors/feed-connector-api-service'
import { feedContentsClient } from '~/data/feeds/feed-contents-client'
import { CheckboxGroup } from '~/kit/fields/checkbox'
import type { FieldOption } from '~/kit/fields/field-option'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { TagInput } from '~/kit/fields/tag-input'
import { nameConnector } from '~/parts/connectors/connector-cells'
import { FeedPicker } from '~/parts/feeds/feed-picker'
import { createNamedRecords } from '~/parts/records/named-records'
import { knownPeople } from '~/parts/users/known-people'
import { UsersField } from '~/parts/users/user-field'
import { readLanguages } from '~/parts/translations/read-languages'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { nameLanguage } from '~/platform/texts/languages-helper'
import { isNamedLike } from '~/platform/texts/plain-words'
import { t } from '~/platform/texts/texts'
import { getConnectorStates, getPostKinds, getPostStates, getReportStates } from './filter-options'

export interface FieldProps {
  /** Names its group for screen readers. */
  name: string
  value: readonly string[]
  onChange(value: string[]): void
}

const choiceOf =
  (getOptions: () => FieldOption[]) =>
  ({ name, value, onChange }: FieldProps) => (
    <CheckboxGroup aria-label={name} options={getOptions()} value={value} onChange={onChange} />
  )

export const PostsTypeFilter = choiceOf(getPostKinds)
export const PostsStatusFilter = choiceOf(getPostStates)
export const ConnectorStatusFilter = choiceOf(getConnectorStates)

/** One at most: a second tick takes the place of the first. */
export const PostsReportStatusFilter = ({ name, value, onChange }: FieldProps) => (
  <CheckboxGroup
    aria-label={name}
    options={getReportStates()}
    value={value}
    onChange={(ticked) => onChange(ticked.length > 1 ? ticked.filter((state) => !value.includes(state)) : ticked)}
  />
)

export const PostsTagFilter = ({ name, value, onChange }: FieldProps) => (
  <TagInput<SuggestionRow>
    aria-label={name}
    placeholder={t('POSTS.FILTERS.SEARCH_TAGS', 'Search tags...')}
    suggestsAtOnce
    tags={value.map((tag) => ({ id: tag, name: tag }))}
    onChange={(tags) => onChange(tags.flatMap(({ id = [] }) => id))}
    retrieveItemsAsync={(keyword, { start, limit }) =>
      feedContentsClient
        .getTags({ keyword, start, limit })
        .map(({ items, size }) => ({ size, items: items.map((tag) => ({ id: tag.name, name: tag.name })) }))
    }
  />
)

export const PostsAuthorFilter = observer(function PostsAuthorFilter({ name, value, onChange }: FieldProps) {
  return (
    <UsersField
      aria-label={name}
      placeholder={t('POSTS.FILTERS.SEARCH_AUTHORS', 'Search authors...')}
      value={knownPeople.useNamed(value)}
      onChange={(people) => {
        const chosen = people.flatMap(({ id, ...person }) => (id ? [{ ...person, id }] : []))
        knownPeople.keep(chosen.filter(({ id }) => !value.includes(id)))
        onChange(chosen.map(({ id }) => id))
      }}
    />
  )
})

const feedOf =
  (getPlaceholder: () => string, feedTypes?: ComponentProps<typeof FeedPicker>['feedTypes']) =>
  ({ name, value, onChange }: FieldProps) => (
    <FeedPicker
      aria-label={name}
      placeholder={getPlaceholder()}
      feedTypes={feedTypes}
      feedIds={value}
      onChange={(feeds) => onChange(feeds.map(({ id }) => id))}
    />
  )

export const PostsFeedFilter = feedOf(() => t('POSTS.FILTERS.SEARCH_FEEDS', 'Search places...'))
/** Pages are found by their topics alone. */
export const PagesTopicFilter = feedOf(
  () => t('EMPLOYEEAPP.EXPLORE.LABELS.SEARCH_TOPICS', 'Search topics'),
  [FeedEnums.FeedSubType.Topic],
)

export const PostsConnectorsFilter = observer(function PostsConnectorsFilter({ name, value, onChange }: FieldProps) {
  return (
    <TagInput<SuggestionRow>
      aria-label={name}
      placeholder={t('POSTS.FILTERS.SEARCH_CONNECTORS', 'Search connectors...')}
      suggestsAtOnce
      tags={knownConnectors.useNamed(value)}
      onChange={(tags) => onChange(tags.flatMap(({ id = [] }) => id))}
      retrieveItemsAsync={(keywords, range) =>
        feedConnectorApiService
          .getConnectors({ keywords, sortBy: 'name', ...range })
          .map(({ items, size }) => ({ size, items: items.map(asNamed) }))
      }
    />
  )
})

const asNamed = (connector: { id: string; name?: string }) => ({
  id: connector.id,
  name: nameConnector(connector.name),
})
export const knownConnectors = createNamedRecords((id) => feedConnectorApiService.getConnector(id).map(asNamed))

export const PostsLanguageFilter = ({ name, value, onChange }: FieldProps) => (
  <TagInput<SuggestionRow>
    aria-label={name}
    placeholder={t('POSTS.FILTERS.SEARCH_LANGUAGES', 'Search languages...')}
    suggestsAtOnce
    tags={value.map((key) => ({ id: key, name: nameLanguage(key) }))}
    onChange={(tags) => onChange(tags.flatMap(({ id = [] }) => id))}
    retrieveItemsAsync={(text) =>
      readLanguages().map((languages) =>
        languages.filter(({ label }) => isNamedLike(label, text)).map(({ value: id, label }) => ({ id, name: label })),
      )
    }
  />
)
