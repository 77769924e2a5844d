import { getLocalTimeZone, today } from '@internationalized/date'
import { byField, byItem, type Join, repeatChange } from '~/platform/changes'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { isDeepEqual } from '~/platform/equality'
import { type LoadedOnce, loadOnce } from '~/platform/load-once'
import { isJustMade, isWithoutAnswer, saveOnce } from '~/platform/requests/lost-answers'
import { authorizationService } from '~/platform/session/authorization-service'
import { plainTextOf, type RichTextContent, richTextOf } from '~/platform/texts/rich-text'
import { anyPostClient } from '../any-post-client'
import type { EventSettings, EventSettingsDraft, FeedPost, PostDraft } from '../post'
import { postClient } from '../post-client'
import { postUIService } from '../post-ui-service'
import type { UserPost } from '../user-post'
import { userPostApiService } from '../user-post-api-service'
import { type EarlierPost, type StoredWords, wordFields } from './post-body'
import { type ReadPost, readPost } from './read-post'
import type { WrittenKind } from './written-post'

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
 * For one new post, which is never there twice. When its answer gets lost, it is looked for among its author's newest
 * posts. Make it when somebody begins to write: it reads which posts are there already.
 */
export function createPostSender(kind: WrittenKind, idsFromLastVisit?: string[]): PostSender {
  const lists = new Map<string, LoadedOnce<string[]>>()
  /** Publishers also write in somebody else's name. What is for later stands in a list of its own. */
  const earlierOf = (draft: PostDraft = {}) => {
    const key = `${authorOf(draft)} ${isForLater(draft)}`
    const list =
      lists.get(key) ?? loadOnce(async () => idsFromLastVisit ?? (await readNewest(kind, draft)).map(({ id }) => id))
    lists.set(key, list)
    return list
  }
  // It is asked for again when somebody posts.
  earlierOf()
    .load()
    .catch(() => {})

  let triedAt: number | undefined
  const find = async (draft: PostDraft) => {
    const known = idsFromLastVisit ?? earlierOf(draft).result
    const isNew = (post: NewPost) => (known ? !known.includes(post.id) : isJustMade(post, triedAt))
    return (await readNewest(kind, draft)).find((post) => isNew(post) && isSamePost(post, draft))
  }
  const createOnce = saveOnce<PostDraft, Saved>(anyPostClient.createPost, find, idsFromLastVisit !== undefined)
  return {
    async send(draft, keep) {
      if (triedAt === undefined) {
        // Whoever can't read them can post all the same. From then on, the new one may be among them.
        await earlierOf(draft)
          .load()
          .catch(() => {})
        triedAt = Date.now()
      }
      keep?.()
      const { id } = await createOnce(draft)
      if (!isForLater(draft)) postUIService.fireEvent({ type: PostCreate, state: 'success', items: [{ id }] })
      return { id }
    },
    get earlierIds() {
      const read = [...lists.values()].flatMap(({ result }) => (result ? [result] : []))
      return (triedAt ?? idsFromLastVisit) && read.length > 0 ? read.flat() : undefined
    },
  }
}

/** Lists don't show it yet. */
export const isForLater = ({ postSchedule }: Pick<PostDraft, 'postSchedule'>): boolean =>
  (postSchedule?.startDate ?? '').slice(0, 10) > today(getLocalTimeZone()).toString()

interface Rewording {
  /** As for `readPost`. */
  fromHtml?: (html: string) => RichTextContent
  /** Asks when somebody else has changed the same words: nothing is sent unless one's own hold. */
  keepsOwnWords(theirs: ReadPost): Promise<boolean>
}

/**
 * Sends what `findChanges` found, and nothing else; lists hear of it. Of its lists, such as tags and files, and of the
 * settings of an event, others may have changed some meanwhile: what they did stays.
 */
export function createChangeSender(
  { id, postType, draft: before, words }: Pick<EarlierPost, 'id' | 'postType' | 'draft' | 'words'>,
  { fromHtml, keepsOwnWords }: Rewording,
): (changes: PostDraft) => Promise<Saved | undefined> {
  let theirs: Promise<ReadPost> | undefined
  /** What the person knows of. */
  let known = words

  /** Nothing while it isn't settled whose words hold. */
  async function joinChanges(changes: PostDraft): Promise<PostDraft | undefined> {
    const names = joinedNames.filter((name) => changes[name])
    if (names.length === 0 && !wordFields.some((name) => changes[name] !== undefined)) return changes
    // After a lost answer they may hold one's own changes already, and a new file would be there twice.
    theirs ??= readPost(id, fromHtml)
    const newest = await theirs
    const { draft: current, words: now } = newest.earlier
    let isClash = isReworded(changes, known, now)
    const joined = names.map((name) => {
      const nothing = name === 'postSettings' ? {} : []
      const change = { before: before[name] ?? nothing, after: changes[name] ?? nothing }
      const onClash = () => void (isClash ||= name === 'options')
      return [name, repeatChange<object>(current[name] ?? nothing, change, joins[name], onClash)]
    })
    const isNews = !now.updatedAt || now.updatedAt !== known.updatedAt
    if (isClash && isNews && !(await keepsOwnWords(newest))) return undefined
    known = now
    return { ...changes, ...Object.fromEntries(joined) }
  }

  return async (changes) => {
    try {
      const joined = await joinChanges(changes)
      if (!joined) {
        theirs = undefined
        return undefined
      }
      await anyPostClient.changePost({ id, postType }, joined)
    } catch (failure) {
      if (!isWithoutAnswer(failure)) theirs = undefined
      throw failure
    }
    postUIService.fireEvent({ type: PostUpdate, state: 'success', items: [{ id }] })
    return { id }
  }
}

