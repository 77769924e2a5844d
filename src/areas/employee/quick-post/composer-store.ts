import { observable, runInAction } from 'mobx'
import { contentHelper } from '~/data/library/content-helper'
import type { FeedPost } from '~/data/posts/post'
import { isFeedEditor, isFeedPublisher } from '~/data/posts/post-rights'
import { type QuickPost, quickPostHelper } from '~/data/posts/quick-post-helper'
import { createAttachments } from '~/data/posts/writing/attachments'
import { chooseFiles } from '~/data/posts/writing/file-kinds'
import { notFeatured } from '~/data/posts/writing/featuring'
import { keepUpToDate, keptPosts } from '~/data/posts/writing/kept-post'
import { describeSaved } from '~/data/posts/writing/outcomes'
import { buildPostPayload, type EarlierPost, findChanges, getPostType } from '~/data/posts/writing/post-body'
import { findPostTarget, findPostTargets } from '~/data/posts/writing/post-targets'
import { readPost } from '~/data/posts/writing/read-post'
import { createChangeSender, createPostSender, type PostSender } from '~/data/posts/writing/send-post'
import { readSocialOptions } from '~/data/posts/writing/social'
import { createWrittenPost, type PostTarget } from '~/data/posts/writing/written-post'
import { authorizationService } from '~/platform/session/authorization-service'
import { t } from '~/platform/texts/texts'
import { createFailureMessage, notificationHelper } from '~/platform/toasts'
import { findMissing } from './what-is-missing'

export type Composer = ReturnType<typeof createComposer>

/** One opening of the composer: the post, its files, and what becomes of both. */
export function createComposer(model: QuickPost) {
  const { postId, files, embedType = 'Inline', supportFeaturing = true } = model
  const place = model.publishTo?.id ?? model.channelGroupId ?? ''
  const isOpen = !model.postType && !model.supportedPostTypes?.length
  const kind = writesEvent(model) || (isOpen && keptPosts.findKind(place) === 'event') ? 'event' : 'post'
  const { id = '', name = '' } = authorizationService.getCurrentUser() ?? {}
  const kept = postId ? undefined : keptPosts.read(kind, place)
  let sender: PostSender | undefined
  let earlier: EarlierPost | undefined
  let sendChanges: ReturnType<typeof createChangeSender> | undefined
  let hasBegun = false
  /** Nothing of it stays on the device any more. */
  let isOver = false

  const composer = observable({
    state: (postId ? 'loading' : 'writing') as 'loading' | 'failed' | 'writing' | 'posting',
    post: createWrittenPost(kind, { id, name }, kept?.post),
    attachments: createAttachments(kept?.attachments),
    /** Never more than one. */
    cover: createAttachments(kept?.cover && [kept.cover]),
    /** What people have to choose again, since the page ended before it was up. */
    lostFiles: kept?.lostFiles ?? [],
    supportAttachments: model.enableAttachments ?? true,
    /** What a post of the type "Content" shows. */
    contentId: undefined as string | undefined,
    /** What the person could write in its place: an event, or a post again. */
    otherKind: undefined as 'post' | 'event' | undefined,

    get isEdit(): boolean {
      return postId !== undefined
    },

    get isPosting(): boolean {
      return composer.state === 'posting'
    },

    get postType(): FeedPost['postType'] {
      return getPostType(composer.post, composer.attachments.items)
    },

    /** Whether somebody would miss it. */
    get changesMade(): boolean {
      if (composer.isEdit) return Object.keys(composer.changes).length > 0
      const { post, attachments, cover } = composer
      return Boolean(post.title.trim() || post.article.html) || attachments.items.length + cover.items.length > 0
    },

    /** Whether something goes with the page. A new post is kept, but for the files that aren't up yet. */
    get isAtRisk(): boolean {
      if (composer.isEdit) return composer.changesMade
      return [...composer.attachments.items, ...composer.cover.items].some(({ state }) => state === 'uploading')
    },

    /** The first place, since nobody chooses several here. */
    get feed(): PostTarget | null {
      return composer.post.feeds[0] ?? null
    },

    /** Of a post that was there before. */
    get changes() {
      // Reading the state first lets whoever watches hear when the post has come.
      return composer.state === 'loading' || !earlier ? {} : findChanges(earlier.draft, write(composer, earlier))
    },

    /** Whether the person runs the chosen feed, and so decides what is featured there. */
    get canFeature(): boolean {
      const { feed } = composer
      return supportFeaturing && feed !== null && isFeedEditor({ id: feed.id, subType: feed.subtitle })
    },

    /** Whether the person may write there in somebody else's name. */
    get canChooseAuthor(): boolean {
      const { feed } = composer
      return feed !== null && isFeedPublisher({ id: feed.id, subType: feed.subtitle })
    },

    /** What stands against posting, for people. */
    get missing(): string | undefined {
      return findMissing(composer)
    },

    /** Reads what there is to know. After a failure it can be called again. */
    begin(): void {
      if (hasBegun && composer.state !== 'failed') return
      hasBegun = true
      if (postId) return void read(postId)
      sender = createPostSender(kind, kept?.earlierIds)
      void chooseFirstFeed()
      void offerOtherKind()
      void files?.then((chosen) => composer.addFiles(chosen, embedType))
    },

    /** Makes an event of a post, or the other way round. The words, the files and the place stay. */
    setActiveMenu(chosen: 'post' | 'event'): void {
      const { post } = composer
      keptPosts.remove(post.kind, place)
      runInAction(() => {
        composer.otherKind = chosen === 'event' ? 'post' : 'event'
        post.kind = chosen
        post.canChangeTitle = chosen === 'event'
      })
      sender = createPostSender(chosen)
    },

    /** What the feed doesn't allow goes. */
    chooseFeed(feed: PostTarget | null): void {
      const { post } = composer
      runInAction(() => {
        post.feeds = feed ? [feed] : []
        post.social = {}
        if (!composer.canFeature) post.featuring = notFeatured
        if (!composer.canChooseAuthor && !composer.isEdit) post.author = { id, name }
      })
      if (feed) void readSocial(feed)
    },

    /** Lets people choose files, to be shown in the post or to be offered with it. */
    async openAttachmentFileBrowser(as: 'Inline' | 'Download'): Promise<void> {
      composer.addFiles(await chooseFiles(as === 'Inline' ? 'media' : 'files'), as)
    },

    /** An event without a title takes that of its first file. */
    addFiles(chosen: readonly File[], as: 'Inline' | 'Download'): void {
      const [first] = chosen
      const { post } = composer
      if (first && post.canChangeTitle && !post.title.trim()) {
        runInAction(() => (post.title = contentHelper.getFilenameWithoutExt(first.name)))
      }
      composer.attachments.add(chosen, as)
    },

    /** Keeps on the device what people write. Answers how to stop. */
    keep: (): (() => void) =>
      keepUpToDate(
        () => fingerprint(composer),
        () => {
          if (isOver || composer.isEdit || composer.isPosting) return
          if (composer.changesMade) keepPost()
          else keptPosts.remove(composer.post.kind, place)
        },
      ),

    /** Forgets the post, because it is out or because nobody wants it. */
    finish(): void {
      isOver = true
      composer.attachments.stop()
      composer.cover.stop()
      if (!composer.isEdit) keptPosts.remove(composer.post.kind, place)
    },

    /** Answers the post once the server has it, and nothing when it failed. */
    async send(): Promise<Pick<FeedPost, 'id'> | undefined> {
      if (composer.state !== 'writing' || composer.missing) return undefined
      const { changes } = composer
      runInAction(() => (composer.state = 'posting'))
      failureMessage.clear()
      try {
        const saved = sendChanges ? await sendChanges(changes) : await create()
        composer.finish()
        notificationHelper.showSuccess(describeSaved(composer))
        return saved
      } catch {
        runInAction(() => (composer.state = 'writing'))
        failureMessage.show(describeFailure(composer))
        return undefined
      }
    },
  })

  async function read(post: string) {
    runInAction(() => (composer.state = 'loading'))
    try {
      const { earlier: before, attachments, cover, ...found } = await readPost(post)
      earlier = before
      sendChanges = createChangeSender(before)
      runInAction(() => {
        composer.post = found.post
        composer.contentId = found.contentId
        composer.attachments = createAttachments(attachments)
        composer.cover = createAttachments(cover && [cover])
        composer.state = 'writing'
      })
    } catch {
      runInAction(() => (composer.state = 'failed'))
    }
  }

  /** The one from which somebody came, or the only one there is. */
  async function chooseFirstFeed() {
    try {
      const given = model.publishTo && (await findPostTarget(model.publishTo.id))
      if (given) return composer.chooseFeed(given)
      if (composer.feed) return await readSocial(composer.feed)
      const { items, size } = await findPostTargets(composer.postType, '', { start: 0, limit: 2 })
      if (size === 1 && items[0] && !composer.feed) composer.chooseFeed(items[0])
    } catch {
      // People choose for themselves.
    }
    return undefined
  }

  async function offerOtherKind() {
    if (model.postType || model.supportedPostTypes?.length) return
    const canPostEvents = await quickPostHelper.canUseSharebox({ postTypes: ['Event'] }).catch(() => false)
    if (canPostEvents) runInAction(() => (composer.otherKind ??= 'event'))
  }

  async function readSocial({ id: feedId }: PostTarget) {
    const social = await readSocialOptions(feedId).catch(() => ({}))
    if (composer.feed?.id === feedId) runInAction(() => (composer.post.social = social))
  }

  function create() {
    sender ??= createPostSender(composer.post.kind)
    return sender.send(write(composer), keepPost)
  }

  function keepPost() {
    keptPosts.write(place, { ...asKept(composer), earlierIds: (sender ?? kept)?.earlierIds })
  }

  return composer
}

