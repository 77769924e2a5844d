/*
 * Lists reported posts in a table and lets moderators decide about one or several of them. A click
 * on a row, a choice from its menu and the bar for ticked rows lead to the same few functions,
 * which either carry out a review at once or open a dialog. Those functions don't touch the table:
 * it reloads when `useDecisions` hears of a decision, so decisions made elsewhere on the page show
 * up too.
 */
import { observer } from 'mobx-react-lite'
import { type ComponentProps, useRef, useState } from 'react'
import { contentFeedReportingService } from '~/data/post-reports/content-feed-reporting-service'
import type { PostReport } from '~/data/post-reports/post-report'
import { postReportingHelper } from '~/data/post-reports/post-reporting-helper'
import { reviews, type ReviewAction } from '~/data/post-reports/report-state'
import { BatchBar } from '~/kit/lists/selection/batch-bar'
import type { ListSelection } from '~/kit/lists/selection/list-selection'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria, ListQuery } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableApi } from '~/kit/lists/table/table-options'
import { useListSelection } from '~/parts/records/use-list-selection'
import { modalService } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { getReportedPostColumns, type ReportRow, toReportRow } from './report-columns'
import { useDecisions } from './use-decisions'

interface Props {
  /** What `useListQuery` has for the list. */
  list: Pick<ComponentProps<typeof ItemTable>, 'onSortChange' | 'onClearSearch'> & { query: ListQuery }
  locationId?: string
  /** Only what stands in this feed. */
  feedId?: string
  /** Hears how many fit the query. */
  onFound?(count: number): void
}

/** What people have reported, one row for each post, and what moderators do about it. */
export function ReportedPosts({ list, locationId, feedId, onFound }: Props) {
  // Empty until the table is mounted, hence the optional call when a decision comes in.
  const table = useRef<TableApi<ReportRow>>(null)
  const selection = useListSelection<ReportRow>(list.query, locationId)
  useDecisions(() => void table.current?.reloadData())
  // That nothing waits is good news, and not a search that has found nothing.
  const { filters = [], ...words } = list.query
  // The status filter takes a way of its own. It is left out of the query that the table gets and
  // added again when the items are fetched, so a list with only a status chosen doesn't look like
  // a search. As the table can't see it change, its value is part of the table's `key`, and
  // another status starts a fresh table.
  const state = filters.find(({ key }) => key === 'status')
  return (
    <>
      <ItemTable
        {...list}
        key={`${locationId} ${String(state?.value)}`}
        ref={table}
        query={{ ...words, filters: filters.filter((filter) => filter !== state) }}
        aria-label={t('POSTS.REPORTS.LIST', 'Reported posts')}
        selection={selection}
        columns={getReportedPostColumns()}
        checkBox="onhover"
        selectAll="all"
        showHeader
        sortable
        paging={{ type: 'virtual', itemsPerPage: 20 }}
        noSearchResultsImage="images/smcta/no-search-results.svg"
        emptyState={<NoReports state={String(state?.value)} />}
        retrieveItemsAsync={(criteria: ListCriteria) =>
          contentFeedReportingService
            .getReportedPosts(
              postReportingHelper.buildGetReportedPostsCriteria(
                {
                  ...criteria,
                  filters: [
                    ...(criteria.filters ?? []),
                    ...(state ? [state] : []),
                    ...(feedId ? [{ key: 'feedIds', value: feedId }] : []),
                  ],
                },
                locationId,
              ),
            )
            .map(({ items, size }) => ({ size, items: items.map(toReportRow) }))
        }
        onDataLoad={(_, count) => onFound?.(count)}
        onItemClick={({ report }) => void readReport(report)}
        onActionMenuItemClick={(row, action) => void act(action, [row.report])}
      />
      <ChosenReports selection={selection} />
    </>
  )
}

