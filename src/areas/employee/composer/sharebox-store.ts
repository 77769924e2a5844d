import { extendObservable, runInAction } from 'mobx'
import { isFeedEditor, isFeedPublisher } from '~/data/posts/post-rights'
import type { ShareboxProperties, ShareboxType } from '~/data/posts/sharebox'
import { maxAttachmentCount, takeAttachmentFiles } from '~/data/posts/writing/attachment-files'
import { findTimeProblem } from '~/data/posts/writing/event-times'
import { shownExtensions } from '~/data/posts/writing/file-kinds'
import { keptPosts } from '~/data/posts/writing/kept-post'
import { findFileProblem } from '~/data/posts/writing/outcomes'
import { findGroupTargets, findPostTarget, findPostTargets, isCommunity } from '~/data/posts/writing/post-targets'
import { createPostWriting } from '~/data/posts/writing/post-writing'
import { type PostTarget, takesText } from '~/data/posts/writing/written-post'
import { isFileTypeAccepted } from '~/data/uploads/file-checks'
import { findRepeatedChoice } from '~/kit/fields/repeated-choice'
import { convertHtmlToContent } from '~/kit/rich-text/editor/pasting/convert-html'
import { ovQueryClient } from '~/parts/screens/query-client'
import { readRefusal } from '~/platform/requests/failure-texts'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { goOnIn, openDraft } from './draft'
import { findPossibleTypes, getFeedTypes, getTypes, takesType } from './offered-types'
import { postTypeDisabledMessages, validatePost } from './validation'

export type Sharebox = ReturnType<typeof createSharebox>

/** One opening of the composer: what somebody writes, in each kind of post that they try, and what becomes of it. */
export function createSharebox(model: ShareboxProperties) {
  const { instance = 'default', postId, feedId = '', files, embedType = 'Inline' } = model
  const groupId = instance === 'channelGroups' || instance === 'editChannelGroups' ? feedId : ''
  const runs = (feed: PostTarget) =>
    (instance === 'places' && Boolean(model.isCommunityOwnerOrModerator)) || isFeedEditor(asFeed(feed))

  const writing = createPostWriting(findFirstType(model), {
    postId,
    place: feedId,
    maxDownloads: maxAttachmentCount,
    fromHtml: convertHtmlToContent,
    open: (kind, author, kept) => openDraft(asType(kind), author, kept),
    files,
    embedType,
    /** Unless somebody has said so, those are shown that can be. */
    addFiles(chosen, as) {
      const { attachments } = writing.draft
      const taken = takeAttachmentFiles(chosen, attachments.items.length)
      const isShown = (file: File) =>
        as === 'Inline' || (!as && isFileTypeAccepted(file, { acceptedExt: shownExtensions }))
      attachments.add(taken.filter(isShown), 'Inline')
      attachments.add(
        taken.filter((file) => !isShown(file)),
        'Download',
      )
    },
    prepare(isFirstTime) {
      void choosePlace()
      if (isFirstTime) void offerTypes()
    },
    take({ post }) {
      if (post.kind === 'content') throw new Error('Contents of the library have a composer of their own.')
    },
    runs,
    mayNameAuthor: (feed) => (isCommunity(feed) ? runs(feed) : isFeedPublisher(asFeed(feed))),
    isReady() {
      const { isReady } = sharebox
      runInAction(() => (sharebox.showsErrors = !isReady))
      return isReady
    },
    tellFailure(failure) {
      // Somebody else may have taken the room meanwhile, and the form marks it then.
      void ovQueryClient.invalidateQueries({ queryKey: ['shareboxReservable'] })
      return notificationHelper.showWarning(readRefusal(failure) ?? describeFailure(writing.isEdit))
    },
  })

  const sharebox = extendObservable(writing, {
    types: postId ? [] : getTypes(model),
    /** Nobody is asked about the only one there is. */
    hasOtherPlaces: instance !== 'places',
    /** Somebody wanted to post it too early, and reads what is missing until nothing is. */
    showsErrors: false,
    /** Says which of the praised people can't read it. */
    strangers: undefined as string | undefined,

    get type(): ShareboxType {
      return asType(writing.post.kind)
    },
    get takesFiles(): boolean {
      return takesText(writing.post.kind)
    },

    /** What people have to do before they can post. */
    get errors() {
      return validatePost({ ...writing.draft, isEdit: writing.isEdit })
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

    /** The words and files go along as far as the other kind has room for them. */
    changeType(type: ShareboxType): void {
      const before = writing.draft
      const next = writing.open(type)
      runInAction(() => {
        goOnIn(next, before)
        writing.show(next)
        sharebox.showsErrors = false
      })
      if (next.post.feeds.length === 0) writing.chooseFeeds(before.post.feeds.filter((feed) => takesType(feed, type)))
      void choosePlace()
    },

    /** The channels of a group, or wherever the person may post such a thing. */
    findFeeds(keywords: string, page: { start: number; limit: number; sortBy?: string }) {
      return groupId
        ? findGroupTargets(groupId, keywords, page)
        : findPostTargets(writing.postType, keywords, { ...page, feedTypes: getFeedTypes(sharebox.type) })
    },
    /** Those with the latest posts. Of a group's channels nobody knows. */
    findLatestFeeds: async (): Promise<readonly PostTarget[]> =>
      groupId ? [] : (await sharebox.findFeeds('', { start: 0, limit: 3, sortBy: '-contentlastpublishedat' })).items,
  })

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

  return sharebox
}

const asFeed = ({ id, subtitle }: PostTarget) => ({ id, subType: subtitle ?? '' })
const asType = (kind: ShareboxType | 'content'): ShareboxType => (kind === 'content' ? 'post' : kind)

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
