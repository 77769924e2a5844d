import type { FeedEnums } from '~/platform/enums/feed-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import type { TopicChanges, TopicSettings } from './topic'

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
  /** What members may write, and what happens to reported posts. Both are changed as a whole. */
  contentPermission?: unknown
  reporting?: unknown
  configuration?: TopicSettings
  widgets?: CommunityWidget[]
  networkId?: string
  /** Its icon, as channels have it. */
  iconColor?: string
  thumbnailURL?: string
  customThumbnailResourceId?: string
  permission?: string
  createdAt?: string
  updatedAt?: string
}

export interface CommunityWidget {
  /** Such as "Stats". */
  type: string
  /** 1 for the column of posts, 2 for the one beside it. */
  columnIndex?: number
  isDisabled?: boolean
  config?: object
}

export interface CommunityMember {
  userId: string
  name?: string
  email?: string
  /** "Invited" or "Joined". */
  status?: string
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
  /** As plain values. */
  configuration?: TopicChanges['configuration']
}

export type NewCommunity = CommunityChanges & Pick<Community, 'name'>
