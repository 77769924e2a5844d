import { useCurrentStateAndParams } from '@uirouter/react'
import type { ComponentProps } from 'react'
import { pagesHelper } from '~/data/pages/pages-helper'
import type { PagesPlace } from '~/data/pages/pages-menu'
import { AdminPage } from '~/kit/layout/admin-page'
import { PageColumns } from '~/kit/layout/page-parts'
import { useLoaded } from '~/kit/layout/use-loaded'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { SideNavi, SideNaviTab } from '~/kit/navigation/side-navigation'
import { mediaQueries } from '~/kit/styles/tokens'
import { PostFilterForm, type PostFilterProps } from '~/parts/posts/filters/post-filter-form'
import { besideList, menuAndFilters } from '~/parts/posts/filters/post-filter-form.css'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import * as styles from './pages-frame.css'

interface Props extends Pick<ComponentProps<typeof AdminPage>, 'title' | 'count' | 'action' | 'children'> {
  place: Pick<PagesPlace, 'section' | 'id'>
  /** The list is narrowed beside it where there is room, and from its bar elsewhere. */
  filters: PostFilterProps
}

/** A list of pages or topics, with the way to the others beside it. */
export function PagesFrame({ place, filters: { kinds, value, onChange }, children, ...page }: Props) {
  const hasRoom = useMediaQuery(mediaQueries.tabletLandscape)
  return (
    <AdminPage {...page}>
      <div className={styles.columns}>
        <PageColumns
          sideAt="start"
          side={
            <div className={hasRoom ? menuAndFilters : undefined}>
              <PlaceMenu place={place} />
              {hasRoom && (
                <PostFilterForm
                  key={`${place.section} ${place.id}`}
                  {...{ kinds, value, onChange }}
                  className={besideList}
                />
              )}
            </div>
          }
        >
          {children}
        </PageColumns>
      </div>
    </AdminPage>
  )
}

function PlaceMenu({ place }: Pick<Props, 'place'>) {
  const { location } = useCurrentStateAndParams().params
  const items = pagesHelper.getSideMenuItems()
  const hasRecentTopics = items.at(-1)?.id === 'header'
  const { result: recent = [] } = useLoaded(async () => (hasRecentTopics ? pagesHelper.getRecentTopics() : []))
  // Nothing is left below the last line, or below a heading without topics.
  const shown = recent.length > 0 ? [...items, ...recent] : items.slice(0, hasRecentTopics ? -2 : -1)
  return (
    <SideNavi breakpoint="tabletLandscape" aria-label={t('PAGES.TITLE', 'Pages')}>
      {shown.map((item, index) => {
        if (!('section' in item)) {
          return 'name' in item ? (
            <li key={item.id} className={styles.heading}>
              {item.name}
            </li>
          ) : (
            <li key={`line ${index}`} className={styles.line} />
          )
        }
        const { section, id, name, icon, sref } = item
        const parameters = { id, location, ...(section === 'currentTopic' && { name }) }
        return (
          <SideNaviTab
            key={`${section} ${id}`}
            icon={icon ?? 'icon-pound'}
            href={routerService.getHref(sref, parameters) ?? undefined}
            isActive={id === place.id && (section === place.section || section === 'currentTopic')}
          >
            {name}
          </SideNaviTab>
        )
      })}
    </SideNavi>
  )
}
