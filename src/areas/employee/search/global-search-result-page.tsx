import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { EmployeePage } from '~/kit/layout/employee-page'
import { usePageTitle } from '~/kit/layout/page-title'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { Tab, TabList, TabPanel, Tabs } from '~/kit/navigation/tabs'
import { card } from '~/kit/styles/surfaces.css'
import { mediaQueries } from '~/kit/styles/tokens'
import { t } from '~/platform/texts/texts'
import { moveByArrows } from './arrow-keys'
import * as styles from './global-search-result-page.css'
import { SearchFilterBar } from './search-filter-bar'
import { SearchFindings } from './search-findings'
import { searchQuestion } from './search-question'
import { findTab } from './search-tabs'
import { useTabs } from './use-tabs'

/** All that fits what stands in the field above, kind by kind if people like. */
export default observer(function GlobalSearchResultPage() {
  const { keyword, filters, hasFiltersOpen } = searchQuestion
  const isWide = useMediaQuery(mediaQueries.tabletPortrait)
  const tabs = useTabs()
  const chosen = findTab(tabs, filters.types)
  const title = nameOf(keyword.trim(), filters.tags?.[0])
  usePageTitle(title)
  useBeginAtTop(JSON.stringify([keyword, filters]))
  const hasFilters = Boolean(filters.dateRange ?? filters.author?.length ?? filters.tags?.length)
  return (
    <EmployeePage>
      <VisuallyHidden as="h1">{title}</VisuallyHidden>
      <div className={styles.page} onKeyDownCapture={moveByArrows}>
        <Tabs
          index={tabs.findIndex((tab) => tab === chosen)}
          onChange={(index) => searchQuestion.narrow({ types: tabs[index]?.types })}
        >
          <div data-entry>
            <TabList aria-label={t('EMPLOYEEAPP.SEARCH.FILTERS.KIND', 'Kind')}>
              {tabs.map(({ name, label }) => (
                <Tab key={name}>{label}</Tab>
              ))}
            </TabList>
          </div>
          {(isWide || hasFiltersOpen || hasFilters) && <SearchFilterBar />}
          <TabPanel className={card}>
            <SearchFindings />
          </TabPanel>
        </Tabs>
      </div>
    </EmployeePage>
  )
})

function nameOf(keyword: string, tag = ''): string {
  if (keyword) return t('EMPLOYEEAPP.SEARCH.LABELS.RESULTS_FOR', 'Results for “{{keyword}}”', { keyword })
  if (tag) return t('EMPLOYEEAPP.SEARCH.LABELS.TAGGED', 'Tagged “{{tag}}”', { tag })
  return t('COMMON.ACTIONS.SEARCH', 'Search')
}

/** Another search is another list. Whoever comes back to one finds the place that they left. */
function useBeginAtTop(question: string): void {
  const shown = useRef(question)
  useEffect(() => {
    if (shown.current === question) return
    shown.current = question
    window.scrollTo({ top: 0, behavior: 'instant' })
  }, [question])
}
