import type { FeedPost } from '~/data/posts/post'
import { postHelper } from '~/data/posts/post-helper'
import type { FeedContext } from '~/data/posts/post-links'
import { filesOf, mediasOf } from '~/data/posts/post-media'
import { postUsage } from '~/data/posts/post-usage'
import { usePicture } from '~/kit/media/use-picture'
import { PollPostBody } from '~/parts/polls/poll-post-body'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { MediaAttachmentList } from '../media/media-attachment-list'
import { MediaGrid } from '../media/media-grid'
import { PostText } from '../post-text'
import { excerptOf, titleOfPost } from '../post-words'
import { useTranslatedPost } from '../translation/use-translated-post'
import { CardTitleBlock } from './card-title-block'
import { EventCardBlock } from './event-card-block'
import { PraiseCardBlock } from './praise-card-block'
import { QuestionCardBlock } from './question-card-block'
import * as styles from './post-social-card.css'

interface Props {
  post: FeedPost
  feedContext?: FeedContext
}

const { Content, Event, Page, Poll, Praise, Question, Story } = FeedEnums.PostType

/** What a post is about, as its type shows it, in the reader's language if they want it. */
export function CardContent({ post, feedContext }: Props) {
  const { shownPost, isTranslated, toggle } = useTranslatedPost(post)
  return (
    <>
      <ContentByType post={shownPost} feedContext={feedContext} isTranslated={isTranslated} />
      {toggle}
    </>
  )
}

function ContentByType({ isTranslated, ...properties }: Props & { isTranslated: boolean }) {
  const { post, feedContext } = properties
  const title = <CardTitleBlock post={post} feedContext={feedContext} title={post.title} />
  switch (post.postType) {
    case Page:
    case Story:
    case Content:
      return <Article {...properties} />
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
          <TextAndFiles post={post} />
        </>
      )
    case Praise:
      return (
        <>
          <PraiseCardBlock post={post}>
            <PostText post={post} isCut />
          </PraiseCardBlock>
          <Files post={post} />
        </>
      )
    case Question:
      return (
        <>
          {title}
          <TextAndFiles post={post} />
          <QuestionCardBlock post={post} />
        </>
      )
    default:
      return (
        <>
          {post.title && title}
          <TextAndFiles post={post} />
        </>
      )
  }
}

/** Whether its title leads to the post. Otherwise something else in the card has to. */
export const hasTitle = ({ title, postType }: FeedPost): boolean =>
  postType === Content || (Boolean(title) && postType !== Praise)

/** Pages, stories and what channels show: they are read on a page of their own. */
function Article({ post, feedContext }: Props) {
  const cover = postHelper.getPostCoverImage(post, RAZEnums.ImageProfile.High)
  const { url, onError, loading } = usePicture(cover?.thumbnailUrl)
  return (
    <>
      {url && <img className={styles.picture} src={url} onError={onError} loading={loading} alt="" draggable={false} />}
      <CardTitleBlock post={post} feedContext={feedContext} title={titleOfPost(post)} excerpt={excerptOf(post)} />
    </>
  )
}

const TextAndFiles = ({ post }: { post: FeedPost }) => (
  <>
    <PostText post={post} isCut />
    <Files post={post} />
  </>
)

const Files = ({ post }: { post: FeedPost }) => (
  <>
    <MediaGrid postId={post.id} medias={mediasOf(post)} />
    <MediaAttachmentList
      attachments={filesOf(post)}
      onAttachmentOpen={(id) => postUsage.recordAttachmentOpen(post.id, id)}
    />
  </>
)
