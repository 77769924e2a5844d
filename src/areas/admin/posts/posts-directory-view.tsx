import { useCurrentStateAndParams } from '@uirouter/react'
import { useRef, useState } from 'react'
import { contentFeedReportingService } from '~/data/post-reports/content-feed-reporting-service'
import { postReportingHelper } from '~/data/post-reports/post-reporting-helper'
import { postsHelper } from '~/data/posts/managing/posts-helper'
import { postClient } from '~/data/posts/post-client'
import { useLoaded } from '~/kit/layout/use-loaded'
import { useScrollPlace } from '~/kit/layout/use-scroll-place'
import { isNarrowing } from '~/kit/lists/store/list-record'
import { PostListBar } from '~/parts/posts/filters/post-list-bar'
import { EditorCount } from '~/parts/editing/editor-page'
import { useFeedLocationFilter } from '~/parts/locations/use-feed-location-filter'
import type { Task } from '~/platform/requests/task'
import { writeCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { findPostView, type PostView, usePostViewQuery } from './post-views'
import { PostsDirectoryPosts } from './posts-directory-posts'
import { ReportedPosts } from '~/parts/posts/reports/reported-posts'

/** The posts of a view, or what people have reported. */
export default function PostsDirectoryView() {
  const view = findPostView(useCurrentStateAndParams().params.view)
  return <PostsOfView key={view} view={view} />
}

function PostsOfView({ view }: { view: PostView }) {
  const { networkId, locationFilter } = useFeedLocationFilter([])
  const { bar, list } = usePostViewQuery(view)
  const [found, setFound] = useState<number>()
  // The page around it stays while people go from view to view.
  const content = useRef<HTMLDivElement>(null)
  useScrollPlace(content)
  const shared = { list, locationId: networkId, onFound: setFound }
  return (
    <div ref={content}>
      <EditorCount>
        {found !== undefined &&
          (isNarrowing(list.query) ? (
            <OfAll key={found} found={found} view={view} locationId={networkId} />
          ) : (
            writeCount(found)
          ))}
      </EditorCount>
      <PostListBar
        {...bar}
        searchPlaceholder={t('POSTS.LABELS.SEARCH', 'Words of a post')}
        locationFilter={locationFilter}
      />
      {view === 'reporting' ? (
        <ReportedPosts {...shared} />
      ) : (
        <PostsDirectoryPosts {...shared} isFeatured={view === 'featured'} />
      )}
    </div>
  )
}

/** "12 of 506": the rest is read only while something narrows the list. */
function OfAll({ found, view, locationId }: { found: number; view: PostView; locationId: string | undefined }) {
  const { result: total } = useLoaded(() => countPosts(view, locationId))
  if (total === undefined) return writeCount(found)
  return t('POSTS.LABELS.OF_ALL', '{{found}} of {{total}}', { found: writeCount(found), total: writeCount(total) })
}

const countPosts = (view: PostView, locationId: string | undefined): Task<number> =>
  (view === 'reporting'
    ? contentFeedReportingService.getReportedPosts(
        postReportingHelper.buildGetReportedPostsCriteria({ limit: 0 }, locationId),
      )
    : postClient.getPosts(
        postsHelper.buildGetPostsCriteria({ limit: 0 }, { locationId, isFeatured: view === 'featured' }),
      )
  ).map(({ size }: { size: number }) => size)