/** By itself, so that the list isn't drawn again with every tick. */
const ChosenReports = observer(function ChosenReports({ selection }: { selection: ListSelection<ReportRow> }) {
  // Set while an action runs, or while its dialog is open.
  const [isBusy, setIsBusy] = useState(false)
  // Read inside the observer, so ticking a row redraws this bar alone.
  const reports = selection.getItems().map(({ report }) => report)
  return (
    <BatchBar
      selection={selection}
      isBusy={isBusy}
      entries={postReportingHelper.getReportedPostContextMenu(reports)}
      onAction={async (_, action) => {
        setIsBusy(true)
        // The ticks go only if something was done. After a dialog closed without an answer they
        // stay, and after a failure too, since the rejection skips `clear`; `finally` ends the
        // busy state in each case.
        if (await act(action, reports).finally(() => setIsBusy(false))) selection.clear()
      }}
    />
  )
})

/** Answers whether it is done. */
async function act(action: string, reports: readonly PostReport[]): Promise<boolean> {
  // Nothing chosen counts as not done. Otherwise the number decides: 'allow' with one report calls
  // `allowReportedPost` with that report, and with three it calls `batchAllowReportedPosts` with
  // the whole list.
  const [first, ...others] = reports
  if (!first) return false
  if (isReview(action)) return others.length === 0 ? single[action](first) : several[action](reports)
  // An action that is no review opens a dialog: the one for a single post here, the one for a
  // batch below.
  if (others.length === 0) return readReport(first)
  return (await modalService.ask({ component: 'reportingBatchReviewModal', resolve: { reports } })) !== undefined
}

/**
 * `undefined` from the dialog means that it was closed without a decision; any other answer counts
 * as done.
 */
const readReport = async (report: PostReport): Promise<boolean> =>
  (await modalService.ask({ component: 'reportedPostModal', resolve: { report } })) !== undefined

/**
 * Narrows the type as well, so that `act` may look the action up in the two tables below.
 */
const isReview = (action: string): action is ReviewAction => action in reviews

/**
 * Has the same keys as `several`. A new review action needs an entry in both, because `act` picks
 * the table by the number of reports alone.
 */
const single = {
  allow: postReportingHelper.allowReportedPost,
  remove: postReportingHelper.removeReportedPost,
  pending: postReportingHelper.markReportedPostPending,
}
const several = {
  allow: postReportingHelper.batchAllowReportedPosts,
  remove: postReportingHelper.batchRemoveReportedPosts,
  pending: postReportingHelper.batchMarkReportedPostsPending,
}

function NoReports({ state }: { state: string }) {
  // Without a status filter the caller passes the text 'undefined', which has no entry, so the
  // general words are used. The same goes for a status not listed below.
  const { title, text } = (emptyTexts[state] ?? noneAtAll)()
  return <EmptyState imageSrc="images/smcta/no-content.svg" title={title} text={text} />
}

const noneAtAll = () => ({
  title: t('POSTS.REPORTS.NONE', 'No Reported Posts'),
  text: t('POSTS.REPORTS.NONE_TEXT', 'Good news! There are currently no reported posts at this time.'),
})

/**
 * Keyed by the value of the status filter. The entries are functions, so the texts are looked up
 * when the empty list is drawn.
 */
const emptyTexts: Readonly<Record<string, typeof noneAtAll>> = {
  // Changes the title only and keeps the general text.
  pending: () => ({ ...noneAtAll(), title: t('POSTS.REPORTS.NONE_PENDING', 'No Pending Reported Posts') }),
  allowed: () => ({
    title: t('POSTS.REPORTS.NONE_ALLOWED', 'No Allowed Reported Posts'),
    text: t(
      'POSTS.REPORTS.NONE_ALLOWED_TEXT',
      'Good news! There are currently no allowed reported posts at this time.',
    ),
  }),
  removed: () => ({
    title: t('POSTS.REPORTS.NONE_REMOVED', 'No Removed Reported Posts'),
    text: t(
      'POSTS.REPORTS.NONE_REMOVED_TEXT',
      'Good news! There are currently no removed reported posts at this time.',
    ),
  }),
}
