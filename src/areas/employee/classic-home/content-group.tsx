import { newestPostsFirst, readGroupPosts } from '~/data/posts/group-posts'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { WidgetSection } from '~/parts/home-page/widget-section'
import { PostGrid } from '~/parts/posts/post-grid'
import { t } from '~/platform/texts/texts'

interface Props {
  /** A channel group, or "recent" for the newest posts of all. */
  group: { id: string; name: string }
  /** Posts a page. */
  maxResults?: number
  /** Hears whether there are any posts; when they couldn't be read, there are none. */
  onLoad(hasPosts: boolean): void
}

/** The posts of a channel group, or of all, the newest first. */
export const BrowseContentGroup = observer(function BrowseContentGroup({ group, maxResults, onLoad }: Props) {
  const layout = useMediaQuery(mediaQueries.tabletPortrait) ? 'tile' : 'row'
  const [isLoading, setIsLoading] = useState(true)
  const finish = (hasPosts: boolean) => {
    setIsLoading(false)
    onLoad(hasPosts)
  }
  return (
    <WidgetSection
      title={group.name}
      isLoading={isLoading}
      linkText={t('EMPLOYEEAPP.HOME.LINKS.ALL_NEWS', 'All news')}
      linkSref={{ state: 'browse.group', params: { cgid: group.id } }}
    >
      <PostGrid
        aria-label={group.name}
        layout={layout}
        itemWidth={300}
        context={{ groupId: group.id, sort: newestPostsFirst, filter: 'following' }}
        takesNew={group.id === 'recent'}
        hidesArticleEditor
        paging={{ type: 'virtual', itemsPerPage: maxResults || 8 }}
        readPosts={(criteria) => readGroupPosts(group.id, criteria)}
        onDataLoad={(posts) => finish(posts.length > 0)}
        onDataFailure={() => finish(false)}
      />
    </WidgetSection>
  )
})
