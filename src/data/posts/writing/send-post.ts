import { getLocalTimeZone, today } from '@internationalized/date'
import { byItem, type Join, repeatChange } from '~/platform/changes'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { loadOnce } from '~/platform/load-once'
import { isWithoutAnswer, saveOnce } from '~/platform/requests/lost-answers'
import { plainTextOf } from '~/platform/texts/rich-text'
import { anyPostClient } from '../any-post-client'
import type { FeedPost, PostDraft } from '../post'
import { postUIService } from '../post-ui-service'
import type { UserPost } from '../user-post'
import { userPostApiService } from '../user-post-api-service'
import type { EarlierPost } from './post-body'
import { readPost } from './read-post'

type Saved = Pick<FeedPost, 'id'>

const { PostCreate, PostUpdate } = ConsoleEventEnums.Posts

export interface PostSender {
  /**
   * Lists hear of the post by themselves, unless it is to be seen later. `keep` is called right before the post goes out: if
   * the page ends after that, the next visit has to look for the post first.
   */
  send(draft: PostDraft, keep?: () => void): Promise<Saved>
  /** Once the server may have the post: the newest ones from before. To be kept with it for a later visit. */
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
  let hasTried = idsFromLastVisit !== undefined
  const createOnce = saveOnce<PostDraft, Saved>(anyPostClient.createPost, find, idsFromLastVisit !== undefined)
  return {
    async send(draft, keep) {
      // Whoever can't read them can post all the same.
      await earlier.load().catch(() => {})
      hasTried = true
      keep?.()
      const { id } = await createOnce(draft)
      if (!isForLater(draft)) postUIService.fireEvent({ type: PostCreate, state: 'success', items: [{ id }] })
      return { id }
    },
    get earlierIds() {
      return hasTried ? earlier.result : undefined
    },
  }
}

/** Lists don't show it yet. */
export const isForLater = ({ postSchedule }: Pick<PostDraft, 'postSchedule'>): boolean =>
  (postSchedule?.startDate ?? '').slice(0, 10) > today(getLocalTimeZone()).toString()

/**
 * Sends what `findChanges` found, and nothing else; lists hear of it. Of its tags, its files and a poll's options, others may
 * have changed some meanwhile: what they did stays.
 */
export function createChangeSender(
  earlier: Pick<EarlierPost, 'id' | 'postType' | 'draft'>,
): (changes: PostDraft) => Promise<Saved> {
  const { id, postType, draft: before } = earlier
  let theirs: Promise<PostDraft> | undefined

  async function joinLists(changes: PostDraft): Promise<PostDraft> {
    const names = listNames.filter((name) => changes[name])
    if (names.length === 0) return changes
    // After a lost answer they may hold one's own changes already, and a new file would be there twice.
    theirs ??= readPost(id).then((now) => now.earlier.draft)
    const current = await theirs
    const joined = names.map((name) => {
      const change = { before: before[name] ?? [], after: changes[name] ?? [] }
      return [name, repeatChange<readonly unknown[]>(current[name] ?? [], change, joins[name])]
    })
    return { ...changes, ...Object.fromEntries(joined) }
  }

  return async (changes) => {
    try {
      await anyPostClient.changePost({ id, postType }, await joinLists(changes))
    } catch (failure) {
      if (!isWithoutAnswer(failure)) theirs = undefined
      throw failure
    }
    postUIService.fireEvent({ type: PostUpdate, state: 'success', items: [{ id }] })
    return { id }
  }
}

const listNames = ['tags', 'options', 'attachments'] as const
type ListName = (typeof listNames)[number]

const joinBy = <Item>(keyOf: (item: Item) => string) => byItem(keyOf) as Join<readonly unknown[]>
const joins: Record<ListName, Join<readonly unknown[]>> = {
  tags: joinBy((tag: string) => tag),
  options: joinBy(({ id }: NonNullable<PostDraft['options']>[number]) => id),
  attachments: joinBy(
    ({ contentId, workspaceUrl = '' }: NonNullable<PostDraft['attachments']>[number]) => contentId ?? workspaceUrl,
  ),
}

const readNewest = async (): Promise<UserPost[]> =>
  (await userPostApiService.getUserPosts({ limit: 10, sortBy: '-createdAt' })).items

function isSamePost(
  { title = '', caption = '', captionContent, feeds, postType }: UserPost,
  draft: PostDraft,
): boolean {
  const isThere = feeds.length === 0 || feeds.some(({ feedId = '' }) => draft.feedIds?.includes(feedId))
  const isOfKind = !postType || postType === draft.postType
  if (!isThere || !isOfKind || wordsOf(title) !== wordsOf(draft.title)) return false
  // Servers make the caption of a poll themselves.
  if (draft.caption === undefined) return true
  return captionContent && draft.captionContent
    ? wordsOf(plainTextOf(captionContent.content)) === wordsOf(plainTextOf(draft.captionContent.content))
    : wordsOf(caption) === wordsOf(draft.caption)
}

/** Servers may write the same text in another way. */
const wordsOf = (text = '') => text.replaceAll(/\s+/g, ' ').trim()
