/** Names of the events that people's use of the client causes. */
export const AnalyticsEnum = {
  UserEvent: { Login: 'Login' },
  ConnectEvent: { ViewChannel: 'ViewChannel' },
  ContentFeedEvent: {
    AttachmentOpen: 'AttachmentOpen',
    MediaOpen: 'MediaOpen',
    PostImpression: 'PostImpression',
    PostLinkClick: 'PostLinkClick',
    PostView: 'PostView',
  },
} as const
