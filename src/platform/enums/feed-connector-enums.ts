/** Connectors that bring in posts from outside sources. */
export const FeedConnectorEnums = {
  ConnectorType: { Push: 'Push', Poll: 'Poll', SharePoint: 'SharePoint', Tovrin: 'Tovrin' },
  Status: {
    Active: 'Active',
    Inactive: 'Inactive',
    ConnectionLost: 'ConnectionLost',
    Pending: 'Pending',
    Paused: 'Paused',
  },
  PostType: {
    UserPost: 'UserPost',
    EventPost: 'EventPost',
    Page: 'Page',
    Story: 'Story',
    Praise: 'Praise',
    Poll: 'Poll',
  },
  /** The server names rich text after the format in which the post composer stores it. */
  PostFormat: { PlainText: 'PlainText', RichText: 'DraftJs' },
  PayloadType: { Autodetect: 'Autodetect', JSON: 'JSON', XML: 'XML', RSS: 'RSS' },
  Rule: { Include: 'Include', Exclude: 'Exclude' },
  /** In the order in which the connector editor offers them. */
  Operator: {
    Equals: 'Equals',
    NotEquals: 'NotEquals',
    Contains: 'Contains',
    NotContains: 'NotContains',
    IsEmpty: 'IsEmpty',
    IsNotEmpty: 'IsNotEmpty',
  },
  AccessLevel: { Full: 'Full', Read: 'Read', Write: 'Write', Delete: 'Delete' },
  PostLogStatus: { Success: 'Success', Failed: 'Failed', Warning: 'Warning' },
} as const
