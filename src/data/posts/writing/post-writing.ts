import { observable, runInAction } from 'mobx'
import { change } from '~/platform/records'
import { authorizationService } from '~/platform/session/authorization-service'
import type { RichTextContent } from '~/platform/texts/rich-text'
import { notificationHelper, type Toast } from '~/platform/toasts'
import type { FeedPost, PostAttachment } from '../post'
import { isFeedPublisher } from '../post-rights'
import { type Attachments, createAttachments, type WrittenAttachment } from './attachments'
import { notFeatured } from './featuring'
import { chooseFiles } from './file-kinds'
import { keepUpToDate, keptPosts } from './kept-post'
import { describeSaved } from './outcomes'
import { buildPostPayload, type EarlierPost, findChanges, getPostType, withWordsOf } from './post-body'
import { type ReadPost, readPost } from './read-post'
import { createChangeSender, createPostSender, type PostSender } from './send-post'
import { askWhoseWords } from './whose-words'
import { hasNoText, type PostTarget, takesText, takesTitle, type WrittenKind, type WrittenPost } from './written-post'

type EmbedType = NonNullable<PostAttachment['embedType']>

/** A post in somebody's hands, with its files. It changes in place. */
export interface PostInHand {
  post: WrittenPost
  attachments: Attachments
  /** Never more than one. */
  cover: Attachments
  /** What people have to choose again, since the page ended before it was up. */
  lostFiles: readonly string[]
  /** From an earlier visit, in which the post may have gone out. */
  earlierIds?: string[]
}

interface Files extends Partial<Pick<PostInHand, 'lostFiles' | 'earlierIds'>> {
  attachments?: WrittenAttachment[]
  cover?: WrittenAttachment
}

/** With files that it had, or that the device has kept. */
export const takeInHand = (post: WrittenPost, files: Files = {}, maxDownloads?: number): PostInHand =>
  observable(
    {
      post,
      attachments: createAttachments(files.attachments, maxDownloads),
      cover: createAttachments(files.cover && [files.cover]),
      lostFiles: files.lostFiles ?? [],
      earlierIds: files.earlierIds,
    },
    {},
    { deep: false },
  )

interface Composer {
  /** Of a post that is there, to be changed. */
  postId?: string
  /** Where somebody began to write: see `keptPosts`. */
  place: string
  /** How many files a post may offer. */
  maxDownloads?: number
  /** For one that writes formatted texts: makes them of markup. */
  fromHtml?: (html: string) => RichTextContent
  /** What somebody goes on with, or begins. */
  open(kind: WrittenKind, author: WrittenPost['author'], kept: ReturnType<typeof keptPosts.read>): PostInHand
  /** Chosen before the composer opened. */
  files?: Promise<File[]>
  embedType?: EmbedType
  addFiles(files: readonly File[], as?: EmbedType): void
  /** Reads what a new post needs to know. After a failure that happens again. */
  prepare(isFirstTime: boolean): void
  /** Takes what else it needs of a post that is there, or fails. */
  take?(found: ReadPost): void
  /** Whether the person decides what is featured there. */
  runs(feed: PostTarget): boolean
  /** Whether the person writes there in somebody else's name. */
  mayNameAuthor?(feed: PostTarget): boolean
  /** Nothing is missing. */
  isReady(): boolean
  tellFailure(failure: unknown): Toast
}

/**
 * What all composers do with a post, from its first letter until the server has it. They add what is their own:
 *
 *     const composer = extendObservable(writing, { get problem() { … } })
 */
