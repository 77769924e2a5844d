import type { ReactNode } from 'react'
import { Tab, TabList, Tabs } from '~/kit/navigation/tabs'
import { t } from '~/platform/texts/texts'
import { reportedPath, writeFilesPath } from './community-page'
import { type FeedFilters, findType, shownTypes } from './feed-filters'
import { ReportedTabLabel } from './reported-tab-label'

interface Props {
  feedId: string
  filters: FeedFilters
  /** Of a community: what is shown in place of its posts. */
  path: string | null | undefined
  hasFiles: boolean
  /** The person decides about what members report. */
  isModerator: boolean
  onFilter(filters: FeedFilters, path?: string | null): void
}

interface ShownTab {
  label: ReactNode
  isShown: boolean
  open(): void
}

/** Posts, or some kind of them; in a community also its files, and what waits for its moderators. */
export function FeedTabs({ feedId, filters, path, hasFiles, isModerator, onFilter }: Props) {
  const [allPosts, events, pictures] = shownTypes
  const ofType = (label: string, type: FeedFilters['type']): ShownTab => ({
    label,
    isShown: !path && findType(filters) === type,
    open: () => onFilter({ ...filters, type }, path ? null : undefined),
  })
  const atPath = (label: ReactNode, start: string): ShownTab => ({
    label,
    isShown: path?.startsWith(start) === true,
    open: () => onFilter({}, start),
  })
  const tabs = [
    ofType(t('EMPLOYEEAPP.CHANNELS.TABS.POSTS', 'Posts'), allPosts),
    // A phone has room for few tabs, and moderators are to see that something waits.
    ...(isModerator ? [atPath(<ReportedTabLabel feedId={feedId} />, reportedPath)] : []),
    ofType(t('EMPLOYEEAPP.CHANNELS.TABS.EVENTS', 'Events'), events),
    ofType(t('EMPLOYEEAPP.CHANNELS.TABS.PICTURES', 'Pictures'), pictures),
    ...(hasFiles ? [atPath(t('EMPLOYEEAPP.COMMUNITY.LABELS.FILES', 'Files'), writeFilesPath())] : []),
  ]
  return (
    <Tabs index={tabs.findIndex(({ isShown }) => isShown)} onChange={(index) => tabs[index]?.open()}>
      <TabList aria-label={t('EMPLOYEEAPP.CHANNELS.LABELS.SHOWN', 'What is shown')}>
        {tabs.map(({ label }, index) => (
          <Tab key={index}>{label}</Tab>
        ))}
      </TabList>
    </Tabs>
  )
}
