import type { FeedEnums } from '~/platform/enums/feed-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import type { LanguageVariation, WidgetConfig } from '~/data/theme/homepage'
import type { TopicChanges, TopicSettings, TopicVariation } from './topic'

/** A feed that people join. */
export interface Community {
  /** The same as its feed's, and its channel's. */
  id: string
  name: string
  description?: string
  /** Only members see what stands in a "Private" one. */
  privacyType?: string
  /** The signed-in person's: "Owner" for whoever runs it, and "Joined" or "Unjoined". */
  membershipRole?: string
  membershipStatus?: string
  membershipMode?: ValueOf<typeof FeedEnums.MembershipType>
  /** Its name and description in other languages; its own are in English. */
  variations?: TopicVariation[]
  /** Who runs it, and who helps them. Changed as a whole, like the next two. */
  owners?: CommunityPerson[]
  moderators?: CommunityPerson[]
  /** Who may write what there. A kind that is missing is as usual. */
  contentPermission?: ContentPermission
  reporting?: CommunityReporting
  configuration?: TopicSettings
  widgets?: CommunityWidget[]
  networkId?: string
  /** Its icon, as channels have it. */
  iconColor?: string
  thumbnailURL?: string
  customThumbnailResourceId?: string
  banner?: { contentId?: string; contentUrl?: string }
  permission?: string
  createdAt?: string
  updatedAt?: string
}

export interface CommunityPerson {
  id: string
  name: string
}

export type ContentKind = 'attachment' | 'eventPost' | 'page' | 'story' | 'userPost' | 'praise' | 'poll' | 'question'

/** From nobody to every member. */
export type ContentPermissionLevel = 'Disable' | 'Owner' | 'Moderator' | 'Member'

export type ContentPermission = Partial<Record<ContentKind, { minimumPermission: ContentPermissionLevel }>>

/** What happens to a post that members report. */
export interface CommunityReporting {
  postReportWorkflow?: 'FlagPost' | 'BlockPost' | 'ThresholdRemove'
  /** After so many reports, for "ThresholdRemove". */
  postReportThreshold?: number
}

/** Something that stands beside the posts of a community, or above them. */
export interface CommunityWidget {
  id: string
  /** Empty: it is called by its kind. */
  name?: string
  /** A kind of the home page's widgets, such as "Stats". */
  type: string
  /** 1 for the column of posts, 2 for the one beside it. */
  columnIndex?: number
  isDisabled?: boolean
  /** As widgets of home pages have it. */
  config?: { data?: object; display?: WidgetConfig<object>['display'] }
  variations?: LanguageVariation<'name'>[]
}

export interface CommunityMember {
  userId: string
  name?: string
  email?: string
  /** "Invited" or "Joined". */
  status?: string
  /** "Owner", "Moderator" or "Member". */
  role?: string
  statusUpdatedAt?: string
}

export interface CommunityInvitation {
  id: string
  communityId?: string
  status?: string
}

/** Only what changes. */
export type CommunityChanges = Partial<
  Pick<
    Community,
    | 'name'
    | 'description'
    | 'privacyType'
    | 'membershipMode'
    | 'variations'
    | 'owners'
    | 'moderators'
    | 'contentPermission'
    | 'reporting'
    | 'widgets'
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
  /** As plain values. */
  configuration?: TopicChanges['configuration']
}

export type NewCommunity = CommunityChanges & Pick<Community, 'name'>
