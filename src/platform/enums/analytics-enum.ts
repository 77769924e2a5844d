/** Names of the events that people's use of the client causes. */
export const AnalyticsEnum = {
  UserEvent: { Login: 'Login' },
  ContentFeedEvent: {
    AttachmentOpen: 'AttachmentOpen',
    MediaOpen: 'MediaOpen',
    PostImpression: 'PostImpression',
    PostLinkClick: 'PostLinkClick',
    PostView: 'PostView',
  },
} as const
