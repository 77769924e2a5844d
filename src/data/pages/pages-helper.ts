import type { Topic, TopicChanges } from '~/data/feeds/topic'
import { topicApiService } from '~/data/feeds/topic-api-service'
import { type Space, spacesHelper } from '~/data/spaces/spaces-helper'
import { modalService } from '~/platform/dialogs'
import { FeedEnums } from '~/platform/enums/feed-enums'
import type { Task } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'
import { articleEditors } from './article-editors'
import type { MergedPages, Page } from './page'
import { pageEvents } from './page-events'
import { getPageContextMenu, getPagesSideMenu, getTopicContextMenu, type PagesPlace } from './pages-menu'

/** An earlier page or story, or a new one, maybe in a topic. */
export type OpenedArticle = { id: string } | { topic?: { id: string; name: string } }

/** What people do with pages and topics in the console. Its events tell of both, and of communities. */
export const pagesHelper = {
  ...pageEvents,
  getPageContextMenu,
  getTopicContextMenu,
  getSideMenuItems: getPagesSideMenu,

  /** On a phone, a dialog has what people settle there most, and leads on to the editor. */
  async openCreateOrEditPage(page: OpenedArticle = {}): Promise<void> {
    const hasRoom = window.innerWidth >= 668
    if (hasRoom) {
      if ('id' in page) articleEditors.openPageEditor(page.id)
      else articleEditors.beginPage(page.topic?.id)
    } else {
      await modalService.ask({ component: 'pagesEditPage', resolve: { model: page } })
    }
  },
  async openCreateOrStoryPage(story: OpenedArticle = {}): Promise<void> {
    if ('id' in story) articleEditors.openStoryEditor(story.id)
    else articleEditors.beginStory(story.topic?.id)
  },

  /** What makes one page of several that say the same in different languages. Whoever asks sends it. */
  openPageMergeModal: ({ pages }: { pages: readonly Page[] }): Promise<MergedPages | undefined> =>
    modalService.ask({ component: 'pagesMergeModal', size: 'md', resolve: { pages } }),

  /** Pages to put into a topic, but for those that are in it already. None when people change their mind. */
  openPagePickerModal: async (model: { excludeFeedIds?: string | string[] }): Promise<Page[]> =>
    (await modalService.ask({ component: 'pagesPagePicker', size: 'pages-page-picker', resolve: { model } })) ?? [],

  /** Those that somebody has changed last. Nobody misses them when they don’t load. */
  getRecentTopics: (): Promise<PagesPlace[]> =>
    topicApiService.getRecentTopics({ limit: 10, sortBy: '-updatedAt' }).then(
      ({ items }) =>
        items.map(({ id, name }) => ({ id, section: 'currentTopic', name, sref: 'pages.directory.pages' })),
      () => [],
    ),

  /** Asks first. False when people think better of it. When it fails they are told, and it rejects. */
  deleteTopic: (topic: Pick<Topic, 'id' | 'name'>): Promise<boolean> => spacesHelper.deleteSpace(asSpace(topic)),
  patchTopic: (id: string, changes: TopicChanges): Task<Topic> => spacesHelper.patchSpace(id, changes),

  /** The first is the usual one. */
  getTopicsSortOptions: () => [
    { value: '-updatedAt', label: t('PAGES.ORDERS.LATEST', 'Changed last') },
    { value: 'name', label: t('PAGES.ORDERS.NAME', 'Name, A to Z') },
    { value: '-name', label: t('PAGES.ORDERS.NAME_REVERSED', 'Name, Z to A') },
  ],
}

const asSpace = ({ id, name }: Pick<Topic, 'id' | 'name'>): Space => ({
  id,
  name,
  type: FeedEnums.FeedSubType.Topic,
})
