import { comesLater, defineRoutes } from '~/platform/router/route-table'

declare module '~/platform/router/states' {
  interface States {
    /** They begin with "browse", so the menu shows the employee app, but have the whole page to themselves. */
    browsePageEdit: EditedArticle
    browseStoryEdit: EditedArticle
    /** `feedIds`: where the new one is to be found, separated by commas. */
    browsePageCreate: { feedIds?: string }
    browseStoryCreate: { feedIds?: string }
  }
}

interface EditedArticle {
  id: string
  /** The first one unless it is named. */
  language?: string
  /** What stands beside the text. */
  panel?: string
}

defineRoutes([
  { name: 'browsePageCreate', url: '/write/page?feedIds', component: comesLater },
  { name: 'browseStoryCreate', url: '/write/story?feedIds', component: comesLater },
  { name: 'browsePageEdit', url: '/write/page/{id}?language&panel', hasQuietQuery: true, component: comesLater },
  { name: 'browseStoryEdit', url: '/write/story/{id}?language&panel', hasQuietQuery: true, component: comesLater },
])
