import type { Screens } from '~/parts/screens/screen-registry'
import { PostInFull } from './post-in-full'

/** Posts on somebody else's page. */
export const PostDetailContent = (post: Screens['postDetailContent']) => <PostInFull {...post} />

export const PageView = ({ pageId, ...post }: Screens['pageView']) => <PostInFull postId={pageId} {...post} />

export const StoryView = ({ storyId, ...post }: Screens['storyView']) => <PostInFull postId={storyId} {...post} />
