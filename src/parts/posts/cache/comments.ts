import { useInfiniteQuery } from '@tanstack/react-query'
import { commentClient, type PostComment } from '~/data/posts/comment-client'
import type { FeedPost } from '~/data/posts/post'
import { sendComment } from '~/data/posts/send-comment'
import { unsentComments, type UnsentComment } from '~/data/posts/unsent-comments'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'
import { isForbidden, isGone, isNotFound } from '~/platform/requests/request-service'
import { sendPatiently } from '~/platform/requests/repeated-requests'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { useAction, type ActionOptions } from './actions'
import { changePost } from './change-post'
import { changeComment, putCommentOnTop, takeCommentOut } from './held-comments'
import { refreshPost, tellOfChange } from './listed-posts'

type Post = Pick<FeedPost, 'id'>

/**
 * What people say about a post, the newest first: `data.items`. What the person has written and the server doesn't have yet
 * stands above them: see `unsentComments.of(post.id)`.
 */
export const useComments = ({ id }: Post) =>
  useInfiniteQuery({
    queryKey: ['comments', id],
    queryFn: ({ pageParam: cursor, signal }) =>
      cancelledBy(signal, commentClient.getContentComments(id, { limit: 20, ...(cursor && { cursor }) })),
    initialPageParam: undefined as string | undefined,
    getNextPageParam: ({ nextPageCursor }) => nextPageCursor,
    select: (data) => ({ ...data, items: eachOnce(data.pages.flatMap(({ items }) => items)) }),
  })

export const eachOnce = <Comment extends PostComment>(comments: Comment[]): Comment[] => [
  ...new Map(comments.map((comment) => [comment.commentId, comment])).values(),
]

interface NewComment {
  post: Post
  /** Stored rich text as JSON. */
  body: string
  /** Below a question. */
  isAnswer?: boolean
}

/**
 * Sends a comment. It is kept on the device until the server has it. One that fails stays there, says why, and goes out again
 * with `useResendComment`; no toast is needed.
 */
export const useCreateComment = (given?: ActionOptions<NewComment, PostComment>) =>
  useAction(({ post, body, isAnswer = false }: NewComment) => {
    const now = new Date()
    const unsent: UnsentComment = {
      commentId: `optimistic-${now.getTime()}`,
      postId: post.id,
      isAnswer,
      body,
      created: now.toISOString(),
      state: 'sending',
      mayHaveArrived: false,
    }
    return send(unsentComments.add(unsent))
  }, given)

/** "Try again" */
export const useResendComment = (given?: ActionOptions<UnsentComment, PostComment>) => useAction(send, given)

/** Those that are on their way: a second tap joins the first. */
const underWay = new Map<string, Promise<PostComment>>()

function send(unsent: UnsentComment): Promise<PostComment> {
  const sending = underWay.get(unsent.commentId) ?? sendOff(unsent).finally(() => underWay.delete(unsent.commentId))
  underWay.set(unsent.commentId, sending)
  return sending
}

async function sendOff({ ...unsent }: UnsentComment): Promise<PostComment> {
  const { commentId, postId, isAnswer } = unsent
  unsentComments.change(commentId, { state: 'sending', failure: '' })
  countComments(postId, 1)
  try {
    const comment = await sendComment(unsent, isAnswer ? undefined : listedComments(postId))
    if (isAnswer) await readAnswersAgain(postId)
    else putCommentOnTop(postId, comment)
    unsentComments.discard(commentId)
    readCountAgain(postId)
    return comment
  } catch (failure) {
    countComments(postId, -1)
    unsentComments.change(commentId, { state: 'failed', failure: reasonOf(failure) })
    throw failure
  }
}

const listedComments = (postId: string) =>
  ovQueryClient.getQueryData<{ pages: { items: PostComment[] }[] }>(['comments', postId])?.pages[0]?.items

function reasonOf(failure: unknown): string {
  if (isForbidden(failure)) return t('COMMON.SOCIAL.COMMENTS_CLOSED', 'Nobody can comment here anymore.')
  if (isGone(failure)) return t('COMMON.SOCIAL.POST_GONE', 'This post isn’t there anymore.')
  return ''
}

const readAnswersAgain = (postId: string) => ovQueryClient.invalidateQueries({ queryKey: ['answers', postId] })

const countComments = (postId: string, by: 1 | -1) =>
  changePost(postId, ({ commentSummary }) => ({
    commentSummary: { totalCount: Math.max(0, (commentSummary?.totalCount ?? 0) + by) },
  }))

/** Others have commented too. */
function readCountAgain(postId: string): void {
  void refreshPost(postId)
  tellOfChange(postId)
}

interface ChangedComment extends NewComment {
  commentId: string
}

/** The comment keeps its id and its place, and gets its old words back when it fails. */
export const useUpdateComment = (given?: ActionOptions<ChangedComment>) =>
  useAction(async ({ post, commentId, body }: ChangedComment) => {
    const putBack = changeComment(commentId, { body, isEdited: true })
    try {
      await sendPatiently(() => commentClient.updateComment(post.id, commentId, body))
    } catch (failure) {
      putBack()
      const text = t('COMMON.SOCIAL.EDIT_COMMENT_ERROR', 'Your comment is as it was. Please try again.')
      notificationHelper.showError(text)
      throw failure
    }
  }, given)

interface RemovedComment {
  post: Post
  comment: Pick<PostComment, 'commentId'>
}

/** The others stay as they are loaded. */
export const useDeleteComment = (given?: ActionOptions<RemovedComment>) =>
  useAction(async ({ post, comment: { commentId } }: RemovedComment) => {
    const putBack = takeCommentOut(commentId)
    countComments(post.id, -1)
    try {
      await sendPatiently(() => removeComment(post.id, commentId))
      readCountAgain(post.id)
    } catch (failure) {
      putBack()
      countComments(post.id, 1)
      notificationHelper.showError(
        t('COMMON.SOCIAL.DELETE_COMMENT_ERROR', 'The comment is still there. Please try again.'),
      )
      throw failure
    }
  }, given)

/** One that is gone already is removed too: only the first answer got lost. */
const removeComment = (postId: string, commentId: string) =>
  commentClient.removeComment(postId, commentId).catch((failure: unknown) => {
    if (!isNotFound(failure)) throw failure
  })
