import { defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    'browse.content': { pid: string; id?: string; keyword?: string } & FoundIn
    'browse.page': { id: string; pid?: string } & FoundIn
    'browse.story': { id: string; pid?: string } & FoundIn
    'browse.events': object
    'browse.events.article': { pid: string; id?: string } & FoundIn
  }
}

/** The list in which somebody found a post, to leaf on from there. */
interface FoundIn {
  /** Its place in the list. */
  ci?: string
  cgid?: string
  sort?: string
  filter?: string
  comment?: string
}

/** Their screens come later. */
defineRoutes([])
