import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import type {
  ConnectorPostType,
  ConnectorType,
  FieldMappings,
  OutputRule,
  ServerOutputRule,
  SourceField,
  SourceFilter,
} from './connector'

/** Something in a post that comes from a field of its source. */
export interface PostProperty {
  /** Its name in `FieldMappings`. */
  id: PropertyId
  label: string
  required?: true
}

export type PropertyId = `${string}Fields`
type Operator = OutputRule['operator']

const { ConnectorType: Type, Operator: Operators, PayloadType, PostType } = FeedConnectorEnums

/** What connectors make of their sources, in words and tables. */
export const editConnectorHelper = {
  /** What can be filled in a post of this type, in the order in which people see it. */
  getPostProperties: (postType: ConnectorPostType = PostType.UserPost, connectorType?: ConnectorType): PostProperty[] =>
    listProperties()
      .filter(({ only }) => !only || only.includes(postType))
      .filter(({ isForSamples }) => !isForSamples || readsSamples(connectorType))
      .map(({ id, label, eventLabel = label, requiredBy = [] }) => ({
        id,
        label: postType === PostType.EventPost ? eventLabel : label,
        ...(requiredBy.includes(postType) && { required: true }),
      })),
  getUserPostProperties: (connectorType?: ConnectorType): PostProperty[] =>
    editConnectorHelper.getPostProperties(PostType.UserPost, connectorType),
  /** What rules can ask about: whatever any post may have. */
  getRuleProperties: (connectorType?: ConnectorType): PostProperty[] =>
    listProperties()
      .filter(({ isForSamples }) => !isForSamples || readsSamples(connectorType))
      .map(({ id, label }) => ({ id, label })),

  getConnectorOperatorItems: (): { value: Operator; label: string }[] => [
    { value: Operators.Equals, label: t('CONNECTORS.OPERATORS.EQUALS', 'Equals') },
    { value: Operators.NotEquals, label: t('CONNECTORS.OPERATORS.NOT_EQUALS', 'Not Equals') },
    { value: Operators.Contains, label: t('CONNECTORS.OPERATORS.CONTAINS', 'Contains') },
    { value: Operators.NotContains, label: t('CONNECTORS.OPERATORS.NOT_CONTAINS', 'Not Contains') },
    { value: Operators.IsEmpty, label: t('CONNECTORS.OPERATORS.EMPTY', 'Is Empty') },
    { value: Operators.IsNotEmpty, label: t('CONNECTORS.OPERATORS.NOT_EMPTY', 'Is Not Empty') },
  ],
  /** "Is Empty" is compared with nothing. */
  needsValues: (operator: Operator): boolean => operator !== Operators.IsEmpty && operator !== Operators.IsNotEmpty,

  /** "Include posts where tags contains `fire` or `water`" */
  generateRuleLabel(rule: OutputRule | null | undefined): string {
    if (!rule) return ''
    const property = editConnectorHelper.translatePostPropertyLabel(rule.property).toLowerCase()
    const names = (rule.values ?? []).map(({ name }) => name)
    return `${rule.rule} posts where ${property} ${describe('rule', rule.operator, names)}`.trim()
  },
  /** "Tags contains `fire` or `water`" */
  generateFilterLabel(filter: SourceFilter | null | undefined): string {
    if (!filter) return ''
    const { property, propertyLabel, operator, values } = filter
    return `${propertyLabel || property} ${describe('filter', operator, values ?? [])}`.trim()
  },
  /** What a property of a post is called; an unknown one by its id. */
  translatePostPropertyLabel: (id: string): string => listProperties().find((one) => one.id === id)?.label ?? id,

  /** A rule as the server keeps it, with names: sources are called by theirs as long as the connector has them. */
  readRule: ({ values = [], ...rule }: ServerOutputRule, sources: readonly NamedSource[] = []): OutputRule => ({
    ...rule,
    values: values.map((id) => ({
      id,
      name: (rule.property === 'Source' && sources.find((source) => source.id === id)?.displayName) || id,
    })),
  }),
  writeRule: ({ rule, property, operator, values = [] }: OutputRule): ServerOutputRule => ({
    rule,
    property,
    operator,
    values: editConnectorHelper.needsValues(operator) ? values.map(({ id }) => id) : [],
  }),

  /** Where an intranet keeps what a post needs. */
  getTovrinAutoFieldMappings: (): FieldMappings => ({
    titleFields: ["$['title']"],
    captionFields: ["$['message']"],
    articleFields: ["$['bodyMetadata']", "$['body']"],
    coverFields: ["$['backgroundImageUrl']", "$['cover']['url']"],
    authorEmailFields: ["$['authors'][*]['user']['email']"],
    referralUrlFields: ["$['relatedItemUrl']"],
    assetsFields: ["$['attachments'][*]['url']"],
    scheduleStartAtFields: ["$['publishedDate']"],
    scheduleEndAtFields: ["$['expirationDate']"],
    tagsFields: ["$['tags'][*]['name']"],
    featuredFields: ["$['featured']"],
    // Nobody sees it in the editor.
    translatedArticlesFields: ["$['translatedArticles']"],
  }),
  /** The usual columns of SharePoint, as far as a list has them. */
  getSharePointAutoFieldMappings: (fields: readonly SourceField[] = []): FieldMappings =>
    Object.fromEntries(
      fields.flatMap(({ value }) => {
        const property = sharePointColumns[value]
        return property ? [[property, [value]]] : []
      }),
    ),

  /** Null for what is neither. */
  validateAndGetPayloadType(payload: string | null | undefined): 'JSON' | 'XML' | null {
    const text = payload?.trim()
    if (!text) return null
    try {
      JSON.parse(text)
      return PayloadType.JSON
    } catch {
      const page = new DOMParser().parseFromString(text, 'application/xml')
      return page.querySelector('parsererror') ? null : PayloadType.XML
    }
  },
}

