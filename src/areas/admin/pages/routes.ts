import { builtInExtensions } from '~/data/extensions/built-in-extensions'
import type { PostListParameters } from '~/data/posts/post-list-parameters'
import { comesLater, defineRoutes } from '~/platform/router/route-table'
import { sessionService } from '~/platform/session/session-service'

declare module '~/platform/router/states' {
  interface States {
    /** Without a `location`, the current one. */
    pages: { location?: string }
    'pages.directory': object
    /** "all", "published", "unpublished", "scheduled" or "expired", or the id of a topic, whose name can come along. */
    'pages.directory.pages': { id?: string; name?: string } & PostListParameters
    /** "all", "published" or "unpublished". */
    'pages.directory.topics': { id?: string } & TopicListParameters
    /** A topic, for those who run it. */
    'pages.topics': { id: string }
    'pages.topics.publish': object
    'pages.topics.settings': object
    'pages.topics.settings.permissions': object
    'pages.topics.settings.social': object
  }
}

interface TopicListParameters {
  search?: string
  sort?: string
  createdBy?: string
  startUpdatedAt?: string
  endUpdatedAt?: string
  startCreatedAt?: string
  endCreatedAt?: string
}

defineRoutes([
  {
    name: 'pages',
    url: '/topics?location',
    hasQuietQuery: true,
    redirectTo: 'pages.directory',
    waitsFor: sessionService.performSessionHandshake,
    isAllowed: () => builtInExtensions.initPagesExt().show,
    component: comesLater,
  },
  { name: 'pages.directory', url: '/directory', redirectTo: 'pages.directory.pages', component: comesLater },
  {
    name: 'pages.directory.pages',
    url: '/pages/{id}?name&search&sort&postTypes&status&tags&authorIds&feedIds&connectorIds&connectorStatus&ispromoted&filterByLanguageKeys&startUpdatedAt&endUpdatedAt&startCreatedAt&endCreatedAt&startPublishedAt&endPublishedAt',
    params: { id: {} },
    hasQuietQuery: true,
    component: comesLater,
  },
  {
    name: 'pages.directory.topics',
    url: '/topics/{id}?search&sort&createdBy&startUpdatedAt&endUpdatedAt&startCreatedAt&endCreatedAt',
    params: { id: {} },
    hasQuietQuery: true,
    component: comesLater,
  },
  { name: 'pages.topics', url: '/topics/{id}', redirectTo: 'pages.topics.publish', component: comesLater },
  { name: 'pages.topics.publish', url: '/publish', component: comesLater },
  {
    name: 'pages.topics.settings',
    url: '/settings',
    redirectTo: 'pages.topics.settings.permissions',
    component: comesLater,
  },
  { name: 'pages.topics.settings.permissions', url: '/permissions', component: comesLater },
  { name: 'pages.topics.settings.social', url: '/social', component: comesLater },
])
