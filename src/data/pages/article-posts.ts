import { pageApiService } from './page-api-service'
import { storyApiService } from './story-api-service'

/** As addresses and settings call them. */
export type ArticleType = 'page' | 'story'

/** A page or a story that somebody writes. */
export interface ArticlePost {
  postId: string
  postType: ArticleType
}

const { getPage, patchPage, createPage, updatePageTopics, getSuggestedPageTags } = pageApiService
const { getStory, patchStory, createStory, updateStoryFeeds, getSuggestedStoryTags } = storyApiService

/** Both services by the same names, for what works on pages and stories alike. */
export const articlePosts = {
  page: {
    ...pageApiService,
    getPost: getPage,
    createPost: createPage,
    patchPost: patchPage,
    removePost: pageApiService.deletePage,
    /** The feeds take the place of all in which it is. */
    filePost: (id: string, feedIds: readonly string[]) => updatePageTopics(id, { topicIds: feedIds }),
    suggestTags: getSuggestedPageTags,
    suggestSummary: pageApiService.getSuggestedPageSummary,
    suggestCaption: pageApiService.getSuggestedPageCaption,
    streamSummary: pageApiService.streamSuggestedPageSummary,
    streamCaption: pageApiService.streamSuggestedPageCaption,
  },
  story: {
    ...storyApiService,
    getPost: getStory,
    createPost: createStory,
    patchPost: patchStory,
    removePost: storyApiService.deleteStory,
    filePost: (id: string, feedIds: readonly string[]) => updateStoryFeeds(id, { feedIds }),
    suggestTags: getSuggestedStoryTags,
    suggestSummary: storyApiService.getSuggestedStorySummary,
    suggestCaption: storyApiService.getSuggestedStoryCaption,
    streamSummary: storyApiService.streamSuggestedStorySummary,
    streamCaption: storyApiService.streamSuggestedStoryCaption,
  },
}
