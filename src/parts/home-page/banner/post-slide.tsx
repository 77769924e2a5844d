import { createContext, use, useEffect, useState } from 'react'
import type { FeedPost } from '~/data/posts/post'
import { placeholderHelper } from '~/data/posts/placeholder-helper'
import { postHelper } from '~/data/posts/post-helper'
import type { SlideProps } from '~/kit/media/carousel'
import { tintOfPicture } from '~/kit/media/picture-tint'
import { usePicture } from '~/kit/media/use-picture'
import { colors } from '~/kit/styles/tokens'
import { feedTint } from '~/parts/feeds/feed-tint'
import { EventDay } from '~/parts/posts/post-opening'
import { PostOpener } from '~/parts/posts/post-preview'
import { feedOfPost, titleOfPost } from '~/parts/posts/post-words'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { t } from '~/platform/texts/texts'
import { daterange, shortDate } from '~/platform/time/format'
import type { BannerSlide } from './banner-slides'
import * as styles from './worded-slide.css'

/** What stands above a post's title in place of where it comes from. */
export const SlideSource = createContext('')

/** A post with its picture. It leads to the post as soon as there is a screen for it. */
export function PostSlide({ slide: { post } }: SlideProps<Extract<BannerSlide, { type: 'post' }>>) {
  const cover = usePicture(postHelper.getCoverImage(post.attachments, post.content ?? null, post.updatedAt, post))
  const url = cover.url ?? placeholderHelper.getBannerPlaceholder(post.id)
  const feed = feedOfPost(post)
  const tint = usePictureTint(url, feedTint(feed))
  const source = use(SlideSource) || feed?.name
  const event = post.postType === FeedEnums.PostType.Event ? post.postSettings : undefined
  return (
    <article className={styles.slide} style={{ '--tint': tint }}>
      <div className={styles.opening}>
        <img className={styles.picture} src={url} onError={cover.onError} alt="" draggable={false} />
        {event && <EventDay post={post} className={styles.date} />}
      </div>
      <div className={styles.words}>
        {source && (
          <p className={styles.source} dir="auto">
            {source}
          </p>
        )}
        <h3 className={styles.title} dir="auto">
          <PostOpener post={post} className={styles.cover}>
            {titleOfPost(post)}
          </PostOpener>
        </h3>
        <p className={styles.facts} dir="auto">
          {event ? describeEvent(event) : describeOrigin(post)}
        </p>
      </div>
    </article>
  )
}

function describeEvent({ startAt, endAt, isAllDay, locations }: NonNullable<FeedPost['postSettings']>): string {
  const time = isAllDay ? t('COMMON.LABELS.ALL_DAY', 'All day') : daterange(startAt, endAt, 'LT')
  const [place] = locations ?? []
  return [time, place?.name || place?.locationId].filter(Boolean).join(' · ')
}

function describeOrigin(post: FeedPost): string {
  const author = postHelper.getPostAuthor(post)
  return [
    shortDate(post.publishedAt ?? post.updatedAt),
    author?.name && t('EMPLOYEEAPP.POSTS.LABELS.BY_AUTHOR', 'by {{name}}', { name: author.name }),
  ]
    .filter(Boolean)
    .join(' · ')
}

/** Grey until the picture is here, so that the ground doesn't change from one colour to another. */
function usePictureTint(url: string, otherwise: string | undefined): string | undefined {
  const [found, setFound] = useState<{ url: string; tint: string | undefined }>()
  useEffect(() => {
    tintOfPicture(url).then(
      (tint) => setFound({ url, tint }),
      () => setFound({ url, tint: undefined }),
    )
  }, [url])
  return found?.url === url ? (found.tint ?? otherwise) : colors.neutral400
}
