import { useCurrentStateAndParams } from '@uirouter/react'
import { useEffect } from 'react'
import { browseNavbarService } from '~/data/navigation/navbar-service'
import { type PostPlace, readPostPlace } from '~/data/posts/post-viewer'
import { EmployeePage } from '~/kit/layout/employee-page'
import { usePageTitle } from '~/kit/layout/page-title'
import { feedTint } from '~/parts/feeds/feed-tint'
import { feedOfPost, titleOfPost } from '~/parts/posts/post-words'
import { PlacedScreen } from '~/parts/screens/placed-screen'
import { goBack } from '~/platform/router/router'
import { PostInFull } from './post-in-full'
import { useOpenedPost } from './use-opened-post'

interface Address {
  id?: string
  pid?: string
  comment?: string | null
  postscrolltarget?: string | null
}

/** A post on a page of its own, where links lead to. */
export default function PostPage() {
  const { pid, id = '', ...first }: Address = useCurrentStateAndParams().params
  const postId = pid || id
  return <PlacedScreen key={postId} Screen={OpenedPost} properties={{ postId, ...findPlace(first) }} />
}

function OpenedPost(opened: PostPlace & { postId: string }) {
  const { post } = useOpenedPost(opened)
  const title = post && titleOfPost(post)
  const feed = post && feedOfPost(post)
  const place = feed?.name ?? title
  usePageTitle(title)
  useEffect(() => {
    if (place) browseNavbarService.setView({ title: place })
  }, [place])
  return (
    <EmployeePage tint={feedTint(feed)}>
      <PostInFull {...opened} place="page" onDelete={() => void goBack()} />
    </EmployeePage>
  )
}

/** What the address wants to show first: how to begin, or a comment. */
function findPlace(parameters: Address): PostPlace {
  const { comment } = parameters
  const scrollTo = readPostPlace(parameters)
  return scrollTo || !comment ? { scrollTo } : { commentId: comment }
}
