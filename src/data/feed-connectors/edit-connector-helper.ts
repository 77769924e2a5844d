import type { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { arrayToLabel } from '~/platform/texts/phrases'

/** Which posts of a source come into a channel. */
export interface OutputRule {
  rule: ValueOf<typeof FeedConnectorEnums.Rule>
  /** A property of a post, or "Source" for where it comes from. */
  property: string
  operator: ValueOf<typeof FeedConnectorEnums.Operator>
  values?: { id: string; name: string }[]
}

export const editConnectorHelper = {
  /** "Include posts where tags contains `fire` or `water`" */
  generateRuleLabel(filter: OutputRule | null | undefined): string {
    if (!filter) return ''
    const { rule, property, operator, values = [] } = filter
    const [words, conjunction] = phrases[operator]
    const names = values.map(({ name }) => `\`${name}\``)
    const value = conjunction ? ` ${arrayToLabel(names, conjunction)}` : ''
    return `${rule} posts where ${editConnectorHelper.translatePostPropertyLabel(property).toLowerCase()} ${words}${value}`
  },

  /** What a property of a post is called; an unknown one by its id. */
  translatePostPropertyLabel: (id: string): string => propertyLabels[id] ?? id,
}

const phrases: Record<OutputRule['operator'], [words: string, conjunction?: 'or' | 'and']> = {
  Equals: ['is equal to', 'or'],
  NotEquals: ['is not equal to', 'and'],
  Contains: ['contains', 'or'],
  NotContains: ['does not contain', 'and'],
  IsEmpty: ['is empty'],
  IsNotEmpty: ['is not empty'],
}

const propertyLabels: Readonly<Record<string, string>> = {
  titleFields: 'Title',
  captionFields: 'Caption',
  articleFields: 'Article',
  authorEmailFields: 'Author Email',
  referralUrlFields: 'Referral URL',
  assetsFields: 'Attachment',
  scheduleStartAtFields: 'Start Schedule',
  scheduleEndAtFields: 'End Schedule',
  tagsFields: 'Tags',
  featuredFields: 'Featured',
  promotingStartAtFields: 'Featured Start Date',
  promotingNumberOfDaysFields: 'Featured Number of Days',
  externalIdFields: 'ID',
}
