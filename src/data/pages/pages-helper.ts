import { hasState, routerService } from '~/platform/router/router'

/** Opens the editors of pages and stories. Where an editor isn't there yet, don't offer it: nothing happens then. */
export const pagesHelper = {
  canOpenPageEditor: (): boolean => hasState('browsePageEdit'),
  canOpenStoryEditor: (): boolean => hasState('browseStoryEdit'),
  openCreateOrEditPage: ({ id }: { id: string }) => open('browsePageEdit', id),
  openCreateOrStoryPage: ({ id }: { id: string }) => open('browseStoryEdit', id),
}

const open = (state: 'browsePageEdit' | 'browseStoryEdit', id: string) =>
  hasState(state) ? routerService.navigate(state, { id }) : undefined
