import { topicApiService } from '~/data/feeds/topic-api-service'
import type { Page } from '~/data/pages/page'
import { pagesHelper } from '~/data/pages/pages-helper'
import type { PageMenuAction } from '~/data/pages/pages-menu'
import type { ManagedPost } from '~/data/posts/managing/managed-post'
import { postsHelper } from '~/data/posts/managing/posts-helper'
import { mergePages } from '~/parts/posts/actions/merge-pages'
import { modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { t } from '~/platform/texts/texts'

/** Does with pages what somebody has chosen in their menu. In the list of a topic they can be taken out of it. */
export async function actOnPages(action: PageMenuAction, pages: readonly Page[], topicId?: string): Promise<void> {
  const [page] = pages
  const posts = pages.map((one) => ({ ...one, postType: FeedEnums.PostType.Page }))
  const actions: Record<PageMenuAction, () => Promise<unknown> | undefined> = {
    edit: () => page && pagesHelper.openCreateOrEditPage({ id: page.id }),
    merge: () => mergePages(pages),
    publish: () => postsHelper.publishPosts(posts),
    unpublish: () => postsHelper.unpublishPosts(posts),
    delete: () => postsHelper.deletePosts(posts),
    remove: () => (topicId ? removeFromTopic(topicId, posts) : undefined),
  }
  await actions[action]()
}

async function removeFromTopic(topicId: string, posts: readonly (Page & ManagedPost)[]): Promise<void> {
  const isSure = await modalService.confirm({
    title: t('PAGES.REMOVE.TITLE', 'Remove Confirmation'),
    content: t('PAGES.REMOVE.TEXT', 'You are about to remove {{pages}} from this topic. Do you wish to proceed?', {
      pages: postsHelper.getItemsNameLabel(posts),
    }),
    confirmLabel: t('COMMON.ACTIONS.REMOVE', 'Remove'),
  })
  if (!isSure) return
  try {
    await topicApiService.deletePagesFromTopic(
      topicId,
      posts.map(({ id }) => id),
    )
    tellChanged(posts)
  } catch (failure) {
    tellFailure(
      failure,
      t(
        'PAGES.REMOVE.FAILED',
        'Error removing the {{count | one: page | other: pages}} from topic. Please try again.',
        { count: posts.length },
      ),
    )
  }
}

/** Lets people choose pages that are already there. */
export async function addPages(topicId: string): Promise<void> {
  const pages = await pagesHelper.openPagePickerModal({ excludeFeedIds: topicId })
  if (pages.length === 0) return
  try {
    await topicApiService.addPagesToTopic(
      topicId,
      pages.map(({ id }) => id),
    )
    tellChanged(pages)
  } catch (failure) {
    tellFailure(failure, t('PAGES.ADD.FAILED', 'Failed to add pages to topic. Please try again.'))
  }
}

const tellChanged = (pages: readonly Page[]): void =>
  pagesHelper.fireEvent({ type: ConsoleEventEnums.Pages.PageUpdate, state: 'success', items: pages })
