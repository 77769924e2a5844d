import { builtInExtensions } from '~/data/extensions/built-in-extensions'
import { hasCommunities } from '~/data/extensions/built-in-extensions'
import type { PostListParameters } from '~/data/posts/post-list-parameters'
import { defineRoutes } from '~/platform/router/route-table'
import type { StateReference } from '~/platform/router/states'
import { sessionService } from '~/platform/session/session-service'

declare module '~/platform/router/states' {
  interface States {
    /** Without a `location`, the current one. */
    pages: { location?: string }
    'pages.directory': object
    /** "all", "published", "unpublished", "scheduled" or "expired", or the id of a topic, whose name can come along. */
    'pages.directory.pages': { id?: string; name?: string } & PostListParameters
    /** "all", "published" or "unpublished". */
    'pages.directory.topics': { id?: string } & PostListParameters
    /** A topic, for those who run it. */
    'pages.topics': { id: string }
    'pages.topics.publish': object
    'pages.topics.settings': object
    'pages.topics.settings.permissions': object
    'pages.topics.settings.social': object
  }
}

/** With communities, topics are at home among the spaces. */
const unlessAmongSpaces = async ({ location }: Record<string, unknown>): Promise<StateReference | undefined> =>
  hasCommunities()
    ? { state: 'spaces.directory', params: { type: 'topics', location: location ? String(location) : undefined } }
    : undefined

defineRoutes([
  {
    name: 'pages',
    url: '/topics?location',
    hasQuietQuery: true,
    redirectTo: 'pages.directory',
    waitsFor: sessionService.performSessionHandshake,
    isAllowed: () => builtInExtensions.initPagesExt().show,
  },
  {
    name: 'pages.directory',
    url: '/directory',
    // As the menu calls it.
    redirectTo: async () => (hasCommunities() ? 'pages.directory.pages' : 'pages.directory.topics'),
  },
  {
    name: 'pages.directory.pages',
    url: '/pages/{id}?name&search&sort&postTypes&status&tags&authorIds&feedIds&connectorIds&connectorStatus&filterByLanguageKeys&startUpdatedAt&endUpdatedAt&startCreatedAt&endCreatedAt&startPublishedAt&endPublishedAt',
    // The menu beside the list stays where it is.
    params: { id: { quiet: true } },
    hasQuietQuery: true,
    component: () => import('./directory/pages-pages'),
  },
  {
    name: 'pages.directory.topics',
    url: '/topics/{id}?search&sort&postTypes&status&tags&authorIds&feedIds&connectorIds&connectorStatus&filterByLanguageKeys&startUpdatedAt&endUpdatedAt&startCreatedAt&endCreatedAt&startPublishedAt&endPublishedAt',
    params: { id: { quiet: true } },
    hasQuietQuery: true,
    redirectTo: unlessAmongSpaces,
    component: () => import('./directory/pages-topics'),
  },
  {
    name: 'pages.topics',
    url: '/topics/{id}',
    redirectTo: 'pages.topics.publish',
    component: () => import('./topic/topic-page'),
  },
  { name: 'pages.topics.publish', url: '/publish', component: () => import('./topic/topic-publish') },
  { name: 'pages.topics.settings', url: '/settings', redirectTo: 'pages.topics.settings.permissions' },
  {
    name: 'pages.topics.settings.permissions',
    url: '/permissions',
    component: () => import('./topic/topic-permissions'),
  },
  { name: 'pages.topics.settings.social', url: '/social', component: () => import('./topic/topic-social') },
])
