import type { PagesEnums } from '~/platform/enums/pages-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import type { SettingEntry, SubscriptionMode } from './feed-configuration'

/** What pages are filed under. Its id is also its feed's. */
export interface Topic extends TopicDetails {
  variations: TopicVariation[]
  tags: string[]
  publishingTargets: TopicTarget[]
}

/** A topic as the server sends it. */
export interface ServerTopic extends TopicDetails {
  variations?: TopicVariation[]
  tags?: string[]
  publishingTargets?: TopicTarget[]
}

interface TopicDetails {
  id: string
  /** In English. */
  name: string
  description?: string
  /** A "Public" one is for everybody, whoever its targets are. */
  privacyType?: 'Public' | 'Private'
  /** Nobody has to follow it where nothing is said. */
  subscriptionMode?: SubscriptionMode | 'Undefined'
  /** The location that it belongs to. */
  networkId?: string
  category?: TopicCategory
  configuration?: TopicSettings
  /** Its icon, as channels have it. */
  iconColor?: string
  thumbnailURL?: string
  customThumbnailResourceId?: string
  banner?: { contentId?: string; contentUrl?: string }
  /** The signed-in person's rights: "r", "rw" or "rwd". */
  permission?: string
  createdAt?: string
  /** Also says how new its banner is. */
  updatedAt?: string
}

/** What people may do with its pages. */
export type TopicSettings = Record<'reaction' | 'comment' | 'share', Pick<SettingEntry, 'value' | 'defaultValue'>>

export interface TopicVariation {
  languageKey: string
  name?: string
  description?: string
}

/** Somebody for whom a topic is: a person, a group, or all who work somewhere. */
export interface TopicTarget {
  /** -1 with the type "User" is everybody. */
  targetId: string | number
  targetType: ValueOf<typeof PagesEnums.TargetType>
  name?: string
  /** Editors leave it as it is. */
  isReadOnly?: boolean
}

/** Only what changes. */
export type TopicChanges = Partial<
  Pick<
    Topic,
    | 'name'
    | 'description'
    | 'privacyType'
    | 'subscriptionMode'
    | 'variations'
    | 'tags'
    | 'publishingTargets'
    | 'networkId'
    | 'iconColor'
    | 'thumbnailURL'
    | 'customThumbnailResourceId'
  >
> & {
  /** An icon that has just gone up. */
  customThumbnailWorkspaceUrl?: string
  /** A content, or a picture that has just gone up. Null takes it away. */
  banner?: { contentId?: string; workspaceUrl?: string } | null
  /** `noCategory` takes it out of its category. */
  categoryId?: string
  /** As plain values. */
  configuration?: Partial<Record<keyof TopicSettings, SettingEntry['value']>>
}

export type NewTopic = TopicChanges & Pick<Topic, 'name'>

export const noCategory = RAZEnums.Guid.Empty

/** Topics are grouped by it, in the whole account. */
export interface TopicCategory {
  id: string
  /** In English. */
  name: string
  variations: { languageKey: string; name: string }[]
}
