import { saveOnce } from '~/platform/requests/lost-answers'
import { sendPatiently } from '~/platform/requests/repeated-requests'
import type { Task } from '~/platform/requests/task'
import { authorizationService } from '~/platform/session/authorization-service'
import { plainTextOf, readRichText } from '~/platform/texts/rich-text'
import { commentClient, type PostComment } from './comment-client'
import { pollService } from './poll-service'
import { unsentComments, type UnsentComment } from './unsent-comments'

/**
 * Sends a comment until the server has it, and never twice: before each repeat it looks for the person's own comment with
 * these words that wasn't there before the first try, also when that was on an earlier visit. `listed` are the comments that
 * a screen already shows, which saves reading them.
 */
export async function sendComment(unsent: UnsentComment, listed?: PostComment[]): Promise<PostComment> {
  const { commentId, postId, body, mayHaveArrived } = unsent
  const earlierIds =
    unsent.earlierIds ?? findSame(unsent, listed ?? (await readNewest(unsent))).map((comment) => comment.commentId)
  unsentComments.change(commentId, { earlierIds, mayHaveArrived: true })

  const find = async () => findArrived({ ...unsent, earlierIds }, await readNewest(unsent))
  let isRepeat = mayHaveArrived
  return sendPatiently(() => {
    const sendOnce = saveOnce(() => commentClient.createComment(postId, body), find, isRepeat)
    // Whatever went wrong: a server may fail after it has kept the comment.
    isRepeat = true
    return sendOnce(undefined)
  })
}

/** A page that closed while it was sending never heard that the server has the comment. The list tells. */
export function forgetArrived(postId: string, listed: PostComment[]): void {
  for (const unsent of unsentComments.of(postId)) {
    const { commentId, state, mayHaveArrived } = unsent
    if (state === 'failed' && mayHaveArrived && findArrived(unsent, listed)) unsentComments.discard(commentId)
  }
}

const findArrived = (unsent: UnsentComment, comments: PostComment[]) =>
  findSame(unsent, comments).find(({ commentId }) => !unsent.earlierIds?.includes(commentId))

/** The first page has what was sent last. */
const readNewest = ({ postId, isAnswer }: UnsentComment): Task<PostComment[]> =>
  isAnswer
    ? pollService.getAnswers(postId, { sort: '-updatedAt' }).map(({ items }) => items)
    : commentClient.getContentComments(postId, { limit: 20 }).map(({ items }) => items)

const findSame = ({ body }: UnsentComment, comments: PostComment[]) => {
  const me = authorizationService.getCurrentUser()?.id
  return comments.filter((comment) => comment.userId === me && wordsOf(comment.body) === wordsOf(body))
}

/** Servers may write the same text in another way. */
function wordsOf(body: string): string {
  const content = readRichText(body)
  return (content ? plainTextOf(content) : body).trim()
}
