/*
 * Carries out what people do with the posts they look after: deleting, publishing, unpublishing,
 * featuring and editing. Most batch actions ask in a dialog first and then go through `carryOut`,
 * which tells lists of the start, runs the change, divides the posts by the ids that come back as
 * not changed, and reports the outcome. The functions that change posts therefore return their
 * failures instead of throwing them. Deletion tries pages and stories in bulk before it goes one
 * by one, and publishing remembers the chosen feeds until a post is out.
 */
import { pageApiService } from '~/data/pages/page-api-service'
import { pagesHelper } from '~/data/pages/pages-helper'
import { storyApiService } from '~/data/pages/story-api-service'
import { copyLink } from '~/platform/browser/copy-link'
import { modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { PostEnums } from '~/platform/enums/post-enums'
import { PostOriginEnums } from '~/platform/enums/post-origin-enums'
import { changeEach, type NotChanged, reportBatch } from '~/platform/requests/batch-result'
import { deleteOnce } from '~/platform/requests/lost-answers'
import { t } from '~/platform/texts/texts'
import { anyPostClient } from '../any-post-client'
import type { FeedPost, PromotingSchedule } from '../post'
import { postClient } from '../post-client'
import { editPost } from '../post-edits'
import { getPostShareLink } from '../post-links'
import { postUIService, type PostEvent } from '../post-ui-service'
import {
  allSameType,
  getItemsNameLabel,
  getPostName,
  getPostTypeLabel,
  groupItemsByType,
  type ManagedPost,
} from './managed-post'
import { isArticle } from '../post-actions'
import { buildGetPostsCriteria } from './posts-criteria'
import { getBatchPostMenu, getPostContextMenu } from './posts-menu'
import { doPublishPage, doPublishStory } from './publish-article'

const { PostDelete, PostUpdate } = ConsoleEventEnums.Posts
const { Page, Story } = FeedEnums.PostType

type Posts = readonly ManagedPost[]
/** Where it is already. */
type PublishedPost = ManagedPost & { feeds?: readonly { feedId: string }[] }

/**
 * What people who look after posts do with them. Each action tells people how it went, and lists hear of it from
 * `postUIService`: of what is done as a "success", of what isn't as an "error". It answers whether all is done, which it
 * isn't when people change their mind.
 */
export const postsHelper = {
  getPostContextMenu,
  getBatchPostMenu,
  getItemsNameLabel,
  getPostName,
  getPostTypeLabel,
  groupItemsByType,
  allSameType,
  buildGetPostsCriteria,
  fireEvent: postUIService.fireEvent,

  async copyLink(post: FeedPost): Promise<void> {
    // Not every post has a link to share; without one the clipboard stays as it is.
    const link = getPostShareLink(post)
    if (link) await copyLink(link)
  },

  async deletePosts(posts: Posts): Promise<boolean> {
    const isSure = await modalService.confirm({
      title: t('POSTS.DELETE.TITLE', 'Delete Confirmation'),
      content: t('POSTS.DELETE.TEXT', 'You are about to delete {{posts}}. Do you wish to proceed?', {
        posts: getItemsNameLabel(posts),
      }),
      confirmLabel: t('COMMON.ACTIONS.DELETE', 'Delete'),
      isDestructive: true,
    })
    // A "no" ends here with false, before any event is fired or request sent.
    return (
      isSure &&
      carryOut(PostDelete, posts, deleteAll, {
        done: t('POSTS.DELETE.DONE', '{{posts}} {{count | one: was | other: were}} successfully deleted.', {
          posts: getItemsNameLabel(posts),
          count: posts.length,
        }),
        failed: t('POSTS.DELETE.FAILED', 'There was an error deleting your content.'),
      })
    )
  },

  /** Asks where pages and stories are to be published as well. They are out at once, whatever was planned. */
  async publishPosts(posts: readonly PublishedPost[]): Promise<boolean> {
    // The dialog gets only articles, each with a name to show. Whatever isn't a page is treated as
    // a story, which holds because `isArticle` has filtered the list first.
    const items = posts.filter(isArticle).map(({ id, postType, feeds = [], ...post }) => ({
      id,
      title: getPostName({ postType, ...post }),
      postType: postType === Page ? Page : Story,
      feeds,
    }))
    // Choices left over from an earlier try that failed. Posts without one add nothing.
    const chosenBefore = items.flatMap(({ id }) => chosenFeeds.get(id) ?? [])
    // Several posts may remember the same feed, so only the first of each id is offered: a, b, a
    // becomes a, b.
    const chosen = await modalService.ask({
      component: 'postsPublishModal',
      size: 'posts-publish',
      resolve: {
        items,
        postTypes: [Page, Story].filter((postType) => items.some((item) => item.postType === postType)),
        feeds: chosenBefore.filter(({ id }, index) => chosenBefore.findIndex((feed) => feed.id === id) === index),
      },
    })
    if (!chosen) return false
    // The choice is stored before the request and removed after it. If publishing throws, the last
    // line isn't reached, and the next try finds the choice again.
    const publish = async ({ id, postType }: ManagedPost) => {
      chosenFeeds.set(id, chosen)
      await (postType === Page ? doPublishPage(id, chosen) : doPublishStory(id, chosen))
      chosenFeeds.delete(id)
    }
    // Takes the articles from `posts` again rather than `items`, which were shaped for the dialog.
    return carryOut(PostUpdate, posts.filter(isArticle), (all) => changeEach(all, publish), {
      done: t('POSTS.PUBLISH.DONE', '{{posts}} {{count | one: was | other: were}} successfully published.', {
        posts: getItemsNameLabel(items),
        count: items.length,
      }),
      failed: t('POSTS.PUBLISH.FAILED', 'There was an error publishing your content.'),
    })
  },

  /** Pages and stories become drafts again. */
  async unpublishPosts(posts: Posts): Promise<boolean> {
    // Other kinds are left out without a word, so the question, the count and the events cover
    // articles only.
    const articles = posts.filter(isArticle)
    const name = getItemsNameLabel(articles)
    const isSure = await modalService.confirm({
      title: t('POSTS.UNPUBLISH.TITLE', 'Unpublish Confirmation'),
      content: t('POSTS.UNPUBLISH.TEXT', 'Confirm that you would like to unpublish {{posts}} now.', { posts: name }),
      confirmLabel: t('COMMON.ACTIONS.UNPUBLISH', 'Unpublish'),
    })
    const change = { status: PostEnums.Status.Draft }
    const unpublish = ({ id, postType }: ManagedPost) =>
      postType === Page ? pageApiService.patchPage(id, change) : storyApiService.patchStory(id, change)
    return (
      isSure &&
      carryOut(PostUpdate, articles, (all) => changeEach(all, unpublish), {
        done: t('POSTS.UNPUBLISH.DONE', '{{posts}} {{count | one: was | other: were}} successfully unpublished.', {
          posts: name,
          count: articles.length,
        }),
        failed: t('POSTS.UNPUBLISH.FAILED', 'There was an error unpublishing your content.'),
      })
    )
  },

  /** Asks until when. */
  async featurePosts(posts: Posts): Promise<boolean> {
    // The dialog gets a copy, so it can't reorder or shorten the caller's list.
    const schedule = await modalService.ask({
      component: 'postsFeatureModal',
      size: 'posts-feature',
      resolve: { items: [...posts] },
    })
    // The dialog's reply is used as the whole schedule, `isEnabled` included, and that also
    // decides which message appears.
    return schedule ? postsHelper.updatePromotingSchedule(posts, schedule) : false
  },

  // Asks nothing. The dates are sent as null together with `isEnabled: false`, so no earlier
  // period is passed along.
  unfeaturePosts: (posts: Posts): Promise<boolean> =>
    postsHelper.updatePromotingSchedule(posts, {
      isEnabled: false,
      schedule: { timeZone: null, startDate: null, endDate: null, endAt: null },
    }),

  // Both messages are made before anything is sent, so `count` is the number of posts asked for,
  // not of those that succeeded: four posts give "4 posts successfully featured."
  updatePromotingSchedule: (posts: Posts, promotingSchedule: PromotingSchedule): Promise<boolean> =>
    carryOut(
      PostUpdate,
      posts,
      (all) => changeEach(all, (post) => anyPostClient.changePost(post, { promotingSchedule })),
      promotingSchedule.isEnabled
        ? {
            done: t('POSTS.FEATURE.DONE', '{{count | one: Post | other: # posts}} successfully featured.', {
              count: posts.length,
            }),
            failed: t('POSTS.FEATURE.FAILED', 'There was an error featuring your content.'),
          }
        : {
            done: t('POSTS.UNFEATURE.DONE', '{{count | one: Post | other: # posts}} successfully unfeatured.', {
              count: posts.length,
            }),
            failed: t('POSTS.UNFEATURE.FAILED', 'There was an error unfeaturing your content.'),
          },
    ),

  /** Asks before it takes a post away from the connector that keeps it up to date. */
  async openEditPost(post: FeedPost): Promise<void> {
    // Has to come before any editor opens. The check answers either at once or after a dialog, and
    // `await` takes both.
    if (!(await mayTakeFromConnector(post))) return
    if (post.postType === Page) await pagesHelper.openCreateOrEditPage(post)
    else if (post.postType === Story) await pagesHelper.openCreateOrStoryPage(post)
    else await editPost(post)
  },
}

/** What people have chosen for posts that couldn't be published, for the next try. */
const chosenFeeds = new Map<string, readonly { id: string; name: string }[]>()

/**
 * The common course of all batch actions. `change` has to resolve with what it couldn't change: if
 * it rejected, lists would hear a "start" and never a "success" or "error" after it.
 */
async function carryOut(
  type: PostEvent['type'],
  posts: Posts,
  change: (posts: Posts) => Promise<NotChanged[]>,
  { done, failed }: { done: string; failed: string },
): Promise<boolean> {
  // Lists get only id and type, and nothing is fired for an empty group. When all goes well there
  // is no "error" event.
  const tell = (state: PostEvent['state'], changed: Posts) => {
    const items = changed.map(({ id, postType }) => ({ id, postType }))
    if (items.length > 0) postUIService.fireEvent({ type, state, items })
  }
  tell('start', posts)
  const notChanged = await change(posts)
  // Failures are matched by id, so their order doesn't matter. With five posts and one id in the
  // set, four are told as "success" and one as "error".
  const ids = new Set(notChanged.map(({ id }) => id))
  const refused = posts.filter(({ id }) => ids.has(id))
  tell(
    'success',
    posts.filter(({ id }) => !ids.has(id)),
  )
  tell('error', refused)
  // Failures are known by id, so the names of all posts go along for the message.
  const named = posts.map((post) => ({ id: post.id, name: getPostName(post) }))
  return reportBatch(notChanged, named, done, failed).length === 0
}

/** All pages go with one request, and so do all stories. */
async function deleteAll(posts: Posts): Promise<NotChanged[]> {
  // Kinds that don't occur become empty lists. `others` keeps the remaining groups, such as events
  // and polls, which are flattened into one list below.
  const { Page: pages = [], Story: stories = [], ...others } = groupItemsByType(posts)
  // The three run side by side. A refused bulk request is caught in `deleteTogether`, so it
  // doesn't make the whole `Promise.all` reject.
  const notDeleted = await Promise.all([
    deleteTogether(pages, pageApiService.deletePages),
    deleteTogether(stories, storyApiService.deleteStories),
    changeEach(Object.values(others).flat(), deleteOne),
  ])
  return notDeleted.flat()
}

/**
 * Answers at once for an empty list, so no request goes out without ids. If a bulk request for 8
 * pages fails, 8 single ones follow, and only those that fail again are returned. `deleteByIds` is
 * called detached from its service, so it mustn't rely on `this`.
 */
async function deleteTogether(posts: Posts, deleteByIds: (ids: string[]) => PromiseLike<unknown>) {
  if (posts.length === 0) return []
  try {
    await deleteByIds(posts.map(({ id }) => id))
    return []
  } catch {
    // Nobody knows which of them the server has refused, and one that can't go doesn't keep the others.
    return changeEach(posts, deleteOne)
  }
}

/**
 * The lookup is passed as a function, so it isn't sent along with every removal. A post that is
 * already gone counts as deleted.
 */
const deleteOne = (post: ManagedPost) => deleteOnce(anyPostClient.removePost(post), () => postClient.getPost(post.id))

/**
 * No question for a post without an origin, or for one already overridden, as there is no
 * connector left to take it from. Otherwise the person's answer decides.
 */
function mayTakeFromConnector(post: FeedPost): boolean | Promise<boolean> {
  const { postOrigin } = post
  if (!postOrigin || postOrigin.syncStatus === PostOriginEnums.SyncStatus.Overridden) return true
  return modalService.confirm({
    title: `${t('COMMON.ACTIONS.EDIT', 'Edit')} ${getPostTypeLabel(post)}`,
    content: t(
      'COMMON.LABELS.EDIT_SYNCED_EDITABLE_POST_WARNING',
      'A connector keeps it up to date. Once you change it here, it no longer does.',
    ),
    confirmLabel: t('COMMON.LABELS.UNSYNC_AND_EDIT', 'Unsync and edit'),
    isDestructive: true,
  })
}
