import { observable } from 'mobx'
import { type ArticleType, articlePosts } from '~/data/pages/article-posts'
import { postUIService } from '~/data/posts/post-ui-service'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { change } from '~/platform/records'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** A page or a story that is being made. Its editor then takes the place of the screen on show: "back" leads past that. */
export function createNewPost(postType: ArticleType, feedIds: readonly string[]) {
  const client = articlePosts[postType]
  const state = observable<{ failure: unknown }>({ failure: undefined }, {}, { deep: false })
  let isWanted = false
  let isBegun = false

  async function create(): Promise<void> {
    if (isBegun) return
    isBegun = true
    change(state, { failure: undefined })
    try {
      const { id } = await client.createPost()
      if (isWanted && feedIds.length > 0) await client.filePost(id, feedIds).catch(tellOfMissingPlace)
      if (!isWanted || routerService.isLeaving()) {
        // Somebody has thought better of it.
        await client.removePost(id).catch(() => {})
        return
      }
      tellOfNew(id, postType)
      const name = postType === 'page' ? 'browsePageEdit' : 'browseStoryEdit'
      await routerService.goTo({ state: name, params: { id } }, { location: 'replace' })
    } catch (failure) {
      isBegun = false
      change(state, { failure })
    }
  }
  return {
    state,
    create,
    /** Answers how to leave. */
    begin(): () => void {
      isWanted = true
      void create()
      return () => void (isWanted = false)
    },
  }
}

const tellOfMissingPlace = (): void =>
  void notificationHelper.showWarning(
    t('EMPLOYEEAPP.PAGES.ERRORS.NOT_FILED', 'It has no place yet where people find it. Choose one before you publish.'),
  )

const tellOfNew = (id: string, postType: ArticleType): void =>
  postUIService.fireEvent({
    type: ConsoleEventEnums.Posts.PostCreate,
    state: 'success',
    items: [{ id, postType: postType === 'page' ? FeedEnums.PostType.Page : FeedEnums.PostType.Story }],
  })
