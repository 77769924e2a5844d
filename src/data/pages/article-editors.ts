import { hasState, routerService } from '~/platform/router/router'

/** Where pages and stories are written. Every home page asks for it, so `pagesHelper` has all the rest. */
export const articleEditors = {
  canOpenPageEditor: (): boolean => hasState('browsePageEdit'),
  canOpenStoryEditor: (): boolean => hasState('browseStoryEdit'),
  openPageEditor: (id: string) => open('browsePageEdit', id),
  openStoryEditor: (id: string) => open('browseStoryEdit', id),
  /** A new one. With a feed, it belongs there from the beginning. */
  beginPage: (feedIds?: string) => void routerService.navigate('browsePageCreate', { feedIds }),
  beginStory: (feedIds?: string) => void routerService.navigate('browseStoryCreate', { feedIds }),
}

/** Where an editor isn't there yet, nothing happens: don't offer it. */
const open = (state: 'browsePageEdit' | 'browseStoryEdit', id: string) =>
  hasState(state) ? routerService.navigate(state, { id }) : undefined