function writesEvent({ postType, supportedPostTypes = [] }: QuickPost): boolean {
  const [only, ...others] = supportedPostTypes
  return postType === 'Event' || (only?.toLowerCase() === 'event' && others.length === 0)
}

type Written = Pick<Composer, 'post' | 'attachments' | 'cover'>

const asKept = ({ post, attachments, cover, lostFiles }: Written & Pick<Composer, 'lostFiles'>) => ({
  post,
  attachments: attachments.items,
  cover: cover.items[0],
  lostFiles,
})

/** Another one whenever something changes that is kept. */
const fingerprint = ({ post, attachments, cover }: Written): string =>
  JSON.stringify([post, [...attachments.items, ...cover.items].map((file) => [file.id, file.state, file.embedType])])

function write(
  { post, attachments, cover, canFeature }: Written & Pick<Composer, 'canFeature'>,
  earlier?: EarlierPost,
) {
  const draft = buildPostPayload(post, { cover: cover.items[0], attachments: attachments.items }, earlier)
  // Nobody else is asked whether it is featured.
  if (!canFeature && !earlier) delete draft.promotingSchedule
  return draft
}

const failureMessage = createFailureMessage()

function describeFailure({ isEdit, post }: Composer): string {
  if (!isEdit) return t('EMPLOYEEAPP.POSTS.ERRORS.CREATE', 'Failed to create post. Please try again.')
  return post.kind === 'event'
    ? t('EMPLOYEEAPP.POSTS.ERRORS.SAVE', 'Failed to save post. Please try again.')
    : t('EMPLOYEEAPP.POSTS.ERRORS.UPDATE', 'Failed to update post. Please try again.')
}