export function createPostWriting(firstKind: WrittenKind, composer: Composer) {
  const { postId, place, maxDownloads, fromHtml, mayNameAuthor = isPublisher } = composer
  const { id = '', name = '' } = authorizationService.getCurrentUser() ?? {}
  /** One for each kind that somebody tries. */
  const drafts = observable.array<PostInHand>([], { deep: false })
  const senders = new Map<WrittenKind, PostSender>()
  /** What is out or given up, and stays on the device no more. */
  const done = new Set<PostInHand>()
  let earlier: EarlierPost | undefined
  let sendChanges: ReturnType<typeof createChangeSender> | undefined
  let hasBegun = false
  let lastFailure: Toast | undefined

  const writing = observable(
    {
      state: (postId ? 'loading' : 'writing') as 'loading' | 'failed' | 'writing' | 'posting',
      /** What is on show. */
      draft: open(firstKind),

      get post(): WrittenPost {
        return writing.draft.post
      },
      get isEdit(): boolean {
        return postId !== undefined
      },
      get isPosting(): boolean {
        return writing.state === 'posting'
      },
      get postType(): FeedPost['postType'] {
        return getPostType(writing.post, writing.draft.attachments.items)
      },

      /** Of a post that was there before. */
      get changes() {
        // Reading the state first lets whoever watches hear when the post has come.
        return writing.state === 'loading' || !earlier ? {} : findChanges(earlier.draft, write())
      },
      /** Whether somebody would miss it. */
      get changesMade(): boolean {
        return writing.isEdit ? Object.keys(writing.changes).length > 0 : isWorthKeeping(writing.draft)
      },
      /** Whether something goes with the page. A new post is kept, but for the files that aren't up yet. */
      get isAtRisk(): boolean {
        const isGoingUp = (draft: PostInHand) => filesOf(draft).some(({ state }) => state === 'uploading')
        return writing.isEdit ? writing.changesMade : drafts.some(isGoingUp)
      },

      /** Whoever runs a feed decides what is featured there. */
      get canFeature(): boolean {
        return writing.post.feeds.some(composer.runs)
      },
      /** Whether the person may write in somebody else's name: everywhere where the post goes. */
      get canChooseAuthor(): boolean {
        const { feeds } = writing.post
        return feeds.length > 0 && feeds.every(mayNameAuthor)
      },

      /** Reads what there is to know. After a failure it can be called again. */
      begin(): void {
        if (hasBegun && writing.state !== 'failed') return
        const isFirstTime = !hasBegun
        hasBegun = true
        if (postId) return void read(postId)
        runInAction(() => (writing.state = 'writing'))
        prepareSender()
        composer.prepare(isFirstTime)
        if (isFirstTime) void composer.files?.then((chosen) => writing.addFiles(chosen, composer.embedType))
      },

      /** Goes on in another kind, as it was left or anew. */
      open: (kind: WrittenKind): PostInHand => drafts.find(({ post }) => post.kind === kind) ?? open(kind),
      show(draft: PostInHand): void {
        runInAction(() => (writing.draft = draft))
        prepareSender()
      },

      /** What the places don't allow goes. */
      chooseFeeds(feeds: readonly PostTarget[]): void {
        const { post } = writing
        runInAction(() => {
          post.feeds = [...feeds]
          if (writing.isEdit) return
          if (!writing.canFeature) post.featuring = notFeatured
          if (!writing.canChooseAuthor) post.author = { id, name }
        })
      },

      /** Lets people choose files, to be shown in the post or to be offered with it. */
      async openAttachmentFileBrowser(as: EmbedType): Promise<void> {
        writing.addFiles(await chooseFiles(as === 'Inline' ? 'media' : 'files'), as)
      },
      addFiles: composer.addFiles,

      /** Keeps on the device what people write. Answers how to stop. */
      keep: (): (() => void) => keepUpToDate(() => drafts.map(fingerprint).join(), keepAll),

      /** Forgets what is on show, because it is out or nobody wants it. What was begun in another kind stays. */
      finish(): void {
        const { draft } = writing
        done.add(draft)
        draft.attachments.stop()
        draft.cover.stop()
        if (!postId) keptPosts.remove(draft.post.kind, place)
      },

      /** Answers the post once the server has it. Nothing when it failed, or when something is missing. */
      async send(): Promise<Pick<FeedPost, 'id'> | undefined> {
        if (writing.state !== 'writing' || !composer.isReady()) return undefined
        const { changes, draft } = writing
        lastFailure?.api.close()
        runInAction(() => (writing.state = 'posting'))
        try {
          const saved = sendChanges
            ? await sendChanges(changes)
            : await prepareSender().send(write(), () => keepDraft(draft))
          if (saved) {
            writing.finish()
            notificationHelper.showSuccess(describeSaved(writing))
            return saved
          }
        } catch (failure) {
          lastFailure = composer.tellFailure(failure)
        }
        runInAction(() => (writing.state = 'writing'))
        return undefined
      },
    },
    {},
    { deep: false },
  )

  function open(kind: WrittenKind): PostInHand {
    const draft = composer.open(kind, { id, name }, postId ? undefined : keptPosts.read(kind, place))
    runInAction(() => drafts.push(draft))
    return draft
  }

  async function read(post: string) {
    runInAction(() => (writing.state = 'loading'))
    try {
      const found = await readPost(post, fromHtml)
      composer.take?.(found)
      goOnFrom(found.earlier)
      runInAction(() => {
        writing.draft = takeInHand(found.post, found, maxDownloads)
        writing.state = 'writing'
      })
    } catch {
      runInAction(() => (writing.state = 'failed'))
    }
  }

  function goOnFrom(before: EarlierPost) {
    earlier = before
    sendChanges = createChangeSender(before, { fromHtml, keepsOwnWords })
  }

  /** Somebody else has changed the same words since they were read here. */
  async function keepsOwnWords(theirs: ReadPost): Promise<boolean> {
    const choice = await askWhoseWords(theirs.post)
    if (choice === 'theirs' && earlier) {
      const { title, article, captionContent, poll } = theirs.post
      change(writing.post, { title, article, captionContent, poll: { ...writing.post.poll, options: poll.options } })
      goOnFrom(withWordsOf(theirs.earlier, earlier))
    }
    return choice === 'mine'
  }

  /** It has to know which posts are there before this one. */
  function prepareSender(): PostSender {
    const { post, earlierIds } = writing.draft
    const sender = senders.get(post.kind) ?? createPostSender(post.kind, earlierIds)
    senders.set(post.kind, sender)
    return sender
  }

  function write() {
    const { post, draft, canFeature } = writing
    const files = { cover: draft.cover.items[0], attachments: draft.attachments.items }
    const payload = buildPostPayload(post, files, earlier)
    // Nobody else is asked whether it is featured.
    if (!canFeature && !earlier) delete payload.promotingSchedule
    return payload
  }

  function keepAll() {
    if (postId) return
    for (const draft of drafts) {
      if (done.has(draft)) continue
      if (isWorthKeeping(draft)) keepDraft(draft)
      else keptPosts.remove(draft.post.kind, place)
    }
  }

  function keepDraft({ post, attachments, cover, lostFiles, earlierIds }: PostInHand) {
    keptPosts.write(place, {
      post,
      attachments: attachments.items,
      cover: cover.items[0],
      lostFiles: [...lostFiles],
      earlierIds: senders.get(post.kind)?.earlierIds ?? earlierIds,
    })
  }

  return writing
}

const isPublisher = ({ id, subtitle = '' }: PostTarget) => isFeedPublisher({ id, subType: subtitle })

const filesOf = ({ attachments, cover }: PostInHand) => [...attachments.items, ...cover.items]

function isWorthKeeping({ post, attachments, cover }: PostInHand): boolean {
  const { kind, title, poll, praise } = post
  return (
    (takesTitle(kind) && title.trim() !== '') ||
    (takesText(kind) && (!hasNoText(post) || attachments.items.length > 0)) ||
    (kind === 'event' && cover.items.length > 0) ||
    (kind === 'poll' && poll.options.some(({ value }) => value.trim())) ||
    (kind === 'praise' && praise.praisedPeople.length > 0)
  )
}

/** Another one whenever something changes that is kept. */
const fingerprint = (draft: PostInHand): string =>
  JSON.stringify([draft.post, filesOf(draft).map((file) => [file.id, file.state, file.embedType])])
