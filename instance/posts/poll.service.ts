import { randomUUID } from 'node:crypto'
import type { PostDraft } from '~/data/posts/post'
import type { BestAnswer, Poll, PostAnswer } from '~/data/posts/poll'
import { day } from '../core/clocks'
import { cursorPageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import { defineService, type Call, withBody } from '../core/service'
import { newRecord } from '../core/table'
import { showComment } from './comments'
import { changePost, createPost, removePost, postToChange } from './drafts'
import type { Post } from './post'
import type { Comment } from './post-responses'
import { findPost } from './posts'
import { showUserPost } from './userpost.service'

/** Posts that ask people something. The feed has them too. */
export const service = defineService({
  operations: {
    'GET /polls/:id': (call) => showPoll(find(call, 'Poll'), call),
    'POST /polls/:id/vote': (call) => {
      const post = find(call, 'Poll')
      const { isClosed, isMultiOption, options } = showPoll(post, call)
      const { optionIds } = call.body<{ optionIds: string[] }>()
      const isKnown = optionIds.every((id) => options.some((option) => option.id === id))
      if (isClosed) throw new Refusal(403, 'This poll is closed.')
      if (!isKnown || (!isMultiOption && optionIds.length > 1)) throw new Refusal(400)
      const { pollVotes } = call.data
      const earlier = pollVotes.all().find(({ postId, personId }) => postId === post.id && personId === call.me.id)
      if (earlier) pollVotes.change(earlier.id, { optionIds })
      else pollVotes.add({ ...newRecord(), postId: post.id, personId: call.me.id, optionIds })
    },
    'POST /polls': (call) => {
      const draft = call.body<PostDraft>()
      refuseUnlessChoice(draft.options ?? [])
      const { id } = createPost(withBody(call, { ...draft, postType: 'Poll' }))
      return keepPoll(call.data.posts.get(id), call)
    },
    'PATCH /polls/:id': (call) => {
      const { id } = toChangeOf(call, 'Poll')
      const { options } = call.body<PostDraft>()
      if (options) refuseUnlessChoice(options)
      changePost(call)
      return keepPoll(call.data.posts.get(id), call)
    },
    'DELETE /polls/:id': (call) => {
      find(call, 'Poll')
      removePost(call)
    },

    'GET /questions/:id': (call) => showUserPost(find(call, 'Question'), call),
    'POST /questions': (call) => {
      const { id } = createPost(withBody(call, { ...call.body<PostDraft>(), postType: 'Question' }))
      return showUserPost(call.data.posts.get(id), call)
    },
    'PATCH /questions/:id': (call) => {
      find(call, 'Question')
      return showUserPost(call.data.posts.get(changePost(call).id), call)
    },
    'DELETE /questions/:id': (call) => {
      find(call, 'Question')
      removePost(call)
    },
    'GET /questions/:id/answers': (call) => {
      const question = find(call, 'Question')
      const answers = call.data.comments
        .all()
        .filter(({ postId }) => postId === question.id)
        .map((comment) => showAnswer(comment, question, call))
        .toSorted((one, two) => two.votes - one.votes || one.created.localeCompare(two.created))
      return cursorPageOf(answers, call, {}, 'nextPage')
    },
    'GET /questions/:id/bestAnswer': (call): BestAnswer | undefined => {
      const best = call.data.comments.find(find(call, 'Question').bestAnswerId)
      if (!best) return undefined
      const { commentId, userId, userName, body } = showComment(best, call)
      return { commentId, userId, userName, body }
    },
    'PUT /questions/:id/bestAnswer/:commentId': (call) => {
      const { id } = toChangeOf(call, 'Question')
      call.data.posts.change(id, { bestAnswerId: findAnswer(call).id })
    },
    'DELETE /questions/:id/bestAnswer': (call) => {
      call.data.posts.change(toChangeOf(call, 'Question').id, { bestAnswerId: undefined })
    },
    'PUT /questions/:id/vote/:commentId': (call) => {
      const { id: commentId } = findAnswer(call)
      if (!findVote(commentId, call)) {
        call.data.answerVotes.add({ ...newRecord(), commentId, personId: call.me.id })
      }
    },
    'DELETE /questions/:id/vote/:commentId': (call) => {
      const vote = findVote(findAnswer(call).id, call)
      if (vote) call.data.answerVotes.remove(vote.id)
    },
  },
})

function find(call: Call, postType: Post['postType']): Post {
  const post = findPost(call.params.id, call)
  if (post.postType !== postType) throw new Refusal(404)
  return post
}

function toChangeOf(call: Call<'/:id'>, postType: Post['postType']): Post {
  find(call, postType)
  return postToChange(call)
}

function refuseUnlessChoice(options: Options): void {
  if (options.filter(({ value }) => value.trim()).length < 2) throw new Refusal(400, 'A poll has two options at least.')
}

/** What only polls have. An option that is known by its id keeps its votes. With an end, the poll closes. */
function keepPoll({ id, poll }: Post, call: Call): Poll {
  const { options, pollLength } = call.body<{ options?: Options; pollLength?: number | { endDate?: string } }>()
  const isEnd = typeof pollLength === 'object' && Boolean(pollLength?.endDate)
  const changed = call.data.posts.change(id, {
    poll: {
      ...poll,
      ...(options && { options: options.map(({ id: optionId, value }) => ({ id: optionId || randomUUID(), value })) }),
      ...(typeof pollLength === 'number' && { pollLength }),
      ...(isEnd && { closedAt: new Date().toISOString() }),
    },
    ...(options && { caption: options.map(({ value }) => value).join('\n') }),
  })
  return showPoll(changed, call)
}

type Options = NonNullable<PostDraft['options']>

function showPoll(post: Post, { data, me }: Call): Poll {
  const votes = data.pollVotes.all().filter(({ postId }) => postId === post.id)
  const mine = votes.find(({ personId }) => personId === me.id)?.optionIds ?? []
  const options = optionsOf(post).map(({ id, value }) => ({
    id,
    value,
    votes: votes.filter(({ optionIds }) => optionIds.includes(id)).length,
    currentUserVotedOption: mine.includes(id),
  }))
  return {
    id: post.id,
    title: post.title,
    options,
    totalVotes: votes.filter(({ optionIds }) => optionIds.length > 0).length,
    isMultiOption: post.poll?.isMultiOption ?? false,
    isClosed: isClosed(post),
    ...(post.poll?.pollLength && { pollLength: post.poll.pollLength }),
  }
}

const optionsOf = ({ id, caption, poll }: Post): Options =>
  poll?.options ?? caption.split('\n').map((value, index) => ({ id: `${id}-${index}`, value }))

const isClosed = ({ publishedAt, poll: { closedAt, pollLength } = {} }: Post): boolean =>
  closedAt !== undefined || (pollLength !== undefined && Date.parse(publishedAt) + pollLength * day <= Date.now())

function showAnswer(comment: Comment, question: Post, call: Call): PostAnswer & { id: string } {
  const votes = call.data.answerVotes.all().filter(({ commentId }) => commentId === comment.id)
  return {
    ...showComment(comment, call),
    bestAnswer: question.bestAnswerId === comment.id,
    votes: votes.length,
    currentUserVoted: votes.some(({ personId }) => personId === call.me.id),
  }
}

function findAnswer(call: Call): Comment {
  const comment = call.data.comments.get(call.params.commentId)
  if (comment.postId !== find(call, 'Question').id) throw new Refusal(404)
  return comment
}

const findVote = (commentId: string, { data, me }: Call) =>
  data.answerVotes.all().find((vote) => vote.commentId === commentId && vote.personId === me.id)