/** Whether somebody else has changed the title, or the text, that is to be replaced. */
function isReworded(changes: PostDraft, before: StoredWords, now: StoredWords): boolean {
  const { title, captionContent, article = changes.text } = changes
  const isTitleOther = title !== undefined && ![before.title, title].includes(now.title)
  const isTextNew = (captionContent ?? article) !== undefined
  const own = captionContent?.content ?? article
  return isTitleOther || (isTextNew && ![bodyOf(before), own].some((text) => isDeepEqual(text, bodyOf(now))))
}

const bodyOf = ({ captionContent, article, caption }: StoredWords) => richTextOf(captionContent) ?? (article || caption)

const joinedNames = ['tags', 'feedIds', 'praisedPeople', 'options', 'attachments', 'postSettings'] as const

const joinItems = <Item>(keyOf: (item: Item) => string) => byItem(keyOf) as Join<object>
const joins: Record<(typeof joinedNames)[number], Join<object>> = {
  tags: joinItems((tag: string) => tag),
  feedIds: joinItems((id: string) => id),
  praisedPeople: joinItems(({ userId }: NonNullable<PostDraft['praisedPeople']>[number]) => userId),
  options: joinItems(({ id }: NonNullable<PostDraft['options']>[number]) => id),
  attachments: joinItems(
    ({ contentId, workspaceUrl = '' }: NonNullable<PostDraft['attachments']>[number]) => contentId ?? workspaceUrl,
  ),
  postSettings(sides, onClash) {
    const locations = joinItems(({ locationId = '', name = '' }: EventLocation) => locationId || name)
    const joined = byField<object>({ locations })(sides, onClash)
    // One's new start and somebody else's new end may be no time at all.
    return isDeepEqual(timeOf(sides.before), timeOf(sides.mine)) ? joined : { ...joined, ...timeOf(sides.mine) }
  },
}

type EventLocation = NonNullable<EventSettings['locations']>[number]

const timeOf = ({ isAllDay, startAt, endAt, timeZone, timezone }: EventSettingsDraft = {}) => ({
  isAllDay,
  startAt,
  endAt,
  timeZone,
  timezone,
})

const authorOf = ({ authors }: PostDraft): string | undefined =>
  authors?.[0]?.userId ?? authorizationService.getCurrentUser()?.id

/** Each service lists only its own kinds; the feed has all of them. */
async function readNewest(kind: WrittenKind, draft: PostDraft): Promise<NewPost[]> {
  if (kind === 'post') return (await userPostApiService.getUserPosts({ limit: 10, sortBy: '-createdAt' })).items
  const list = isForLater(draft) ? newestOfPlanned : {}
  return (await postClient.getPosts({ limit: 10, authorIds: authorOf(draft), ...list })).items
}

/** By themselves they stand in the order in which they will be seen. */
const newestOfPlanned = { sortBy: '-createdAt', filters: [{ key: 'status', value: 'Scheduled' }] }

type NewPost = Pick<UserPost, 'id' | 'createdAt' | 'title' | 'caption' | 'captionContent' | 'feeds' | 'postType'>

function isSamePost({ title = '', caption = '', captionContent, feeds, postType }: NewPost, draft: PostDraft): boolean {
  const isThere = feeds.length === 0 || feeds.some(({ feedId = '' }) => draft.feedIds?.includes(feedId))
  const isOfKind = !postType || postType === draft.postType
  if (!isThere || !isOfKind || wordsOf(title) !== wordsOf(draft.title)) return false
  // Servers make the caption of a poll themselves.
  if (draft.caption === undefined) return true
  const [text, written] = [richTextOf(captionContent), richTextOf(draft.captionContent)]
  return text && written
    ? wordsOf(plainTextOf(text)) === wordsOf(plainTextOf(written))
    : wordsOf(caption) === wordsOf(draft.caption)
}

/** Servers may write the same text in another way. */
const wordsOf = (text = '') => text.replaceAll(/\s+/g, ' ').trim()
