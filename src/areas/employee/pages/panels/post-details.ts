import { observable } from 'mobx'
import { articlePosts, type ArticlePost } from '~/data/pages/article-posts'
import type { Page } from '~/data/pages/page'
import { postUIService } from '~/data/posts/post-ui-service'
import { ovQueryClient } from '~/parts/screens/query-client'
import { byField, byItem, type Change, findChangedFields, repeatChange } from '~/platform/changes'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { change } from '~/platform/records'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { t } from '~/platform/texts/texts'

/** What belongs to a post in all of its languages. */
export interface DetailFields {
  tags: readonly string[]
  authorIds: readonly string[]
  /** Where people find it. */
  feedIds: readonly string[]
}

export type PostDetails = ReturnType<typeof createPostDetails>

const readDetails = ({ tags, authors, feeds }: Page): DetailFields => ({
  tags,
  authorIds: authors.map(({ userId }) => userId),
  feedIds: feeds.map(({ feedId }) => feedId),
})

/** Saved one after the other, as soon as somebody has chosen. */
export function createPostDetails(edited: ArticlePost, post: Page) {
  const details = observable({ fields: readDetails(post) }, {}, { deep: false })
  let saving = Promise.resolve(true)
  return {
    get fields() {
      return details.fields
    },
    change(changes: Partial<DetailFields>): void {
      const before = details.fields
      const after = { ...before, ...changes }
      change(details, { fields: after })
      const request = saving.then(async () => {
        try {
          await saveDetails(edited, { before, after })
          return true
        } catch (failure) {
          // What was chosen since then stays.
          change(details, { fields: repeatChange(details.fields, { before: after, after: before }, separately) })
          tellFailure(failure, t('EMPLOYEEAPP.PAGES.ERRORS.DETAILS', 'That wasn’t saved. Please try again.'))
          return false
        }
      })
      saving = request
      // They have been told, and what stands here is what the server has.
      void request.then(() => {
        if (saving === request) saving = Promise.resolve(true)
      })
    },
    /** Whether those that are on their way reach the server. */
    save: (): Promise<boolean> => saving,
  }
}

const separately = byField<DetailFields>({
  tags: byItem((tag) => tag),
  authorIds: byItem((id) => id),
  feedIds: byItem((id) => id),
})

/** Sends only what is new, so that what colleagues have changed meanwhile stays. */
async function saveDetails({ postId, postType }: ArticlePost, changes: Change<DetailFields>): Promise<void> {
  const client = articlePosts[postType]
  const current = readDetails(await client.getPost(postId))
  const { feedIds, tags, authorIds } = findChangedFields(current, repeatChange(current, changes, separately))
  if (feedIds) await client.filePost(postId, feedIds)
  if (tags || authorIds) {
    await client.patchPost(postId, {
      ...(tags && { tags: [...tags] }),
      ...(authorIds && { authors: authorIds.map((userId) => ({ userId })) }),
    })
  }
  tellChange({ postId, postType })
  // In another place, people may have other rights.
  await ovQueryClient.invalidateQueries({ queryKey: ['editedPost', postType, postId] })
}

/** Lists of posts and of pages hear of it. */
export const tellChange = ({ postId, postType }: ArticlePost): void =>
  postUIService.fireEvent({
    type: ConsoleEventEnums.Posts.PostUpdate,
    state: 'success',
    items: [{ id: postId, postType: postType === 'page' ? FeedEnums.PostType.Page : FeedEnums.PostType.Story }],
  })
