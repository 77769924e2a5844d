import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { happening, type ReadHappenings } from '../analytics/happening'
import { derive } from '../core/derive'
import type { Stored } from '../core/table'
import type { Post } from './post'
import { isOut, outSince } from './publication'

const { CommentAdded, CommentReactionAdded, EventRsvpResponse, FeedPostAdded, ReactionAdded } =
  AnalyticsEnum.ContentFeedEvent

/** What people write in their feeds, and what others answer. */
export const happenings: ReadHappenings = derive(['posts', 'comments', 'reactions', 'attendances'], (data) => {
  const { posts, comments, reactions, attendances } = data
  const tell = (name: string, record: Stored & { personId: string }, post: Post | undefined, fields = {}) =>
    post
      ? [
          happening({
            id: `${record.id} ${name}`,
            name,
            timestamp: record.createdAt,
            personId: record.personId,
            accountId: post.accountId,
            fields: { ...fieldsOfPost(post), ...fields },
          }),
        ]
      : []
  return [
    ...posts
      .all()
      .filter(isOut)
      .flatMap((post) =>
        tell(FeedPostAdded, { ...post, createdAt: outSince(post), personId: post.authorIds[0] ?? '' }, post),
      ),
    ...comments.all().flatMap((comment) => tell(CommentAdded, comment, posts.find(comment.postId))),
    ...reactions.all().flatMap((reaction) => {
      const { contentId, reactionType } = reaction
      const comment = comments.find(contentId)
      return comment
        ? tell(CommentReactionAdded, reaction, posts.find(comment.postId), { reactionType })
        : tell(ReactionAdded, reaction, posts.find(contentId), { reactionType })
    }),
    ...attendances
      .all()
      .flatMap((answer) => tell(EventRsvpResponse, answer, posts.find(answer.postId), { response: answer.status })),
  ]
})

/** What figures tell of a post, wherever something happens to it. */
export const fieldsOfPost = ({ id, postType, feedIds }: Post) => ({
  postId: id,
  postType,
  feedIds,
  feedId: feedIds[0],
})
