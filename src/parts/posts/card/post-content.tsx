import type { ReactNode } from 'react'
import type { FeedPost } from '~/data/posts/post'
import { filesOf, mediasOf } from '~/data/posts/post-media'
import { PollPostBody } from '~/parts/polls/poll-post-body'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { MediaAttachmentList } from '../media/media-attachment-list'
import { MediaGrid } from '../media/media-grid'
import { PostText } from '../post-text'
import { EventCardBlock } from './event-card-block'
import { PraiseCardBlock } from './praise-card-block'
import { QuestionCardBlock } from './question-card-block'

interface Props {
  post: FeedPost
  /** A heading. Praise has one of its own. */
  title: ReactNode
  isTranslated: boolean
  /** Long texts end after a few lines, as in a card. */
  isCut?: boolean
  /** Shows the best answer to a question among the others. */
  onGoToAnswer?(commentId: string): void
}

const { Event, Poll, Praise, Question } = FeedEnums.PostType

/** What people have written, asked or praised, with its pictures and files. */
export function PostContent({ post, title, isTranslated, isCut = false, onGoToAnswer }: Props) {
  switch (post.postType) {
    case Poll:
      return (
        <>
          {title}
          <PollPostBody
            pollId={post.id}
            expectedOptions={post.caption?.split('\n').length}
            isTranslated={isTranslated}
          />
        </>
      )
    case Event:
      return (
        <>
          <EventCardBlock post={post}>{title}</EventCardBlock>
          <TextAndFiles post={post} isCut={isCut} />
        </>
      )
    case Praise:
      return (
        <>
          <PraiseCardBlock post={post}>
            <PostText post={post} isCut={isCut} />
          </PraiseCardBlock>
          <Files post={post} />
        </>
      )
    case Question:
      return (
        <>
          {title}
          <TextAndFiles post={post} isCut={isCut} />
          <QuestionCardBlock post={post} isCut={isCut} onGoToAnswer={onGoToAnswer} />
        </>
      )
    default:
      return (
        <>
          {title}
          <TextAndFiles post={post} isCut={isCut} />
        </>
      )
  }
}

const TextAndFiles = ({ post, isCut }: { post: FeedPost; isCut: boolean }) => (
  <>
    <PostText post={post} isCut={isCut} />
    <Files post={post} />
  </>
)

const Files = ({ post }: { post: FeedPost }) => (
  <>
    <MediaGrid postId={post.id} medias={mediasOf(post)} />
    <MediaAttachmentList postId={post.id} attachments={filesOf(post)} />
  </>
)