interface NamedSource {
  id: string
  displayName?: string
}

/** Whether people show such a connector a sample of what will come. */
export const readsSamples = (connectorType: ConnectorType | undefined): boolean =>
  connectorType === Type.Push || connectorType === Type.Poll

interface Phrase {
  rule: string
  filter: string
  conjunction?: 'or' | 'and'
}

const phrases: Readonly<Record<string, Phrase>> = {
  Equals: { rule: 'is equal to', filter: 'equals to', conjunction: 'or' },
  NotEquals: { rule: 'is not equal to', filter: 'not equals to', conjunction: 'and' },
  Contains: { rule: 'contains', filter: 'contains', conjunction: 'or' },
  NotContains: { rule: 'does not contain', filter: 'does not contain', conjunction: 'and' },
  IsEmpty: { rule: 'is empty', filter: 'is empty' },
  IsNotEmpty: { rule: 'is not empty', filter: 'is not empty' },
}

/** Nothing for an operator that only newer servers know. */
function describe(kind: 'rule' | 'filter', operator: Operator, names: readonly string[]): string {
  const phrase = phrases[operator]
  if (!phrase?.conjunction) return phrase?.[kind] ?? ''
  const quoted = names.map((name) => `\`${name}\``)
  return `${phrase[kind]} ${arrayToLabel(quoted, phrase.conjunction)}`
}

interface PropertyRow {
  id: PropertyId
  label: string
  eventLabel?: string
  /** All types of posts unless given. */
  only?: readonly ConnectorPostType[]
  requiredBy?: readonly ConnectorPostType[]
  /** Other sources have their own way to say it. */
  isForSamples?: boolean
}

const { UserPost, EventPost, Page, Story } = PostType

const listProperties = (): PropertyRow[] => [
  {
    id: 'titleFields',
    label: t('CONNECTORS.PROPERTIES.TITLE', 'Title'),
    eventLabel: t('CONNECTORS.PROPERTIES.EVENT_TITLE', 'Event Title'),
    requiredBy: [UserPost, EventPost, Page, Story],
  },
  {
    id: 'captionFields',
    label: t('CONNECTORS.PROPERTIES.CAPTION', 'Caption'),
    eventLabel: t('CONNECTORS.PROPERTIES.EVENT_CAPTION', 'Event Caption'),
  },
  {
    id: 'articleFields',
    label: t('CONNECTORS.PROPERTIES.ARTICLE', 'Article'),
    eventLabel: t('CONNECTORS.PROPERTIES.EVENT_ARTICLE', 'Event Article'),
    requiredBy: [Page, Story],
  },
  { id: 'coverFields', label: t('CONNECTORS.PROPERTIES.COVER', 'Cover'), only: [EventPost, Page, Story] },
  {
    id: 'eventStartAtFields',
    label: t('CONNECTORS.PROPERTIES.EVENT_START', 'Event Start'),
    only: [EventPost],
    requiredBy: [EventPost],
  },
  {
    id: 'eventEndAtFields',
    label: t('CONNECTORS.PROPERTIES.EVENT_END', 'Event End'),
    only: [EventPost],
    requiredBy: [EventPost],
  },
  {
    id: 'eventIsAllDayFields',
    label: t('CONNECTORS.PROPERTIES.ALL_DAY', 'Is All Day Event'),
    only: [EventPost],
  },
  { id: 'locationFields', label: t('CONNECTORS.PROPERTIES.LOCATION', 'Location'), only: [EventPost] },
  { id: 'authorEmailFields', label: t('CONNECTORS.PROPERTIES.AUTHOR', 'Author Email') },
  { id: 'referralUrlFields', label: t('CONNECTORS.PROPERTIES.REFERRAL', 'Referral URL') },
  { id: 'assetsFields', label: t('CONNECTORS.PROPERTIES.ATTACHMENT', 'Attachment') },
  { id: 'scheduleStartAtFields', label: t('CONNECTORS.PROPERTIES.START', 'Start Schedule') },
  { id: 'scheduleEndAtFields', label: t('CONNECTORS.PROPERTIES.END', 'End Schedule') },
  { id: 'tagsFields', label: t('CONNECTORS.PROPERTIES.TAGS', 'Tags') },
  { id: 'featuredFields', label: t('CONNECTORS.PROPERTIES.FEATURED', 'Featured') },
  { id: 'promotingStartAtFields', label: t('CONNECTORS.PROPERTIES.FEATURED_START', 'Featured Start Date') },
  { id: 'promotingNumberOfDaysFields', label: t('CONNECTORS.PROPERTIES.FEATURED_DAYS', 'Featured Number of Days') },
  { id: 'externalIdFields', label: t('CONNECTORS.PROPERTIES.ID', 'ID'), isForSamples: true },
  {
    id: 'isArticlePlainTextFields',
    label: t('CONNECTORS.PROPERTIES.PLAIN_TEXT', 'Is Article Plain Text'),
    only: [Page, Story],
    isForSamples: true,
  },
]

const sharePointColumns: Readonly<Record<string, PropertyId>> = {
  "$['Title']": 'titleFields',
  "$['Description']": 'captionFields',
  "$['CanvasContent1']": 'articleFields',
  "$['Author']['EMail']['..']": 'authorEmailFields',
  "$['FileRef']": 'referralUrlFields',
  "$['OData__PublishStartDate']": 'scheduleStartAtFields',
  "$['EventDate']": 'eventStartAtFields',
  "$['EndDate']": 'eventEndAtFields',
  "$['fAllDayEvent']": 'eventIsAllDayFields',
  "$['Location']": 'locationFields',
}
