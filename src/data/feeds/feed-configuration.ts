import type { RAZEnums } from '~/platform/enums/raz-enums'
import type { ValueOf } from '~/platform/enums/value-of'

/** What the organisation has settled about posts, communities and AI. */
export interface ContentFeedConfiguration {
  community: {
    createPermission: CommunityPermission
    privacyPermission: CommunityPermission
    membershipPermission: CommunityPermission
  }
  reportedPost?: { postReportThreshold: number; postReportWorkflow: string }
  engagementNotification?: { type: string; notificationTime: string }
  /** What people may do with posts, unless their feed or the post itself says otherwise. */
  reaction?: SettingEntry
  share?: SettingEntry
  comment?: SettingEntry
  insight?: SettingEntry
  narration?: SettingEntry
  generativeAI?: SettingEntry
  /** Which cards displays make of posts, by what these hold. A change names only the kinds that it is about. */
  defaultPostTypeConfigurations?: PostTypeConfiguration[]
  /** Codes of the languages into which posts may be translated. */
  translationLanguageKeys?: string[]
  /** What people here praise each other for, in place of the usual types. */
  customPraises?: CustomPraise[]
  /** Where links open on the phone. */
  mobileLinkPolicy?: 'Undefined' | 'InAppBrowser' | 'SystemBrowser'
}

export interface PostTypeConfiguration {
  /** "Text", "Image", "Video" or "MediaCollection". */
  postType: string
  /** Null takes the template away. */
  cardTemplateId?: string | null
  cardTemplateName?: string | null
  cardTemplateIconUrl?: string
  mappings?: PostTypeMapping[]
}

export interface PostTypeMapping {
  postProperty: string
  /** Fields of the card. */
  targetNames: string[]
  targetType: 'Content' | 'CardSchema'
}

export interface CustomPraise {
  /** What a praise is stored with. */
  name: string
  title?: string
  /** One picture with two badges below each other: as it looks when it is chosen, and when it isn’t. */
  iconUrl?: string
}

/** What people may do in one feed, and how they come to follow it. */
export interface FeedConfiguration {
  reaction: SettingEntry
  share: SettingEntry
  comment: SettingEntry
  /** `Mandatory` when it is missing. */
  subscriptionMode?: SubscriptionMode
}

export type SubscriptionMode = ValueOf<typeof RAZEnums.SubscriptionMode>

/** Who may do something with communities: whoever has a role, and the people and groups listed. */
export interface CommunityPermission {
  /** "None" for everybody, "Publisher" or "Owner". */
  minimumRole: string
  /** Servers may have kept null for somebody whose kind they didn’t know. */
  users: ({ id: string; type: string } | null)[]
}

/** A setting that can be inherited. What counts is `currentValue`. */
export interface SettingEntry {
  value: 'Undefined' | SettingValue
  currentValue: SettingValue
  defaultValue: SettingValue
  isReadOnly: boolean
}

export type SettingValue = 'On' | 'Off' | 'AlwaysOn' | 'AlwaysOff'

/** As the server sends it: permissions that nobody has set are missing. */
export type ServerContentFeedConfiguration = Omit<ContentFeedConfiguration, 'community'> & {
  community?: Partial<ContentFeedConfiguration['community']>
}

type Settings = 'reaction' | 'share' | 'comment' | 'insight' | 'narration' | 'generativeAI'

/** As a change is sent: settings as plain values. */
export type ContentFeedChanges = Partial<
  Omit<ServerContentFeedConfiguration, Settings> & Record<Settings, SettingValue>
>

export type FeedConfigurationChanges = Partial<
  Record<'reaction' | 'share' | 'comment', 'Undefined' | SettingValue> & Pick<FeedConfiguration, 'subscriptionMode'>
>

export const isSwitchedOn = (setting: Pick<SettingEntry, 'currentValue'> | undefined): boolean =>
  setting?.currentValue === 'On' || setting?.currentValue === 'AlwaysOn'
