import { useRef, useState } from 'react'
import type { FeedContext } from '~/data/posts/post-links'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { feedOfPost } from '~/parts/posts/post-words'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { PostInFull, type PostInFullProps } from './post-in-full'
import { type PlaceInList, useNeighbours } from './use-neighbours'
import { useOpenedPost } from './use-opened-post'

/** What lies in the dialog: where the post stands, the post, and what people say about it. People leaf on from there. */
export function PostViewer({ onDelete, ...first }: PostInFullProps) {
  const [opened, setOpened] = useState<PostInFullProps>(first)
  const { postId, feedContext } = opened
  const { post } = useOpenedPost(opened)
  const feed = post && feedOfPost(post)
  const content = useRef<HTMLDivElement>(null)
  const neighbours = useNeighbours(postId, placeOf(feedContext), {
    post,
    viewer: {
      content,
      open: (next) => setOpened({ ...next, feedContext: { ...feedContext, postIndex: next.post?.itemIndex } }),
    },
  })
  return (
    <>
      <ModalHeader>
        {feed ? <bdi>{readableName(feed.name)}</bdi> : t('EMPLOYEEAPP.POSTS.LABELS.POST', 'Post')}
      </ModalHeader>
      {/* Each post begins at its top. */}
      <ModalBody key={postId}>
        <div ref={content}>
          <PostInFull {...opened} place="viewer" neighbours={neighbours} onDelete={onDelete} />
        </div>
      </ModalBody>
    </>
  )
}

const placeOf = ({ postIndex, groupId, channelId, sort, filter, list, events }: FeedContext = {}): PlaceInList => ({
  ci: postIndex,
  cgid: groupId,
  chid: channelId,
  sort,
  filter,
  list,
  events,
})
