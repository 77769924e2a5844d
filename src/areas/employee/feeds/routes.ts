import { defineRoutes } from '~/platform/router/route-table'
import { isFeedFollowingSupported } from '~/platform/session/platform-version'
import type { FeedFilters } from './feed-filters'

declare module '~/platform/router/states' {
  interface States {
    'browse.channelpage': FeedAddress
    'browse.topic': FeedAddress
    /**
     * With the `path` "files" it shows the community's library, with "files/<id>" a folder of that, and with "reported"
     * what waits for its moderators.
     */
    'browse.community': FeedAddress & { path?: string }
    /** Its page on older servers, where nobody follows channels. `cgid` is the group that people found it in. */
    'browse.channel': { chid: string; cgid?: string }
  }
}

type FeedAddress = { id: string } & { [Name in keyof FeedFilters]?: string }

const component = () => import('./feed-page')

/** The feed and its first posts are on their way before the code that shows them. */
const ask = async (parameters: Record<string, unknown>) => (await import('./ask-for-page')).askForPage(parameters)
const askForCommunity = async (parameters: Record<string, unknown>) =>
  (await import('./ask-for-page')).askForCommunity(parameters)

defineRoutes([
  { name: 'browse.channelpage', url: '/channelpage/{id}?tags&keyword&type', hasQuietQuery: true, component, ask },
  { name: 'browse.topic', url: '/topic/{id}?tags&keyword&type', hasQuietQuery: true, component, ask },
  {
    name: 'browse.community',
    url: '/community/{id}?path&tags&keyword&type',
    hasQuietQuery: true,
    component,
    ask: askForCommunity,
  },
  {
    name: 'browse.channel',
    url: '/channel/{chid}?cgid',
    component: () => import('./older-channel-page'),
    redirectTo: async ({ chid }) =>
      isFeedFollowingSupported() ? { state: 'browse.channelpage', params: { id: String(chid) } } : undefined,
  },
])
