import { extendObservable, runInAction } from 'mobx'
import { contentHelper } from '~/data/library/content-helper'
import { isFeedEditor } from '~/data/posts/post-rights'
import { type QuickPost, quickPostHelper } from '~/data/posts/quick-post-helper'
import { keptPosts } from '~/data/posts/writing/kept-post'
import { findPostTarget, findPostTargets } from '~/data/posts/writing/post-targets'
import { createPostWriting, takeInHand } from '~/data/posts/writing/post-writing'
import { readSocialOptions } from '~/data/posts/writing/social'
import { createWrittenPost, type PostTarget } from '~/data/posts/writing/written-post'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { findMissing } from './what-is-missing'

export type QuickPostStore = ReturnType<typeof createQuickPost>

/** One opening of the quick composer: the post, its files, and what becomes of both. */
export function createQuickPost(model: QuickPost) {
  const { postId, files, embedType = 'Inline', supportFeaturing = true } = model
  const place = model.publishTo?.id ?? model.channelGroupId ?? ''
  const isOpen = !model.postType && !model.supportedPostTypes?.length
  const kind = writesEvent(model) || (isOpen && keptPosts.findKind(place) === 'event') ? 'event' : 'post'

  const writing = createPostWriting(kind, {
    postId,
    place,
    open: (type, author, kept) => takeInHand(createWrittenPost(type, author, kept?.post), kept),
    files,
    embedType,
    /** An event without a title takes that of its first file. */
    addFiles(chosen, as = 'Inline') {
      const [first] = chosen
      const { post, attachments } = writing.draft
      if (first && post.canChangeTitle && !post.title.trim()) {
        change(post, { title: contentHelper.getFilenameWithoutExt(first.name) })
      }
      attachments.add(chosen, as)
    },
    prepare() {
      void chooseFirstFeed()
      void offerOtherKind()
    },
    take: ({ contentId }) => runInAction(() => (quickPost.contentId = contentId)),
    runs: ({ id, subtitle }) => supportFeaturing && isFeedEditor({ id, subType: subtitle }),
    isReady: () => quickPost.missing === undefined,
    tellFailure: () => notificationHelper.showError(describeFailure(writing)),
  })

  const quickPost = extendObservable(writing, {
    supportAttachments: model.enableAttachments ?? true,
    /** What a post of the type "Content" shows. */
    contentId: undefined as string | undefined,
    /** What the person could write in its place: an event, or a post again. */
    otherKind: undefined as 'post' | 'event' | undefined,

    /** The first place, since nobody chooses several here. */
    get feed(): PostTarget | null {
      return writing.post.feeds[0] ?? null
    },
    /** What stands against posting, for people. */
    get missing(): string | undefined {
      return findMissing(writing)
    },

    /** Makes an event of a post, or the other way round. The words, the files and the place stay. */
    setActiveMenu(chosen: 'post' | 'event'): void {
      const { draft, post } = writing
      keptPosts.remove(post.kind, place)
      quickPost.otherKind = chosen === 'event' ? 'post' : 'event'
      change(post, { kind: chosen, canChangeTitle: chosen === 'event' })
      writing.show(draft)
    },

    chooseFeed(feed: PostTarget | null): void {
      writing.chooseFeeds(feed ? [feed] : [])
      change(writing.post, { social: {} })
      if (feed) void readSocial(feed)
    },
  })

  /** The one from which somebody came, or the only one there is. */
  async function chooseFirstFeed() {
    try {
      const given = model.publishTo && (await findPostTarget(model.publishTo.id))
      if (given) return quickPost.chooseFeed(given)
      if (quickPost.feed) return await readSocial(quickPost.feed)
      const { items, size } = await findPostTargets(writing.postType, '', { start: 0, limit: 2 })
      if (size === 1 && items[0] && !quickPost.feed) quickPost.chooseFeed(items[0])
    } catch {
      // People choose for themselves.
    }
    return undefined
  }

  async function offerOtherKind() {
    if (!isOpen) return
    const canPostEvents = await quickPostHelper.canUseSharebox({ postTypes: ['Event'] }).catch(() => false)
    if (canPostEvents) runInAction(() => (quickPost.otherKind ??= 'event'))
  }

  async function readSocial({ id }: PostTarget) {
    const social = await readSocialOptions(id).catch(() => ({}))
    if (quickPost.feed?.id === id) change(writing.post, { social })
  }

  return quickPost
}

function writesEvent({ postType, supportedPostTypes = [] }: QuickPost): boolean {
  const [only, ...others] = supportedPostTypes
  return postType === 'Event' || (only?.toLowerCase() === 'event' && others.length === 0)
}

function describeFailure({ isEdit, post }: Pick<QuickPostStore, 'isEdit' | 'post'>): string {
  if (!isEdit) return t('EMPLOYEEAPP.POSTS.ERRORS.CREATE', 'Failed to create post. Please try again.')
  return post.kind === 'event'
    ? t('EMPLOYEEAPP.POSTS.ERRORS.SAVE', 'Failed to save post. Please try again.')
    : t('EMPLOYEEAPP.POSTS.ERRORS.UPDATE', 'Failed to update post. Please try again.')
}
