import type { PostAttachment, PostOrigin } from '~/data/posts/post'
import type { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import type { ValueOf } from '~/platform/enums/value-of'

export type ConnectorType = ValueOf<typeof FeedConnectorEnums.ConnectorType>
export type ConnectorPostType = ValueOf<typeof FeedConnectorEnums.PostType>
type PayloadType = ValueOf<typeof FeedConnectorEnums.PayloadType>

/** Brings what is new at an outside source into channels, as posts. */
export interface Connector {
  id: string
  connectorType: ConnectorType
  /** Missing until somebody has named it. */
  name?: string
  description?: string
  status: ValueOf<typeof FeedConnectorEnums.Status>
  configuration?: ConnectorConfiguration
  /** How something of each source becomes a post. They are saved as a whole. */
  sourceMappings?: ConnectorSourceMapping[]
  /** Where the posts go. They are saved as a whole. */
  outputs?: ConnectorOutput[]
  /** Whether people may change its posts here. */
  postEditingRule?: PostOrigin['editingRule']
  /** Who, besides owners, may use it in their channels. */
  permissions: ConnectorPermission[]
  postsCreated?: number
  createdAt?: string
  /** When its status became another, and when something came from the source the last time. */
  lastStatusUpdate?: string
  lastSourceEvent?: string
}

/** Servers may replace it as a whole: what isn't sent is gone, except for a key that they keep to themselves. */
export interface ConnectorConfiguration {
  /** SharePoint and intranet: the account that reads there. */
  passportId?: string
  /** Push: where others send to, made by the server. */
  triggerUrl?: string
  /** Push: always "hash". The key is sent when it is made, and never comes back. */
  authType?: 'hash'
  authKey?: string
  /** Pull: the address that is read. */
  endpoint?: string
  /** A sample of what comes. */
  payload?: string
}

export interface ConnectorSourceMapping {
  id?: string
  defaultPostType?: ConnectorPostType
  configuration?: SourceConfiguration
  /** Only the first counts. */
  mappings?: FieldMappings[]
  postTypeMappings?: PostTypeMappings[]
}

interface SourceConfiguration {
  /** SharePoint and intranet. In an intranet, the type is "pages" for a topic and "stories" for a channel. */
  sourceId?: string
  sourceDisplayName?: string
  groupId?: string
  groupDisplayName?: string
  type?: string
  /** Pull: the address that is read, and how often. */
  triggerUrl?: string
  frequencyInMinutes?: number
  /** Push. */
  endpoint?: string
  payload?: string
  payloadType?: PayloadType
}

/** From which fields of a source each property of the post comes, such as `titleFields: ["$['title']"]`. */
export type FieldMappings = { postType?: ConnectorPostType } & {
  [property: `${string}Fields`]: string[] | null | undefined
}

/** Which items of a source become posts: those that fit all filters. */
export interface PostTypeMappings {
  postType?: ConnectorPostType
  postFormat?: ValueOf<typeof FeedConnectorEnums.PostFormat>
  filters?: Pick<SourceFilter, 'operator' | 'property' | 'values'>[]
}

export interface SourceFilter {
  /** Only here, for telling filters apart. */
  id?: string
  /** A field of the source, as in `FieldMappings`. */
  property: string
  propertyLabel?: string | null
  operator: OutputRule['operator']
  values: string[]
}

/** A field of a source, for choosing one. */
export interface SourceField {
  /** As in `FieldMappings`. */
  value: string
  label: string
}

export interface ConnectorOutput {
  id?: string
  feedIds: string[]
  /** The same channels, as the server describes them. */
  feeds?: { id: string; name?: string }[]
  filters?: ServerOutputRule[]
  /** The card template for posts of each type. */
  templatesByType?: { postType: ConnectorPostType; templateId: string; templateName?: string }[]
  defaultAuthorId?: string
}

/** Which posts of a source come into a channel. */
export interface OutputRule {
  rule: ValueOf<typeof FeedConnectorEnums.Rule>
  /** A property of a post, or "Source" for where it comes from. */
  property: string
  operator: ValueOf<typeof FeedConnectorEnums.Operator>
  values?: { id: string; name: string }[]
}

/** Its values are texts; of the property "Source" they are ids of sources. */
export type ServerOutputRule = Omit<OutputRule, 'values'> & { values?: string[] }

export interface ConnectorPermission {
  targetId: string
  targetType: string
  accessLevel: ValueOf<typeof FeedConnectorEnums.AccessLevel>
}

export type NewConnector = Omit<Partial<Connector>, 'id'> & Pick<Connector, 'connectorType'>

/** One of the service's reasons why something can't be done. `exception` is a JSON text with details. */
export interface ConnectorError {
  code?: string
  exception?: string
  message?: string
}

/** A try to make a post, and how it went. */
export interface ConnectorPostLog {
  /** Missing where no post was made. */
  postId?: string
  transactionId: string
  createdAt: string
  status: ValueOf<typeof FeedConnectorEnums.PostLogStatus>
  description?: string
  feedPost: ConnectorFeedPost | null
}
export type ServerPostLog = Omit<ConnectorPostLog, 'feedPost'> & { feedPost?: ServerConnectorPost | null }

/** A post as the connector has made it. */
export interface ConnectorFeedPost extends Omit<ServerConnectorPost, 'promotingSchedule'> {
  promotingSchedule?: { isEnabled?: boolean; schedule?: PostSchedule }
}

export interface ServerConnectorPost {
  id?: string
  /** The item's own id at the source. */
  externalId?: string
  title?: string
  caption?: string
  article?: string
  assets?: PostAttachment[]
  areAssetsPrepared?: boolean
  referralUrl?: string
  tags?: string[]
  authors?: { email?: string; userId?: string }[]
  publishedAt?: string
  schedule?: PostSchedule
  event?: object
  location?: string
  postType?: ConnectorPostType
  cloudAccountId?: string
  connectorId?: string
  sourceId?: string
  sourceGroupId?: string
  action?: string
  isPublished?: boolean
  internalSourceId?: string
  origin?: object
  promotingSchedule?: { isEnabled?: boolean; promotedSchedule?: PostSchedule }
}

interface PostSchedule {
  isAllDay?: boolean
  startAt?: string
  endAt?: string
  endDate?: string
}

/** Empty for a connector that hasn't tried anything yet. */
export interface ConnectorLogsSummary {
  logsCount?: number
}
