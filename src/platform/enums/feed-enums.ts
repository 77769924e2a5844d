/** Feeds, their posts and attachments. */
export const FeedEnums = {
  FeedType: { Channel: 'Channel', ChannelGroup: 'ChannelGroup' },
  FeedSubType: { Topic: 'Topic', Community: 'Community', Playlist: 'Playlist' },
  PostType: {
    Undefined: 'Undefined',
    Content: 'Content',
    Event: 'Event',
    Text: 'Text',
    Video: 'Video',
    Page: 'Page',
    Story: 'Story',
    Image: 'Image',
    Praise: 'Praise',
    Poll: 'Poll',
    Question: 'Question',
    MediaCollection: 'MediaCollection',
  },
  ContextMenuActions: { Edit: 'edit', Remove: 'remove' },
  /** An attachment is shown in the post, or offered as a file. */
  EmbedType: { Inline: 'Inline', Download: 'Download' },
  MembershipType: { OptOut: 'OptOut', OptIn: 'OptIn', Mandatory: 'Mandatory' },
} as const
