import { ContentNavigation } from '~/parts/comments/content-navigation'
import type { Screens } from '~/parts/screens/screen-registry'
import { PostInFull } from './post-in-full'
import { useOpenedPost } from './use-opened-post'
import { useTopicPages } from './use-topic-pages'

/** Posts on somebody else's page. */
export const PostDetailContent = (post: Screens['postDetailContent']) => <PostInFull {...post} />

export const PageView = ({ pageId, ...post }: Screens['pageView']) => <PostInFull postId={pageId} {...post} />

export const StoryView = ({ storyId, ...post }: Screens['storyView']) => <PostInFull postId={storyId} {...post} />

export function PagesBeside({ pageId }: Screens['contentFooter']) {
  const { post } = useOpenedPost({ postId: pageId })
  return <ContentNavigation {...useTopicPages(post).neighbours} />
}
