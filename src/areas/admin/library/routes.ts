import { isAtTop } from '~/data/library/library-places'
import { defineRoutes } from '~/platform/router/route-table'
import { sessionService } from '~/platform/session/session-service'

declare module '~/platform/router/states' {
  interface States {
    clm: object
    'clm.contentlibrary': object
    'clm.contentlibrary.browser': {
      /** A library's id, "shared", "recent" or "search". */
      libraryid?: string
      folderid?: string
      /** The content whose editor is open; "upload" for its upload dialog; "create-card" and the like for a new one. */
      contentid?: string
      /** What is searched for. */
      q?: string
    }
    'clm.contentlibrary.browser.folder': object
    'clm.contentlibrary.browser.folder.content': object
    'clm.contentlibrary.browser.content': object
    /** The editor alone, for pages elsewhere that frame it. */
    contenteditor: { contentid?: string }
    content: object
    'content.library': { folderid?: string }
  }
}

defineRoutes([
  {
    name: 'clm',
    url: '/library',
    redirectTo: 'clm.contentlibrary.browser',
    waitsFor: sessionService.performSessionHandshake,
  },
  { name: 'clm.contentlibrary' },
  {
    name: 'clm.contentlibrary.browser',
    url: '/browser?libraryid&folderid&contentid&q',
    hasQuietQuery: true,
    component: () => import('./page/content-library-page'),
  },
  // They say what the page shows, and draw nothing of their own.
  { name: 'clm.contentlibrary.browser.folder', url: '/folder' },
  { name: 'clm.contentlibrary.browser.folder.content', url: '/content' },
  { name: 'clm.contentlibrary.browser.content', url: '/content' },

  {
    name: 'contenteditor',
    url: '/contenteditor?contentid',
    component: () => import('./editor/content-editor-page'),
    waitsFor: sessionService.performSessionHandshake,
  },

  // Old addresses.
  { name: 'content', url: '/content', redirectTo: 'clm.contentlibrary.browser' },
  {
    name: 'content.library',
    url: '/library?folderid',
    redirectTo: async ({ folderid }) =>
      typeof folderid === 'string' && !isAtTop(folderid)
        ? { state: 'clm.contentlibrary.browser.folder', params: { folderid } }
        : 'clm.contentlibrary.browser',
  },
])
