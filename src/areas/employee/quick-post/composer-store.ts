import { observable, reaction, runInAction } from 'mobx'
import { toFeedTargetItems } from '~/data/feeds/feed-target-items'
import { feedClient } from '~/data/feeds/feed-client'
import { contentHelper } from '~/data/library/content-helper'
import type { FeedPost } from '~/data/posts/post'
import { isFeedEditor, isFeedPublisher } from '~/data/posts/post-rights'
import type { QuickPost } from '~/data/posts/quick-post-helper'
import { createAttachments } from '~/data/posts/writing/attachments'
import { findTimeProblem } from '~/data/posts/writing/event-times'
import { notFeatured } from '~/data/posts/writing/featuring'
import { keptPosts } from '~/data/posts/writing/kept-post'
import { type EarlierPost, findChanges, getPostType, writePost } from '~/data/posts/writing/post-body'
import { findPostTargets } from '~/data/posts/writing/post-targets'
import { readPost } from '~/data/posts/writing/read-post'
import { changePost, createPostSender, type PostSender } from '~/data/posts/writing/send-post'
import { readSocialOptions } from '~/data/posts/writing/social'
import { createWrittenPost, type PostTarget } from '~/data/posts/writing/written-post'
import { authorizationService } from '~/platform/session/authorization-service'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

export type Composer = ReturnType<typeof createComposer>

/** One opening of the composer: the post, its files, and what becomes of both. */
export function createComposer({ postId, postType, publishTo, files, embedType = 'Inline' }: QuickPost) {
  const { id = '', name = '' } = authorizationService.getCurrentUser() ?? {}
  const kind = postType === 'Event' ? 'event' : 'post'
  const kept = postId ? undefined : keptPosts.read(kind)
  let sender: PostSender | undefined
  let earlier: EarlierPost | undefined
  let hasBegun = false

  const composer = observable({
    state: postId ? ('loading' as 'loading' | 'failed' | 'writing' | 'posting') : 'writing',
    post: createWrittenPost(kind, { id, name }, kept?.post),
    attachments: createAttachments(kept?.attachments),
    /** Never more than one. */
    cover: createAttachments(kept?.cover && [kept.cover]),
    /** What a post of the type "Content" shows. */
    contentId: undefined as string | undefined,

    get isEdit(): boolean {
      return postId !== undefined
    },

    get postType(): FeedPost['postType'] {
      return getPostType(composer.post, composer.attachments.items)
    },

    /** Whether somebody would miss it. */
    get isChanged(): boolean {
      if (composer.isEdit) return composer.state !== 'loading' && Object.keys(composer.changes).length > 0
      const { title, article } = composer.post
      return (
        Boolean(title.trim() || article.html) ||
        composer.attachments.items.length > 0 ||
        composer.cover.items.length > 0
      )
    },

    get changes() {
      return earlier ? findChanges(earlier.draft, write(composer, earlier)) : {}
    },

    /** Whether the person runs the chosen feed, and so decides what is featured there. */
    get canFeature(): boolean {
      const { feed } = composer.post
      return feed !== null && isFeedEditor({ id: feed.id, subType: feed.subtitle })
    },

    /** Whether the person may write there in somebody else's name. */
    get canChooseAuthor(): boolean {
      const { feed } = composer.post
      return feed !== null && isFeedPublisher({ id: feed.id, subType: feed.subtitle })
    },

    /** What stands against posting, for people. */
    get missing(): string | undefined {
      return findMissing(composer)
    },

    /** Reads what there is to know. It can be called again after a failure. */
    begin(): void {
      if (hasBegun && composer.state !== 'failed') return
      hasBegun = true
      if (postId) return void read(postId)
      sender = createPostSender(kept?.earlierIds)
      void chooseFirstFeed()
      void files?.then((chosen) => composer.addFiles(chosen, embedType))
    },

    /** What the feed doesn't allow goes. */
    chooseFeed(feed: PostTarget | null): void {
      runInAction(() => {
        composer.post.feed = feed
        composer.post.social = {}
        if (!composer.canFeature) composer.post.featuring = notFeatured
        if (!composer.canChooseAuthor && !composer.isEdit) composer.post.author = { id, name }
      })
      if (feed) void readSocial(feed)
    },

    /** Keeps what people write on the device. Answers how to stop. */
    keep: (): (() => void) =>
      reaction(
        () => !composer.isEdit && composer.isChanged && JSON.stringify(asKept(composer)),
        (isWorthIt) => {
          if (isWorthIt) keptPosts.write({ ...asKept(composer), earlierIds: kept?.earlierIds })
          else if (!composer.isEdit && composer.state === 'writing') keptPosts.remove(kind)
        },
        { delay: 300 },
      ),

    /** An event or a content without a title takes that of its first file. */
    addFiles(chosen: readonly File[], as: 'Inline' | 'Download'): void {
      const [first] = chosen
      const { post } = composer
      if (first && post.hasTitle && !post.title.trim()) {
        runInAction(() => (post.title = contentHelper.getFilenameWithoutExt(first.name)))
      }
      composer.attachments.add(chosen, as)
    },

    giveUp(): void {
      composer.attachments.stop()
      composer.cover.stop()
      if (!composer.isEdit) keptPosts.remove(kind)
    },

    /** Answers the post once the server has it. */
    async send(): Promise<Pick<FeedPost, 'id'> | undefined> {
      if (composer.state !== 'writing' || composer.missing) return undefined
      runInAction(() => (composer.state = 'posting'))
      try {
        const saved = earlier ? await changePost(earlier, composer.changes) : await create()
        notificationHelper.showSuccess(
          earlier
            ? t('EMPLOYEEAPP.HOME.LABELS.QUICK_POST.EDIT_POST_SUCCESS', 'Your changes are saved.')
            : t('EMPLOYEEAPP.HOME.LABELS.QUICK_POST.CREATE_POST_SUCCESS', 'Your post is out.'),
        )
        composer.giveUp()
        return saved
      } catch {
        runInAction(() => (composer.state = 'writing'))
        notificationHelper.showError(describeFailure(composer))
        return undefined
      }
    },
  })

  async function read(id: string) {
    runInAction(() => (composer.state = 'loading'))
    try {
      const { post, attachments, cover, earlier: before, contentId } = await readPost(id)
      earlier = before
      runInAction(() => {
        composer.post = post
        composer.attachments = createAttachments(attachments)
        composer.cover = createAttachments(cover && [cover])
        composer.contentId = contentId
        composer.state = 'writing'
      })
    } catch {
      runInAction(() => (composer.state = 'failed'))
    }
  }

  /** The one from which somebody came, or the only one there is. */
  async function chooseFirstFeed() {
    try {
      if (publishTo) {
        const [target] = toFeedTargetItems([await feedClient.getFeedById(publishTo.id)])
        if (target) return composer.chooseFeed(target)
      }
      if (composer.post.feed) return await readSocial(composer.post.feed)
      const { items, size } = await findPostTargets(composer.postType, '', { start: 0, limit: 2 })
      if (size === 1 && items[0] && !composer.post.feed) composer.chooseFeed(items[0])
    } catch {
      // People choose for themselves.
    }
    return undefined
  }

  async function readSocial({ id: feedId }: PostTarget) {
    const social = await readSocialOptions(feedId).catch(() => ({}))
    if (composer.post.feed?.id === feedId) runInAction(() => (composer.post.social = social))
  }

  function create() {
    sender ??= createPostSender()
    // If the page ends now, the next visit has to look for the post first.
    keptPosts.write({ ...asKept(composer), earlierIds: sender.earlierIds })
    return sender.send(write(composer))
  }

  return composer
}

