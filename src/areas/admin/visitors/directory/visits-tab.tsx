/*
 * Shows visits in a grid, with a bar for the filters and a button for export. `useVisitFilters`
 * holds the filters; the bar changes them through `show`, and the grid gets them as they are. The
 * same tab serves for current and for past visits, and `isHistory` decides on the first days, the
 * last day of the bar, the grid's options and the words for an empty list. The export works on the
 * mounted grid, which it reaches through a shared ref.
 */
import { getLocalTimeZone, startOfMonth, today } from '@internationalized/date'
import { Download } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReactNode, type RefObject, useRef, useState } from 'react'
import { visitorChoices } from '~/data/visitors/visitor-choices'
import { visitorsSidebarHelper } from '~/data/visitors/visitors-sidebar-helper'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { PageSection } from '~/kit/layout/page-parts'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { mediaQueries } from '~/kit/styles/tokens'
import { EditorAction } from '~/parts/editing/editor-page'
import { exportVisits } from '~/parts/visitors/list/export-visits'
import { useVisitFilters } from '~/parts/visitors/list/use-visit-filters'
import { VisitorGrid, type VisitorGridApi } from '~/parts/visitors/list/visitor-grid'
import { list } from '~/parts/visitors/list/visitor-grid.css'
import { VisitsBar } from '~/parts/visitors/list/visits-bar'
import { t } from '~/platform/texts/texts'

/** All visits to somebody's locations: those of this week, or those of the last months. */
export const VisitsTab = observer(function VisitsTab({
  isHistory,
  children,
}: {
  isHistory: boolean
  /** Further buttons of the bar. */
  children: ReactNode
}) {
  // Only the history brings days of its own; otherwise the hook is left to its own start.
  const { filters, show } = useVisitFilters(isHistory ? getLastMonths() : undefined)
  // Made here because the button that reads it and the grid that fills it are siblings.
  const grid = useRef<VisitorGridApi>(null)
  // The grid's key consists of both dates, so other days mount a new grid that keeps nothing of
  // the old one. A change of keywords or location leaves the key alone, and the same grid gets the
  // new filters.
  return (
    <>
      <EditorAction>
        <ExportButton grid={grid} />
      </EditorAction>
      <VisitsBar filters={filters} hasHosts lastDay={isHistory ? today(getLocalTimeZone()) : undefined} onChange={show}>
        {children}
      </VisitsBar>
      <PageSection>
        <div className={list}>
          <VisitorGrid
            key={`${filters.startDate} ${filters.endDate}`}
            ref={grid}
            filters={filters}
            options={{ queryMyEvents: false, isHistory }}
            onOpen={(visit) => void visitorsSidebarHelper.openEventSidebar(visit)}
            emptyState={<NoVisits isHistory={isHistory} />}
            onClearSearch={() =>
              show({ keywords: '', locationId: undefined, ...visitorChoices.getDefaultVisitorFilters() })
            }
          />
        </div>
      </PageSection>
    </>
  )
})

function ExportButton({ grid }: { grid: RefObject<VisitorGridApi | null> }) {
  const [isExporting, setIsExporting] = useState(false)
  // Decides between a button with its label in sight and a small one with the icon alone, whose
  // label is then passed on as its accessible message.
  const hasRoom = useMediaQuery(mediaQueries.tabletLandscape)
  const label = t('COMMON.ACTIONS.EXPORT', 'Export')
  // Shared by both looks, so that they can't drift apart in what they do or in how they show a
  // running export.
  const properties = {
    icon: Download,
    loading: isExporting,
    // The grid is read at the click and not while drawing, so it is the one mounted now, even if
    // other days have replaced it since.
    onClick: async () => {
      setIsExporting(true)
      await exportVisits(grid.current)
      setIsExporting(false)
    },
  }
  return hasRoom ? (
    <Button {...properties} category="secondary">
      {label}
    </Button>
  ) : (
    <IconButton {...properties} category="iconNeutral" size="small" iconA11yMessage={label} />
  )
}

/** Up to yesterday. */
function getLastMonths() {
  // Taken once, so that both ends count from the same day. On 15 May the days run from 1 February
  // to 14 May: the start of this month less three months, and the day before today. On 1 May the
  // end is 30 April.
  const now = today(getLocalTimeZone())
  return { startDate: startOfMonth(now).subtract({ months: 3 }), endDate: now.subtract({ days: 1 }) }
}

/**
 * Kept outside `VisitsTab`, so that it is the same component at each drawing.
 */
const NoVisits = ({ isHistory }: { isHistory: boolean }) => (
  <EmptyState
    imageSrc="images/smcta/no-reservations.svg"
    title={
      isHistory
        ? t('VISITORS.VISITS.NONE_BEFORE', 'Nobody was here on these days')
        : t('EMPLOYEEAPP.VISITORS.LABELS.NO_VISITORS', 'Nobody is expected')
    }
    text={t('VISITORS.VISITS.NONE_HINT', 'Choose other days to see more visits.')}
  />
)
