import { loadOnce } from '~/platform/load-once'
import { saveOnce } from '~/platform/requests/lost-answers'
import type { Task } from '~/platform/requests/task'
import type { FeedPost, PostDraft } from '../post'
import { postClient } from '../post-client'
import type { UserPost } from '../user-post'
import { userPostApiService } from '../user-post-api-service'
import { isUserPostType } from './post-body'

type Saved = Pick<FeedPost, 'id'>

export interface PostSender {
  send(draft: PostDraft): Promise<Saved>
  /** The newest posts from before the first try. Whatever tries again on a later visit needs them. */
  readonly earlierIds: string[] | undefined
}

/**
 * For one new post, which is never there twice. When its answer gets lost, it is looked for among the person's newest
 * posts. Make it when somebody begins to write: it reads which posts are there already.
 */
export function createPostSender(idsFromLastVisit?: string[]): PostSender {
  const earlier = loadOnce(async () => idsFromLastVisit ?? (await readNewest()).map(({ id }) => id))
  // It is asked for again when somebody posts.
  earlier.load().catch(() => {})

  const find = async (draft: PostDraft) => {
    const known = await earlier.load()
    return (await readNewest()).find((post) => !known.includes(post.id) && isSamePost(post, draft))
  }
  const createOnce = saveOnce<PostDraft, Saved>(createPost, find, idsFromLastVisit !== undefined)
  return {
    async send(draft) {
      // Whoever can't read them can post all the same.
      await earlier.load().catch(() => {})
      const { id } = await createOnce(draft)
      return { id }
    },
    get earlierIds() {
      return earlier.result
    },
  }
}

/** Sends only what is in the draft. */
export async function sendPostChanges(
  { id, postType }: Pick<FeedPost, 'id' | 'postType'>,
  changes: PostDraft,
): Promise<Saved> {
  const draft = { ...changes, id }
  await (isUserPostType(postType) ? userPostApiService.patchUserPost(draft) : postClient.updatePost(draft))
  return { id }
}

const createPost = (draft: PostDraft): Task<Saved> =>
  draft.postType && isUserPostType(draft.postType)
    ? userPostApiService.createUserPost(draft)
    : postClient.createPost(draft)

const readNewest = async (): Promise<UserPost[]> =>
  (await userPostApiService.getUserPosts({ limit: 10, sortBy: '-createdAt' })).items

function isSamePost({ title = '', caption = '', feeds }: UserPost, draft: PostDraft): boolean {
  const isThere = feeds.length === 0 || feeds.some(({ feedId = '' }) => draft.feedIds?.includes(feedId))
  return isThere && wordsOf(title) === wordsOf(draft.title) && wordsOf(caption) === wordsOf(draft.caption)
}

/** Servers may write the same text in another way. */
const wordsOf = (text = '') => text.replaceAll(/\s+/g, ' ').trim()
