import type { FeedPost } from '~/data/posts/post'
import { Badge } from '~/kit/feedback/badge'
import { getPostStates } from '~/parts/posts/filters/filter-options'
import { PostEnums } from '~/platform/enums/post-enums'

const { Published, Draft, Scheduled, Expired } = PostEnums.Status

/** Whether people can read it. What isn't out for any other reason is a draft. */
export function PostsStatusCol({ post }: { post: Pick<FeedPost, 'status'> }) {
  const state = Object.values(PostEnums.Status).find((one) => one === post.status) ?? Draft
  return <Badge tone={tones[state]}>{getPostStates().find(({ value }) => value === state)?.label}</Badge>
}

const tones = { [Published]: 'good', [Scheduled]: 'info', [Expired]: 'warn', [Draft]: 'neutral' } as const
