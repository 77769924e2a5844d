import { useCurrentStateAndParams } from '@uirouter/react'
import { useEffect } from 'react'
import { browseNavbarService } from '~/data/navigation/navbar-service'
import { type EventFilter, readEventFilter } from '~/data/posts/event-filter'
import { type PostPlace, readPostPlace } from '~/data/posts/post-viewer'
import { EmployeePage } from '~/kit/layout/employee-page'
import { usePageTitle } from '~/kit/layout/page-title'
import { feedTint } from '~/parts/feeds/feed-tint'
import { feedOfPost, titleOfPost } from '~/parts/posts/post-words'
import { PlacedScreen } from '~/parts/screens/placed-screen'
import { isGone } from '~/platform/requests/request-service'
import { goBack } from '~/platform/router/router'
import { LibraryContentPage } from './library-content-page'
import { PostInFull } from './post-in-full'
import { useContentRemoval } from './use-content-removal'
import { type PlaceInList, useNeighbours } from './use-neighbours'
import { useOpenedPost } from './use-opened-post'

interface Address extends PlaceInList, EventFilter {
  id?: string
  pid?: string
  cid?: string | null
  comment?: string | null
  postscrolltarget?: string | null
}

/** A post on a page of its own, where links lead to. Some lead to a content of the library instead. */
export default function PostPage() {
  const { pid, id = '', cid, comment, postscrolltarget, ...found }: Address = useCurrentStateAndParams().params
  const list = { ...found, events: readEventFilter(found) }
  const postId = pid || id || ''
  if (!postId && cid) return <PlacedScreen key={cid} Screen={LibraryContentPage} properties={{ contentId: cid }} />
  const place = findPlace({ comment, postscrolltarget })
  return <PlacedScreen key={postId} Screen={OpenedPost} properties={{ postId, contentId: cid, list, place }} />
}

interface Props {
  postId: string
  /** Shown where there is no such post. */
  contentId?: string | null
  list: PlaceInList
  place: PostPlace
}

function OpenedPost({ postId, contentId, list, place }: Props) {
  const { post, error } = useOpenedPost({ postId })
  const neighbours = useNeighbours(postId, list, { post })
  const title = post && titleOfPost(post)
  const feed = post && feedOfPost(post)
  const name = feed?.name ?? title
  usePageTitle(title)
  useEffect(() => {
    if (name) browseNavbarService.setView({ title: name })
  }, [name])
  useContentRemoval(post?.content?.id, postId)
  if (!post && contentId && isGone(error)) {
    return <LibraryContentPage contentId={contentId} missingPostId={postId} />
  }
  return (
    <EmployeePage tint={feedTint(feed)}>
      <PostInFull {...place} postId={postId} place="page" neighbours={neighbours} onDelete={() => void goBack()} />
    </EmployeePage>
  )
}

/** What the address wants to show first: how to begin, or a comment. */
function findPlace(parameters: Pick<Address, 'comment' | 'postscrolltarget'>): PostPlace {
  const { comment } = parameters
  const scrollTo = readPostPlace(parameters)
  return scrollTo || !comment ? { scrollTo } : { commentId: comment }
}