const asKept = ({ post, attachments, cover }: Pick<Composer, 'post' | 'attachments' | 'cover'>) => ({
  post,
  attachments: attachments.items,
  cover: cover.items[0],
})

function write(
  { post, attachments, cover, canFeature }: Pick<Composer, 'post' | 'attachments' | 'cover' | 'canFeature'>,
  earlier?: EarlierPost,
) {
  const draft = writePost(post, { cover: cover.items[0], attachments: attachments.items }, earlier)
  if (!canFeature && !earlier) delete draft.promotingSchedule
  return draft
}

function findMissing({ state, post, postType, attachments, cover, isEdit, isChanged }: Composer): string | undefined {
  const { feed, hasTitle, title, article, event } = post
  if (state !== 'writing') return ''
  if (post.kind === 'post' && !article.html.trim()) return t('EMPLOYEEAPP.POSTS.MISSING.TEXT', 'Write a few words.')
  if (hasTitle && !title.trim()) return t('EMPLOYEEAPP.POSTS.MISSING.TITLE', 'Give it a title.')
  if (!feed) return t('EMPLOYEEAPP.POSTS.MISSING.FEED', 'Choose where to post it.')
  const { postTypes = [] } = feed
  if (postTypes.length > 0 && !postTypes.includes(postType)) {
    return t('EMPLOYEEAPP.POSTS.MISSING.TYPE', '{{name}} doesn’t take posts like this.', { name: feed.title })
  }
  const problem = post.kind === 'event' && findTimeProblem(event)
  if (problem) return problem
  const files = [...attachments.items, ...cover.items]
  if (files.some((one) => one.state === 'failed' || one.state === 'refused')) {
    return t('EMPLOYEEAPP.POSTS.MISSING.FAILED_FILE', 'A file hasn’t gone up.')
  }
  const rest = files.filter((one) => one.state === 'uploading').length
  if (rest > 0)
    return t('EMPLOYEEAPP.POSTS.MISSING.FILES', '{{rest}} of {{all}} still going up.', { rest, all: files.length })
  return isEdit && !isChanged ? t('EMPLOYEEAPP.POSTS.MISSING.CHANGES', 'Nothing has changed yet.') : undefined
}

function describeFailure({ isEdit, post }: Composer): string {
  if (!isEdit) return t('EMPLOYEEAPP.POSTS.ERRORS.CREATE', 'Failed to create post. Please try again.')
  return post.kind === 'event'
    ? t('EMPLOYEEAPP.POSTS.ERRORS.SAVE', 'Failed to save post. Please try again.')
    : t('EMPLOYEEAPP.POSTS.ERRORS.UPDATE', 'Failed to update post. Please try again.')
}
