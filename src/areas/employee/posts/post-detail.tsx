import { text } from '~/kit/styles/text.css'
import { PostByline } from '~/parts/posts/card/post-byline'
import { PostContent } from '~/parts/posts/card/post-content'
import { PostMenu } from '~/parts/posts/menu/post-menu'
import { PostTags } from '~/parts/posts/post-tags'
import { titleOfPost } from '~/parts/posts/post-words'
import { useTranslatedPost } from '~/parts/posts/translation/use-translated-post'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { LibraryContent } from './library-content'
import type { PostProps } from './post-in-full'
import * as styles from './post-detail.css'

interface Props extends PostProps {
  onGoToAnswer(commentId: string): void
}

/** What somebody wrote, asked or praised, whole. */
export function PostDetail({ post, onGoToAnswer, ...menu }: Props) {
  const { shownPost, isTranslated, toggle } = useTranslatedPost(post)
  const isContent = post.postType === FeedEnums.PostType.Content
  const title = isContent ? titleOfPost(post) : shownPost.title
  return (
    <article className={styles.detail}>
      <PostByline post={post} feedContext={menu.place === 'page' ? undefined : menu.feedContext}>
        <PostMenu post={post} {...menu} />
      </PostByline>
      {isContent && <LibraryContent post={post} />}
      <PostContent
        post={shownPost}
        isTranslated={isTranslated}
        onGoToAnswer={onGoToAnswer}
        title={
          title && (
            <h1 className={text.heading3} dir="auto">
              {title}
            </h1>
          )
        }
      />
      {toggle}
      <PostTags tags={post.tags} type="post" />
    </article>
  )
}
