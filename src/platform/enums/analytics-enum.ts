/** Names of the events that people's use of the client causes, and of what is known of each. */
export const AnalyticsEnum = {
  UserEvent: { Login: 'Login', SessionEnd: 'SessionEnd' },
  ReservationEvent: {
    ReservationCreate: 'ReservationCreate',
    /** A place to book was made. */
    ResourceCreate: 'ResourceCreate',
  },
  VisitorEvent: {
    InvitationCreate: 'InvitationCreate',
    /** One for each visitor of an invitation. */
    VisitorInvited: 'VisitorInvited',
    VisitorCheckin: 'VisitorCheckin',
  },
  LibraryEvent: { ContentCreate: 'ContentCreate' },
  ChannelEvent: {
    /** Contents were allocated to a channel: one event for each. */
    ContentAdd: 'ContentAdd',
    ContentUpdate: 'ContentUpdate',
    ContentRemove: 'ContentRemove',
    /** Somebody answered whether a content may be shown. */
    ContentApproval: 'ContentApproval',
  },
  ConnectEvent: {
    ViewChannel: 'ViewChannel',
    ViewContent: 'ViewContent',
    /** A content went out into a chat. */
    ContentPost: 'ContentPost',
    AppLinkOpen: 'AppLinkOpen',
  },
  BroadcastEvent: { BroadcastCreate: 'BroadcastCreate' },
  ContentFeedEvent: {
    AttachmentOpen: 'AttachmentOpen',
    CommentAdded: 'CommentAdded',
    /** To a comment. */
    CommentReactionAdded: 'CommentReactionAdded',
    /** Somebody answered an invitation. */
    EventRsvpResponse: 'EventRsvpResponse',
    FeedPostAdded: 'FeedPostAdded',
    FeedView: 'FeedView',
    MediaOpen: 'MediaOpen',
    /** Somebody had it before them. */
    PostImpression: 'PostImpression',
    PostLinkClick: 'PostLinkClick',
    PostNarrationPlayback: 'PostNarrationPlayback',
    /** Somebody opened it in full. */
    PostView: 'PostView',
    ReactionAdded: 'ReactionAdded',
  },
  /** By what events are grouped and filtered. */
  FieldName: {
    AppLinkId: 'AppLinkId',
    ApprovalStatus: 'ApprovalStatus',
    BuildingId: 'BuildingId',
    ChannelId: 'ChannelId',
    ContentId: 'ContentId',
    ContentType: 'ContentType',
    DeviceModel: 'DeviceModel',
    DeviceTarget: 'DeviceTarget',
    EnterpriseMessengerTarget: 'EnterpriseMessengerTarget',
    FeedId: 'FeedId',
    FeedTypes: 'FeedTypes',
    FloorId: 'FloorId',
    /** Whether whoever caused it follows the feed. */
    IsFollowing: 'IsFollowing',
    /** Whether the post is featured. */
    IsPromoted: 'IsPromoted',
    OrganizerId: 'OrganizerId',
    PostId: 'PostId',
    PostType: 'PostType',
    Priority: 'Priority',
    /** How far somebody read: "Read", "Skimmed" or "Glanced". */
    ReadLevel: 'ReadLevel',
    /** What led somebody there, such as "email". */
    Referrer: 'Referrer',
    ResourceId: 'ResourceId',
    ResourceType: 'ResourceType',
    ResponseTime: 'ResponseTime',
    /** Who caused the event. */
    SourceId: 'SourceId',
    /** By their own clock: "Monday", and the hour from 0 to 23. */
    SourceLocalDay: 'SourceLocalDay',
    SourceLocalTimeHour: 'SourceLocalTimeHour',
    /** The chat that a content went to. */
    TargetId: 'TargetId',
    Template: 'Template',
    TemplateType: 'TemplateType',
    TriggerType: 'TriggerType',
    /** User groups. */
    UserAudience: 'UserAudience',
    UserId: 'UserId',
    UserTarget: 'UserTarget',
    VisitorId: 'VisitorId',
    VisitorPurpose: 'VisitorPurpose',
    VisitorType: 'VisitorType',
  },
} as const
