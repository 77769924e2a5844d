/** What the organisation has settled about posts, communities and AI. */
export interface ContentFeedConfiguration {
  community: {
    createPermission: CommunityPermission
    privacyPermission: CommunityPermission
    membershipPermission: CommunityPermission
  }
  reportedPost?: { postReportThreshold: number; postReportWorkflow: string }
  engagementNotification?: { type: string; notificationTime: string }
  insight?: SettingEntry
  narration?: SettingEntry
  generativeAI?: SettingEntry
  defaultPostTypeConfigurations?: {
    postType: string
    cardTemplateId: string
    cardTemplateName: string
    cardTemplateIconUrl: string
    mappings: unknown[]
  }[]
  /** Codes of the languages into which posts may be translated. */
  translationLanguageKeys?: string[]
}

/** Who may do something with communities: everybody from a role upwards, and the people and groups listed. */
export interface CommunityPermission {
  /** "None" when only those listed may. */
  minimumRole: string
  users: { id: string; type: string }[]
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
