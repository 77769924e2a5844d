import { observable, runInAction } from 'mobx'
import type { FeedPost } from '~/data/posts/post'
import { isFeedEditor, isFeedPublisher } from '~/data/posts/post-rights'
import type { ShareboxProperties, ShareboxType } from '~/data/posts/sharebox'
import { maxAttachmentCount, takeAttachmentFiles } from '~/data/posts/writing/attachment-files'
import { createAttachments } from '~/data/posts/writing/attachments'
import { findTimeProblem } from '~/data/posts/writing/event-times'
import { notFeatured } from '~/data/posts/writing/featuring'
import { chooseFiles, shownExtensions } from '~/data/posts/writing/file-kinds'
import { keepUpToDate, keptPosts } from '~/data/posts/writing/kept-post'
import { describeSaved, findFileProblem } from '~/data/posts/writing/outcomes'
import { buildPostPayload, type EarlierPost, findChanges, getPostType } from '~/data/posts/writing/post-body'
import { findGroupTargets, findPostTarget, findPostTargets, isCommunity } from '~/data/posts/writing/post-targets'
import { readPost } from '~/data/posts/writing/read-post'
import { createChangeSender, createPostSender, type PostSender } from '~/data/posts/writing/send-post'
import type { PostTarget, WrittenPost } from '~/data/posts/writing/written-post'
import { isFileTypeAccepted } from '~/data/uploads/file-checks'
import { findRepeatedChoice } from '~/kit/fields/repeated-choice'
import { convertHtmlToContent } from '~/kit/rich-text/editor/pasting/convert-html'
import { ovQueryClient } from '~/parts/screens/query-client'
import { readRefusal } from '~/platform/requests/failure-texts'
import { authorizationService } from '~/platform/session/authorization-service'
import { t } from '~/platform/texts/texts'
import { notificationHelper, type Toast } from '~/platform/toasts'
import { openDraft, type ShareboxDraft, fingerprint, goOnIn, takesText, isWorthKeeping, observeDraft } from './draft'
import { findPossibleTypes, getFeedTypes, getTypes, takesType } from './offered-types'
import { postTypeDisabledMessages, validatePost } from './validation'

export type Sharebox = ReturnType<typeof createSharebox>

