import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    'browse.explore': object
    'browse.channels': ListAddress
    /** `edited`: "true" for those that somebody edits. */
    'browse.topics': ListAddress & { category?: string; edited?: string }
    'browse.communities': ListAddress
    /** What somebody follows, and where they belong. */
    'browse.mychannels': ListAddress
    'browse.featured': object
    'browse.videos': object
    /** A channel group; "recent" for all that is new. */
    'browse.group': { cgid: string }
  }
}

interface ListAddress {
  search?: string
  sort?: string
}

const directories = () => import('./directories')
const posts = () => import('./post-pages')

defineRoutes([
  {
    name: 'browse.explore',
    url: '/explore',
    component: async () => ({ default: (await import('./explore-page')).BrowseExplore }),
  },
  {
    name: 'browse.channels',
    url: '/channels?search&sort',
    hasQuietQuery: true,
    component: async () => ({ default: (await directories()).BrowseAllChannels }),
  },
  {
    name: 'browse.topics',
    url: '/topics?search&sort&category&edited',
    hasQuietQuery: true,
    component: async () => ({ default: (await directories()).BrowseAllTopics }),
  },
  {
    name: 'browse.communities',
    url: '/communities?search&sort',
    hasQuietQuery: true,
    component: async () => ({ default: (await directories()).BrowseAllCommunities }),
  },
  {
    name: 'browse.mychannels',
    url: '/mychannels?search&sort',
    hasQuietQuery: true,
    component: async () => ({ default: (await directories()).BrowseMyChannels }),
  },
  { name: 'browse.featured', url: '/featured', component: async () => ({ default: (await posts()).BrowseFeatured }) },
  { name: 'browse.videos', url: '/videos', component: async () => ({ default: (await posts()).BrowseVideos }) },
  { name: 'browse.group', url: '/group/{cgid}', component: async () => ({ default: (await posts()).BrowseGroup }) },
])
