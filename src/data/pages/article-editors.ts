import { routerService } from '~/platform/router/router'

/** Where pages and stories are written. Every home page asks for it, so `pagesHelper` has all the rest. */
export const articleEditors = {
  openPageEditor: (id: string) => void routerService.navigate('browsePageEdit', { id }),
  openStoryEditor: (id: string) => void routerService.navigate('browseStoryEdit', { id }),
  /** A new one. With a feed, it belongs there from the beginning. */
  beginPage: (feedIds?: string) => void routerService.navigate('browsePageCreate', { feedIds }),
  beginStory: (feedIds?: string) => void routerService.navigate('browseStoryCreate', { feedIds }),
}
