import type { EventFilter } from '~/data/posts/event-filter'
import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    /** Without a post, or where it is none, `cid` is a content of the library. */
    'browse.content': { pid?: string; id?: string; cid?: string; keyword?: string; postTypes?: string } & FoundIn
    'browse.page': { id: string; pid?: string } & FoundIn
    'browse.story': { id: string; pid?: string } & FoundIn
    'browse.events': object
    'browse.events.article': { pid: string; id?: string } & FoundIn & EventFilter
  }
}

/** The list in which somebody found a post, to leaf on from there, and what they want to see of it first. */
interface FoundIn {
  /** Its place in the list. */
  ci?: string
  cgid?: string
  chid?: string
  sort?: string
  filter?: string
  /** "open" to write one, "list" to read them, or the id of one. */
  comment?: string
  /** "reactions". */
  postscrolltarget?: string
}

const post = {
  component: () => import('./post-page'),
  hasQuietQuery: true,
  // A link that has lost its ids is about nothing.
  redirectTo: async ({ pid, id, cid }: Record<string, unknown>) => (pid || id || cid ? undefined : 'browse'),
} as const

/** Callers give the post's id under both names; its address has it once. */
const id = { id: { quiet: true } }
const pid = { pid: { quiet: true } }

defineRoutes([
  {
    name: 'browse.content',
    url: '/content/{pid}?cid&keyword&postTypes&ci&cgid&chid&sort&filter&comment&postscrolltarget',
    params: { ...id, pid: { value: null } },
    ...post,
  },
  { name: 'browse.page', url: '/page/{id}?ci&cgid&chid&sort&filter&comment&postscrolltarget', params: pid, ...post },
  { name: 'browse.story', url: '/story/{id}?ci&cgid&chid&sort&filter&comment&postscrolltarget', params: pid, ...post },
  { name: 'browse.events', url: '/events', redirectTo: 'browse.eventdirectory' },
  {
    name: 'browse.events.article',
    url: '/article/{pid}?ci&cgid&chid&sort&filter&comment&postscrolltarget&startdate&enddate&locations&authorIds&feedIds',
    params: id,
    ...post,
    redirectTo: async ({ pid }) => (pid ? undefined : 'browse.eventdirectory'),
  },
])
