import { useCurrentStateAndParams } from '@uirouter/react'
import { Flag, Settings, Star, StickyNote } from 'lucide-react'
import { PageColumns } from '~/kit/layout/page-parts'
import { ScreenView } from '~/kit/layout/screen-view'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { SideNavi, SideNaviTab } from '~/kit/navigation/side-navigation'
import { mediaQueries } from '~/kit/styles/tokens'
import { EditingPage } from '~/parts/editing/editor-page'
import { besideList, menuAndFilters } from '~/parts/posts/filters/post-filter-form.css'
import { PostFilterForm } from '~/parts/posts/filters/post-filter-form'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { filtersForView, findPostView, type PostView, titleOfView, usePostViewQuery } from './post-views'
import * as styles from './posts.css'

/** All that people have published and begun, for those who look after it. */
export default function PostsDirectory() {
  const { state, params } = useCurrentStateAndParams()
  const hasRoom = useMediaQuery(mediaQueries.tabletLandscape)
  const isList = state.name !== 'posts.settings'
  const view = findPostView(params.view)
  const title = t('POSTS.TITLE', 'Posts')
  return (
    <EditingPage title={isList ? titleOfView(view) : title}>
      <div className={styles.columns}>
        <PageColumns
          sideAt="start"
          side={
            <div className={hasRoom ? menuAndFilters : undefined}>
              <SideNavi breakpoint="tabletLandscape" aria-label={title}>
                {views.map(({ id, icon }) => (
                  <SideNaviTab
                    key={id}
                    icon={icon}
                    href={routerService.getHref('posts.directory.view', filtersForView(id, view, params)) ?? ''}
                    isActive={isList && id === view}
                  >
                    {titleOfView(id)}
                  </SideNaviTab>
                ))}
                {permissionHelper.isAccountOwner() && (
                  <SideNaviTab
                    icon={Settings}
                    href={routerService.getHref('posts.settings', { location: params.location }) ?? ''}
                    isActive={!isList}
                  >
                    {t('COMMON.LABELS.SETTINGS', 'Settings')}
                  </SideNaviTab>
                )}
              </SideNavi>
              {hasRoom && isList && <FiltersOfView key={view} view={view} />}
            </div>
          }
        >
          <ScreenView />
        </PageColumns>
      </div>
    </EditingPage>
  )
}

const views = [
  { id: 'all', icon: StickyNote },
  { id: 'featured', icon: Star },
  { id: 'reporting', icon: Flag },
] as const

function FiltersOfView({ view }: { view: PostView }) {
  const { kinds, value, onChange } = usePostViewQuery(view).bar
  return <PostFilterForm {...{ kinds, value, onChange }} className={besideList} />
}
