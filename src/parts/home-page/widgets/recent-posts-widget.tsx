import { observer } from 'mobx-react-lite'
import { useState, type ReactNode } from 'react'
import { postClient } from '~/data/posts/post-client'
import { postFiltersOf } from '~/data/posts/post-filter'
import type { FeedTab } from '~/data/theme/homepage'
import { getTextScale } from '~/kit/layout/text-size'
import { useWidth } from '~/kit/layout/use-width'
import { Tab, TabList, TabPanel, Tabs } from '~/kit/navigation/tabs'
import { PostGrid } from '~/parts/posts/post-grid'
import { t } from '~/platform/texts/texts'
import { translatedText } from '~/platform/texts/variations'
import { useFirstLoad } from '../use-first-load'
import type { HomeWidgetProps } from '../widget-contract'
import { WidgetSection } from '../widget-section'
import { readByCursorUpTo } from './read-up-to'
import { recentPostsSettings } from './list-settings'
import * as styles from './recent-posts-widget.css'
import { useIsResized } from './use-is-resized'

/** The newest posts, with a tab for each feed that the home page offers beside them. */
export default observer(function BrowseHomeRecentPostsWidget({
  widget,
  size,
  ...callbacks
}: HomeWidgetProps<'RecentPosts'>) {
  const tabs = widget.config.data.filters ?? []
  const [chosen, setChosen] = useState(0)
  const settings = recentPostsSettings(widget.config.data, tabs[chosen] ?? tabs[0], size, useIsResized(widget, size))
  const { isLoading, finish } = useFirstLoad({ widget, ...callbacks })
  const { ref, width } = useWidth()
  const hasTwoColumns = size === 'large' && width >= twoColumnsFrom * getTextScale()
  return (
    <WidgetSection
      title={translatedText(widget, 'name')}
      isLoading={isLoading}
      linkText={t('EMPLOYEEAPP.HOME.LINKS.ALL_NEWS', 'All news')}
      linkSref={{ state: 'browse.explore' }}
    >
      <FeedTabs tabs={tabs} isPhone={size === 'mobile'} chosen={chosen} onChoose={setChosen}>
        <div ref={ref}>
          <PostGrid
            aria-label={translatedText(widget, 'name')}
            layout={size === 'large' ? 'tile' : 'row'}
            itemWidth={hasTwoColumns ? Math.floor((width - 16) / 2) : width || undefined}
            paging={{ type: settings.pagingType, itemsPerPage: settings.pageSize }}
            readPosts={readByCursorUpTo(settings.mostItems, postClient.getPostsCursor)}
            filters={postFiltersOf(settings.filter)}
            takesNew
            // Only the first load can take it away, and not where people can choose from further feeds.
            onDataLoad={(posts) => finish(posts.length > 0 || !isLoading || tabs.length > 1)}
            onDataFailure={finish}
          />
        </div>
      </FeedTabs>
    </WidgetSection>
  )
})

/** In pixels. Narrower cards would have no room for their words. */
const twoColumnsFrom = 616

interface FeedTabsProps {
  tabs: readonly FeedTab[]
  isPhone: boolean
  chosen: number
  onChoose(index: number): void
  children: ReactNode
}

function FeedTabs({ tabs, isPhone, chosen, onChoose, children }: FeedTabsProps) {
  if (tabs.length < 2) return children
  return (
    <Tabs index={chosen} onChange={onChoose}>
      <div className={styles.tabs}>
        <TabList aria-label={t('EMPLOYEEAPP.HOME.LABELS.FEEDS', 'Kinds of news')} fullWidth={isPhone}>
          {tabs.map((tab, index) => (
            <Tab key={index}>{translatedText(tab, 'name') || index + 1}</Tab>
          ))}
        </TabList>
      </div>
      <TabPanel>{children}</TabPanel>
    </Tabs>
  )
}