/** One opening of the composer: what somebody writes, in each kind of post that they try, and what becomes of it. */
export function createSharebox(model: ShareboxProperties) {
  const { instance = 'default', postId, feedId = '', files, embedType = 'Inline' } = model
  const groupId = instance === 'channelGroups' || instance === 'editChannelGroups' ? feedId : ''
  const { id = '', name = '' } = authorizationService.getCurrentUser() ?? {}
  const drafts = observable.map<ShareboxType, ShareboxDraft>([], { deep: false })
  const firstType = findFirstType(model)
  const senders = new Map<ShareboxType, PostSender>()
  let earlier: EarlierPost | undefined
  let sendChanges: ReturnType<typeof createChangeSender> | undefined
  let hasBegun = false
  /** Says why the last try failed. */
  let lastFailure: Toast | undefined
  /** What is out or given up, and stays on the device no more. */
  const done = new Set<ShareboxType>()

  const sharebox = observable({
    state: (postId ? 'loading' : 'writing') as 'loading' | 'failed' | 'writing' | 'posting',
    type: firstType,
    draft: open(firstType),
    types: postId ? [] : getTypes(model),
    /** Nobody is asked about the only one there is. */
    hasOtherPlaces: instance !== 'places',
    /** Somebody wanted to post it too early, and reads what is missing until nothing is. */
    showsErrors: false,
    /** Says which of the praised people can't read it. */
    strangers: undefined as string | undefined,

    get post(): WrittenPost {
      return sharebox.draft.post
    },
    get isEdit(): boolean {
      return postId !== undefined
    },
    get isPublishing(): boolean {
      return sharebox.state === 'posting'
    },
    get postType(): FeedPost['postType'] {
      return getPostType(sharebox.post, sharebox.draft.attachments.items)
    },
    get takesFiles(): boolean {
      return takesText(sharebox.type)
    },

    /** Of a post that was there before. */
    get changes() {
      // Reading the state first lets whoever watches hear when the post has come.
      return sharebox.state === 'loading' || !earlier ? {} : findChanges(earlier.draft, write())
    },
    get changesMade(): boolean {
      return sharebox.isEdit ? Object.keys(sharebox.changes).length > 0 : isWorthKeeping(sharebox.draft)
    },
    /** Whether something goes with the page. A new post is kept, but for the files that aren't up yet. */
    get isAtRisk(): boolean {
      const isGoingUp = ({ attachments, cover }: ShareboxDraft) =>
        [...attachments.items, ...cover.items].some(({ state }) => state === 'uploading')
      return sharebox.isEdit ? sharebox.changesMade : [...drafts.values()].some(isGoingUp)
    },

    /** What people have to do before they can post. */
    get errors() {
      return validatePost({ ...sharebox.draft, isEdit: sharebox.isEdit })
    },
    /** What else stands against posting, in a sentence. */
    get problem(): string | undefined {
      const { type, post, draft, errors, isEdit, changesMade } = sharebox
      if (errors[0] === 'POST_TYPE_DISABLED') return postTypeDisabledMessages[type]()
      if (isEdit && !changesMade) return t('EMPLOYEEAPP.POSTS.MISSING.CHANGES', 'Nothing has changed yet.')
      if (type === 'praise' && sharebox.strangers) return sharebox.strangers
      const repeated = type === 'poll' && findRepeatedChoice(post.poll.options)
      if (repeated) return t('KIT.CHOICE_IS_THERE_TWICE', '“{{choice}}” is there twice.', { choice: repeated.value })
      return (type === 'event' ? findTimeProblem(post.event) : undefined) ?? findFileProblem(draft)
    },
    get isReady(): boolean {
      return sharebox.errors.length === 0 && !sharebox.problem
    },

    /** Whoever runs a feed decides what is featured there. */
    get canFeature(): boolean {
      return sharebox.post.feeds.some(runs)
    },
    /** Whether the person may write in somebody else's name: everywhere where the post goes. */
    get canChooseAuthor(): boolean {
      const { feeds } = sharebox.post
      return feeds.length > 0 && feeds.every((feed) => (isCommunity(feed) ? runs(feed) : isFeedPublisher(asFeed(feed))))
    },

    /** Reads what there is to know. After a failure it can be called again. */
    begin(): void {
      if (hasBegun && sharebox.state !== 'failed') return
      const isFirstTime = !hasBegun
      hasBegun = true
      if (postId) return void read(postId)
      runInAction(() => (sharebox.state = 'writing'))
      prepareSender()
      void choosePlace()
      if (!isFirstTime) return
      void offerTypes()
      void files?.then((chosen) => sharebox.addFiles(chosen, embedType))
    },

    /** The words and files go along as far as the other kind has room for them. */
    changeType(type: ShareboxType): void {
      const before = sharebox.draft
      const next = drafts.get(type) ?? open(type)
      runInAction(() => {
        goOnIn(next, before)
        show(type, next)
        sharebox.showsErrors = false
      })
      if (next.post.feeds.length === 0) sharebox.chooseFeeds(before.post.feeds.filter((feed) => takesType(feed, type)))
      prepareSender()
      void choosePlace()
    },

    /** What the places don't allow goes. */
    chooseFeeds(feeds: readonly PostTarget[]): void {
      const { post } = sharebox
      runInAction(() => {
        post.feeds = [...feeds]
        if (sharebox.isEdit) return
        if (!sharebox.canFeature) post.featuring = notFeatured
        if (!sharebox.canChooseAuthor) post.author = { id, name }
      })
    },

    /** The channels of a group, or wherever the person may post such a thing. */
    findFeeds(keywords: string, page: { start: number; limit: number; sortBy?: string }) {
      return groupId
        ? findGroupTargets(groupId, keywords, page)
        : findPostTargets(sharebox.postType, keywords, { ...page, feedTypes: getFeedTypes(sharebox.type) })
    },

    /** Lets people choose files, to be shown in the post or to be offered with it. */
    async chooseFiles(as: 'Inline' | 'Download'): Promise<void> {
      sharebox.addFiles(await chooseFiles(as === 'Inline' ? 'media' : 'files'), as)
    },
    /** Unless somebody has said so, those are shown that can be. */
    addFiles(chosen: readonly File[], as?: 'Inline' | 'Download'): void {
      const { attachments } = sharebox.draft
      const files = takeAttachmentFiles(chosen, attachments.items.length)
      const isShown = (file: File) =>
        as === 'Inline' || (!as && isFileTypeAccepted(file, { acceptedExt: shownExtensions }))
      attachments.add(files.filter(isShown), 'Inline')
      attachments.add(
        files.filter((file) => !isShown(file)),
        'Download',
      )
    },

    /** Keeps on the device what people write. Answers how to stop. */
    keep: (): (() => void) => keepUpToDate(() => [...drafts.values()].map(fingerprint).join(), keepAll),

    /** Drops what is on show; what was begun in another kind stays. */
    discard(): void {
      finish()
    },

    /** Answers the post once the server has it. Nothing when it failed, or when something is missing. */
    async send(): Promise<Pick<FeedPost, 'id'> | undefined> {
      if (sharebox.state !== 'writing') return undefined
      const { isReady, changes, type } = sharebox
      runInAction(() => (sharebox.showsErrors = !isReady))
      if (!isReady) return undefined
      lastFailure?.api.close()
      runInAction(() => (sharebox.state = 'posting'))
      try {
        const saved = sendChanges
          ? await sendChanges(changes)
          : await prepareSender().send(write(), () => keepDraft(type, sharebox.draft))
        finish()
        notificationHelper.showSuccess(describeSaved(sharebox))
        return saved
      } catch (failure) {
        runInAction(() => (sharebox.state = 'writing'))
        // Somebody else may have taken the room meanwhile, and the form marks it then.
        void ovQueryClient.invalidateQueries({ queryKey: ['shareboxReservable'] })
        lastFailure = notificationHelper.showWarning(readRefusal(failure) ?? describeFailure(sharebox.isEdit))
        return undefined
      }
    },
  })

  /** As it was left on the device, or anew. */
  function open(type: ShareboxType): ShareboxDraft {
    const draft = observeDraft(openDraft(type, { id, name }, postId ? undefined : keptPosts.read(type, feedId)))
    runInAction(() => drafts.set(type, draft))
    return draft
  }

  function show(type: ShareboxType, draft: ShareboxDraft) {
    drafts.set(type, draft)
    sharebox.type = type
    sharebox.draft = draft
  }

  async function read(post: string) {
    runInAction(() => (sharebox.state = 'loading'))
    try {
      const { post: written, attachments, cover, earlier: before } = await readPost(post, convertHtmlToContent)
      if (written.kind === 'content') throw new Error('Contents of the library have a composer of their own.')
      const { kind } = written
      earlier = before
      sendChanges = createChangeSender(before)
      const draft = observeDraft({
        post: written,
        attachments: createAttachments(attachments, maxAttachmentCount),
        cover: createAttachments(cover && [cover]),
        lostFiles: [],
      })
      runInAction(() => {
        show(kind, draft)
        sharebox.state = 'writing'
      })
    } catch {
      runInAction(() => (sharebox.state = 'failed'))
    }
  }

  /** The one from which somebody came, or the only one there is. */
  async function choosePlace() {
    const { type, draft } = sharebox
    const choose = (feeds: readonly PostTarget[]) => {
      if (draft.post.feeds.length === 0 && sharebox.draft === draft) sharebox.chooseFeeds(feeds)
    }
    const given = feedId && !groupId ? await findPostTarget(feedId) : undefined
    if (instance === 'places') {
      if (given) choose([given])
      // Nobody could choose another.
      else if (draft.post.feeds.length === 0) runInAction(() => (sharebox.state = 'failed'))
      return
    }
    if (given && takesType(given, type)) choose([given])
    // When it can't be read, people choose for themselves.
    const found = await sharebox.findFeeds('', { start: 0, limit: 2 }).then(undefined, () => undefined)
    if (found?.size === 1) choose(found.items)
    if (sharebox.draft === draft) runInAction(() => (sharebox.hasOtherPlaces = found?.size !== 1))
  }

  /** Only the kinds for which the person has a place, and what somebody has begun. */
  async function offerTypes() {
    if (model.type || groupId) return
    const place = instance === 'places' ? await findPostTarget(feedId) : undefined
    const possible = place
      ? sharebox.types.filter((type) => takesType(place, type))
      : await findPossibleTypes(sharebox.types)
    const isBegun = (type: ShareboxType) => type === sharebox.type && sharebox.changesMade
    const types = sharebox.types.filter((type) => possible.includes(type) || isBegun(type))
    runInAction(() => (sharebox.types = types))
    if (types[0] && !types.includes(sharebox.type)) sharebox.changeType(types[0])
  }

  /** It has to know which posts are there before this one. */
  function prepareSender(): PostSender {
    const { type, draft } = sharebox
    const sender = senders.get(type) ?? createPostSender(type, draft.earlierIds)
    senders.set(type, sender)
    return sender
  }

  function keepAll() {
    if (postId) return
    for (const [type, draft] of drafts) {
      if (done.has(type)) continue
      if (isWorthKeeping(draft)) keepDraft(type, draft)
      else keptPosts.remove(type, feedId)
    }
  }

  function keepDraft(type: ShareboxType, { post, attachments, cover, lostFiles, earlierIds }: ShareboxDraft) {
    keptPosts.write(feedId, {
      post,
      attachments: attachments.items,
      cover: cover.items[0],
      lostFiles: [...lostFiles],
      earlierIds: senders.get(type)?.earlierIds ?? earlierIds,
    })
  }

  function finish() {
    const { type, draft } = sharebox
    done.add(type)
    draft.attachments.stop()
    draft.cover.stop()
    if (!postId) keptPosts.remove(type, feedId)
  }

  function write() {
    const { post, draft, canFeature } = sharebox
    const payload = buildPostPayload(
      post,
      { cover: draft.cover.items[0], attachments: draft.attachments.items },
      earlier,
    )
    // Nobody else is asked whether it is featured.
    if (!canFeature && !earlier) delete payload.promotingSchedule
    return payload
  }

  function runs(feed: PostTarget): boolean {
    return (instance === 'places' && model.isCommunityOwnerOrModerator) || isFeedEditor(asFeed(feed))
  }

  return sharebox
}

const asFeed = ({ id, subtitle }: PostTarget) => ({ id, subType: subtitle ?? '' })

/** What the caller wants, or what somebody has begun there. */
function findFirstType(model: ShareboxProperties): ShareboxType {
  const begun = model.postId || model.type ? undefined : keptPosts.findKind(model.feedId ?? '')
  const types = getTypes(model)
  const goesOn = types.find((type) => type === begun && (!model.files || takesText(type)))
  return model.type ?? goesOn ?? types[0] ?? 'post'
}

const describeFailure = (isEdit: boolean): string =>
  isEdit
    ? t('EMPLOYEEAPP.POSTS.ERRORS.SAVE', 'Failed to save post. Please try again.')
    : t('EMPLOYEEAPP.SHAREBOX.ERRORS.POST_CREATE_ERROR', 'Your post didn’t go out. It is still here: try again.')
