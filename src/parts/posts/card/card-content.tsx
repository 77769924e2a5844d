import type { FeedPost } from '~/data/posts/post'
import { postHelper } from '~/data/posts/post-helper'
import type { FeedContext } from '~/data/posts/post-links'
import { usePicture } from '~/kit/media/use-picture'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { excerptOf, titleOfPost } from '../post-words'
import { useTranslatedPost } from '../translation/use-translated-post'
import { CardTitleBlock } from './card-title-block'
import { PostContent } from './post-content'
import * as styles from './post-social-card.css'

interface Props {
  post: FeedPost
  feedContext?: FeedContext
}

const { Content, Page, Praise, Story } = FeedEnums.PostType

/** What a post is about, as its type shows it, in the reader's language if they want it. */
export function CardContent({ post, feedContext }: Props) {
  const { shownPost, isTranslated, toggle } = useTranslatedPost(post)
  const { title = '', postType } = shownPost
  if (postType === Page || postType === Story || postType === Content) return <Excerpt {...{ post, feedContext }} />
  return (
    <>
      <PostContent
        post={shownPost}
        isTranslated={isTranslated}
        isCut
        title={title && <CardTitleBlock post={shownPost} feedContext={feedContext} title={title} />}
      />
      {toggle}
    </>
  )
}

/** Whether its title leads to the post. Otherwise something else in the card has to. */
export const hasTitle = ({ title, postType }: FeedPost): boolean =>
  postType === Content || (Boolean(title) && postType !== Praise)

/** Pages, stories and what channels show: they are read on a page of their own. */
function Excerpt({ post, feedContext }: Props) {
  const cover = postHelper.getPostCoverImage(post, RAZEnums.ImageProfile.High)
  const { url, onError, loading } = usePicture(cover?.thumbnailUrl)
  return (
    <>
      {url && <img className={styles.picture} src={url} onError={onError} loading={loading} alt="" draggable={false} />}
      <CardTitleBlock post={post} feedContext={feedContext} title={titleOfPost(post)} excerpt={excerptOf(post)} />
    </>
  )
}
