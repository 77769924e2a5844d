import { defineRoutes } from '~/platform/router/route-table'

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

const createPage = () => import('./create-page')
const editPage = () => import('./edit-page')

defineRoutes([
  { name: 'browsePageCreate', url: '/write/page?feedIds', component: createPage },
  { name: 'browseStoryCreate', url: '/write/story?feedIds', component: createPage },
  { name: 'browsePageEdit', url: '/write/page/{id}?language&panel', hasQuietQuery: true, component: editPage },
  { name: 'browseStoryEdit', url: '/write/story/{id}?language&panel', hasQuietQuery: true, component: editPage },
])
