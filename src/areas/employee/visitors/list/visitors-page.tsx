import { Ellipsis, UserPlus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import { bookingSwitches } from '~/data/reservations/settings/booking-switches'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import { visitorChoices } from '~/data/visitors/visitor-choices'
import { visitorsSidebarHelper } from '~/data/visitors/visitors-sidebar-helper'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { EmployeePage } from '~/kit/layout/employee-page'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { Menu } from '~/kit/overlays/menu'
import { card } from '~/kit/styles/surfaces.css'
import { useSectionGuard, useSectionName } from '~/parts/screens/use-section'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { listPageActions, onInviteDropdownClick } from './page-actions'
import { useVisitLink } from './use-visit-link'
import { exportVisits } from '~/parts/visitors/list/export-visits'
import { toQuery, useVisitFilters, withWindow } from '~/parts/visitors/list/use-visit-filters'
import { CountCard, VisitorCounts } from './visitor-counts'
import { VisitRowSkeleton } from '~/parts/visitors/list/visit-row'
import { VisitorGrid, type VisitorGridApi } from '~/parts/visitors/list/visitor-grid'
import { list } from '~/parts/visitors/list/visitor-grid.css'
import * as styles from './visitors-page.css'
import { seesAllVisits } from './visits-scope'
import { VisitsBar } from '~/parts/visitors/list/visits-bar'

/** Who is expected, who is in the house and who didn't come. */
const EaVisitors = observer(function EaVisitors() {
  const { Visitors } = ConsoleEnums.SectionMenu
  useSectionGuard(Visitors)
  useVisitorsGuard()
  useEffect(() => void eaVisitorsService.refreshVisitorUserConfiguration(), [])
  const sectionName = useSectionName(Visitors)
  const { filters, show } = useVisitFilters()
  const { open } = useVisitLink()
  const { result: seesAll } = useLoaded(seesAllVisits)
  const grid = useRef<VisitorGridApi>(null)
  const [isDownloading, setIsDownloading] = useState(false)

  const invite = () => {
    grid.current?.clearSelection()
    visitorsSidebarHelper.openInviteSidebar()
  }
  const run = async (action: string): Promise<void> => {
    if (action !== 'export') return onInviteDropdownClick(action)
    setIsDownloading(true)
    await exportVisits(grid.current)
    setIsDownloading(false)
  }
  const query = toQuery(filters)
  const own = seesAll ? [] : [{ key: 'hostid', value: permissionHelper.getCurrentUserId() }]
  return (
    <EmployeePage>
      <header className={styles.top}>
        <h1 className={styles.name}>{sectionName}</h1>
        <Button size="jumbo" icon={UserPlus} className={styles.invite} onClick={invite}>
          {t('EMPLOYEEAPP.VISITORS.ACTIONS.INVITE_VISITOR', 'Invite a visitor')}
        </Button>
        <Menu items={listPageActions()} onAction={(action) => void run(action)} title={sectionName} align="end">
          <IconButton
            icon={Ellipsis}
            loading={isDownloading}
            iconA11yMessage={t('COMMON.ACTIONS.MORE_ACTIONS', 'More actions')}
          />
        </Menu>
      </header>
      {seesAll === undefined ? (
        <CountCard />
      ) : (
        <VisitorCounts
          isReception={seesAll}
          criteria={withWindow({ ...query, filters: [...query.filters, ...own] }, filters)}
        />
      )}
      <div>
        <VisitsBar filters={filters} hasHosts={seesAll ?? false} onChange={show} />
        <section className={card}>
          <div className={list}>
            {seesAll === undefined ? (
              <VisitRowSkeleton />
            ) : (
              <VisitorGrid
                key={`${filters.startDate} ${filters.endDate}`}
                ref={grid}
                filters={filters}
                options={{ queryMyEvents: !seesAll }}
                onOpen={open}
                emptyState={<NobodyExpected onInvite={invite} />}
                onClearSearch={() =>
                  show({ keywords: '', locationId: undefined, ...visitorChoices.getDefaultVisitorFilters() })
                }
              />
            )}
          </div>
        </section>
      </div>
    </EmployeePage>
  )
})
export default EaVisitors

const NobodyExpected = ({ onInvite }: { onInvite: () => void }) => (
  <EmptyState
    imageSrc="images/smcta/no-reservations.svg"
    title={t('EMPLOYEEAPP.VISITORS.LABELS.NO_VISITORS', 'Nobody is expected')}
    text={t('EMPLOYEEAPP.VISITORS.LABELS.NO_VISITORS_HINT', 'Those whom you invite for these days appear here.')}
    buttonText={t('EMPLOYEEAPP.VISITORS.ACTIONS.INVITE_VISITOR', 'Invite a visitor')}
    onButtonClick={onInvite}
  />
)

/** Leads people home where nobody can be invited, also when that is only known later. */
function useVisitorsGuard(): void {
  const mayStay = bookingSwitches.canInviteVisitors()
  useEffect(() => {
    if (!mayStay) routerService.makeWayFor({ state: 'browse' })
  }, [mayStay])
}
