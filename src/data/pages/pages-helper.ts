import { articleEditors } from './article-editors'
import { pageEvents } from './page-events'

/** What people do with pages and topics in the console. Its events tell of both, and of communities. */
export const pagesHelper = {
  ...pageEvents,

  canOpenPageEditor: articleEditors.canOpenPageEditor,
  canOpenStoryEditor: articleEditors.canOpenStoryEditor,
  openCreateOrEditPage: ({ id }: { id: string }) => articleEditors.openPageEditor(id),
  openCreateOrStoryPage: ({ id }: { id: string }) => articleEditors.openStoryEditor(id),
}
