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
    MediaOpen: 'MediaOpen',
    PostImpression: 'PostImpression',
    PostLinkClick: 'PostLinkClick',
    PostView: 'PostView',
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
    FloorId: 'FloorId',
    OrganizerId: 'OrganizerId',
    Priority: 'Priority',
    ResourceId: 'ResourceId',
    ResourceType: 'ResourceType',
    ResponseTime: 'ResponseTime',
    /** Who caused the event. */
    SourceId: 'SourceId',
    /** The chat that a content went to. */
    TargetId: 'TargetId',
    Template: 'Template',
    TemplateType: 'TemplateType',
    TriggerType: 'TriggerType',
    UserId: 'UserId',
    UserTarget: 'UserTarget',
    VisitorId: 'VisitorId',
    VisitorPurpose: 'VisitorPurpose',
    VisitorType: 'VisitorType',
  },
} as const
