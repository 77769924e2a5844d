import { useState } from 'react'
import type { FeedPost } from '~/data/posts/post'
import { editPost } from '~/data/posts/post-edits'
import { postHelper } from '~/data/posts/post-helper'
import { filesOf } from '~/data/posts/post-media'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { usePicture } from '~/kit/media/use-picture'
import { RichTextWithMentions } from '~/parts/mentions/rich-text-with-mentions'
import { usePublishedArticle, usePublishedPost } from '~/parts/posts/cache/post-queries'
import { MediaAttachmentList } from '~/parts/posts/media/media-attachment-list'
import { PostTags } from '~/parts/posts/post-tags'
import { titleOfPost } from '~/parts/posts/post-words'
import { PostLinkClickTracker } from '~/parts/posts/usage/post-link-click-tracker'
import { LoadFailure } from '~/parts/screens/load-failure'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'
import type { PostProps } from '../post-in-full'
import { ArticleHeader } from './article-header'
import { ArticleSummary } from './article-summary'
import { AuthorsSection, PostedInSection } from './article-sections'
import * as styles from './article.css'
import { Sitemap, useSitemap } from './sitemap'

/** A page or a story, in the reader's language if there is such a version, or in the one that they choose. */
export function ArticleInFull({ post, ...menu }: PostProps) {
  const isPage = post.postType === FeedEnums.PostType.Page
  const text = useText(post)
  const sitemap = useSitemap(post, menu.feedContext)
  const [isSitemapOpen, setIsSitemapOpen] = useState(false)
  return (
    <article className={styles.article}>
      <Cover post={post} />
      <h1 className={styles.title} dir="auto">
        {text.title || titleOfPost(post)}
      </h1>
      <ArticleHeader
        post={post}
        variations={text.variations}
        chosen={text.variation}
        onChoose={text.choose}
        hasSitemap={sitemap !== undefined}
        onViewSitemap={() => setIsSitemapOpen(true)}
        {...menu}
      />
      <ArticleSummary post={post} article={text.article} />
      {text.article ? (
        <PostLinkClickTracker postId={post.id}>
          <RichTextWithMentions content={text.article.content} isArticle headingLevel={2} />
        </PostLinkClickTracker>
      ) : text.hasFailed && post.status === 'Draft' ? (
        <EmptyState
          text={t('EMPLOYEEAPP.PAGES.PUBLISH_SETTINGS.IS_DRAFT', 'Only those who work on it can read it so far.')}
          buttonText={t('COMMON.ACTIONS.EDIT', 'Edit')}
          onButtonClick={() => void editPost(post)}
        />
      ) : text.hasFailed ? (
        <LoadFailure
          text={t('EMPLOYEEAPP.PAGES.ERRORS.TEXT_NOT_LOADED', 'The text didn’t load.')}
          onTryAgain={text.reload}
        />
      ) : (
        <TextSkeleton />
      )}
      <MediaAttachmentList postId={post.id} canCopyLinks attachments={filesOf(post)} />
      <PostTags tags={post.tags} type={isPage ? 'page' : 'story'} />
      {!isPage && <PostedInSection feeds={post.feeds} />}
      <AuthorsSection authors={post.authors} />
      {sitemap && (
        <Sitemap {...sitemap} pageId={post.id} isOpen={isSitemapOpen} onClose={() => setIsSitemapOpen(false)} />
      )}
    </article>
  )
}

/** What was published last. Of other languages, each has its own article. */
function useText(post: FeedPost) {
  const published = usePublishedPost(post)
  const { article, variations: { items: variations = [], primaryVariation } = {} } = published.data ?? {}
  const [chosenId, setChosenId] = useState<string>()
  const chosen = variations.find(({ id }) => id === chosenId)
  const other = usePublishedArticle(chosen?.articleId)
  const own = variations.find(({ articleId }) => articleId !== undefined && articleId === article?.id)
  const shown = chosen ? other : published
  return {
    title: chosen ? (other.data?.title ?? chosen.title) : published.data?.title,
    article: chosen ? other.data : article,
    variations,
    variation: chosen ?? own ?? primaryVariation,
    choose: setChosenId,
    hasFailed: shown.isError,
    reload: () => void shown.refetch(),
  }
}

function Cover({ post }: { post: FeedPost }) {
  const cover = postHelper.getPostCoverImage(post, RAZEnums.ImageProfile.High)
  const { url, onError } = usePicture(cover?.thumbnailUrl)
  return url && <img className={styles.cover} src={url} onError={onError} alt="" />
}

const TextSkeleton = () => (
  <div aria-busy className={styles.lines}>
    {[100, 92, 97, 60].map((width) => (
      <SkeletonText key={width} width={`${width}%`} />
    ))}
  </div>
)

export const ArticleSkeleton = () => (
  <div role="progressbar" aria-label={t('COMMON.LABELS.LOADING', 'Loading')} className={styles.article}>
    <Skeleton className={styles.cover} />
    <SkeletonText width="70%" className={styles.title} />
    <SkeletonText width="40%" />
    <TextSkeleton />
  </div>
)
