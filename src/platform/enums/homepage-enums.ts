/** The employee app's home page. */
export const HomepageEnums = {
  WidgetType: {
    Welcome: 'Welcome',
    Shortcuts: 'Shortcuts',
    HeroBanner: 'HeroBanner',
    Banner: 'Banner',
    AppLinks: 'AppLinks',
    Bookmarks: 'Bookmarks',
    Map: 'Map',
    UpcomingEvents: 'UpcomingEvents',
    UpcomingReservations: 'UpcomingReservations',
    RecentPosts: 'RecentPosts',
    RecentFeeds: 'RecentFeeds',
    FeaturedPosts: 'FeaturedPosts',
    QuickShare: 'QuickShare',
    WebFrame: 'WebFrame',
    HomeLocation: 'HomeLocation',
    ConversationalAi: 'ConversationalAi',
    BroadcastNotifications: 'BroadcastNotifications',
    AudioDigest: 'AudioDigest',
    Stats: 'Stats',
  },
} as const
