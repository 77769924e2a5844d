import type { Topic, TopicChanges } from '~/data/feeds/topic'
import { topicApiService } from '~/data/feeds/topic-api-service'
import { postUIService } from '~/data/posts/post-ui-service'
import { type Space, spacesHelper } from '~/data/spaces/spaces-helper'
import { isDialogRegistered, modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { tellFailure } from '~/platform/requests/tell-outcome'
import type { Task } from '~/platform/requests/task'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { MadePage } from './article-client'
import { articleEditors } from './article-editors'
import type { NewPage, Page } from './page'
import { pageApiService } from './page-api-service'
import { pageEvents } from './page-events'
import {
  getBatchPageMenu,
  getPageContextMenu,
  getPagesSideMenu,
  getTopicContextMenu,
  type PagesPlace,
} from './pages-menu'
import { storyApiService } from './story-api-service'

/** An earlier page or story, or a new one, maybe in a topic. */
export type OpenedArticle = { id: string } | { topic?: { id: string; name: string } }

/** What people do with pages and topics in the console. Its events tell of both, and of communities. */
export const pagesHelper = {
  ...pageEvents,
  getPageContextMenu,
  getBatchPageMenu,
  getTopicContextMenu,
  getSideMenuItems: getPagesSideMenu,

  canOpenPageEditor: (): boolean => articleEditors.canOpenPageEditor() || isDialogRegistered('pagesEditPage'),
  canOpenStoryEditor: articleEditors.canOpenStoryEditor,

  /** In the editor where there is one and room for it, or else in a dialog. */
  async openCreateOrEditPage(page: OpenedArticle = {}): Promise<void> {
    const hasRoom = window.innerWidth >= 668
    if (articleEditors.canOpenPageEditor() && hasRoom) {
      await openEditor(page, pageApiService.createPage, articleEditors.openPageEditor, FeedEnums.PostType.Page)
    } else {
      await modalService.ask({ component: 'pagesEditPage', resolve: { model: page } })
    }
  },
  openCreateOrStoryPage: (story: OpenedArticle = {}): Promise<void> =>
    openEditor(story, storyApiService.createStory, articleEditors.openStoryEditor, FeedEnums.PostType.Story),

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

/** A new one is there before its editor opens. */
async function openEditor(
  article: OpenedArticle,
  create: (article: NewPage) => Task<MadePage>,
  open: (id: string) => unknown,
  postType: 'Page' | 'Story',
): Promise<void> {
  if ('id' in article) {
    open(article.id)
    return
  }
  try {
    const { id, missingTopic } = await create(article)
    postUIService.fireEvent({
      type: ConsoleEventEnums.Posts.PostCreate,
      state: 'success',
      items: [{ id, postType }],
    })
    if (missingTopic) {
      notificationHelper.showError(
        t(
          'PAGES.ERRORS.NOT_FILED',
          'It is here, but not in <b>{{topic}}</b> yet. Add it there before you publish it.',
          {
            topic: escapeHtml(missingTopic.name ?? t('COMMON.RESOURCES.TOPIC', 'Topic')),
          },
        ),
      )
    }
    open(id)
  } catch (failure) {
    tellFailure(failure, t('PAGES.ERRORS.NOT_CREATED', 'Nothing was created. Please try again.'))
  }
}
