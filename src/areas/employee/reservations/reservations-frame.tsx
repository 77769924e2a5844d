/*
 * Shows the heading, the tabs on offer and, below them, either this person's own bookings or the
 * `ScreenView`. The current state name decides both the marked tab and the body, so the names in
 * `listTabs` have to be the ones that the routes define. The row of tabs is drawn only when at
 * least two are left.
 */
import { observer } from 'mobx-react-lite'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { EmployeePage } from '~/kit/layout/employee-page'
import { ScreenView } from '~/kit/layout/screen-view'
import { Tab, TabList, Tabs } from '~/kit/navigation/tabs'
import { ReservationCreateButton } from '~/parts/reservations/workspace-card/reservation-create-button'
import { useSectionGuard, useSectionName, useStateName } from '~/parts/screens/use-section'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { bookSomething } from './book-something'
import { EaMyReservations } from './mine/my-reservations'
import { type PeopleToBookFor, usePeopleToBookFor } from './mine/people-to-book-for'
import * as styles from './reservations-frame.css'

/** Somebody's own bookings, and beside them those that they decide about or look after. */
const ReservationsFrame = observer(function ReservationsFrame() {
  const { Reservations } = ConsoleEnums.SectionMenu
  useSectionGuard(Reservations)
  const sectionName = useSectionName(Reservations)
  const people = usePeopleToBookFor()
  const state = useStateName()
  // True for exactly this state. A longer name such as `browse.reservations.myteam` gives false,
  // which takes away the create button too.
  const isMine = state === 'browse.reservations'
  // `Tabs` gets a position in this shortened list, not in the full one. A state whose tab isn't
  // offered gives -1.
  const tabs = listTabs(people)
  return (
    <EmployeePage>
      <header className={styles.top}>
        <h1 className={styles.name}>{sectionName}</h1>
        {tabs.length > 1 && (
          <div className={styles.tabs}>
            <Tabs index={tabs.findIndex((tab) => tab.state === state)}>
              <TabList aria-label={sectionName}>
                {tabs.map((tab) => (
                  <Tab key={tab.state} href={tab.href}>
                    {tab.label}
                  </Tab>
                ))}
              </TabList>
            </Tabs>
          </div>
        )}
        {isMine && <ReservationCreateButton onClick={bookSomething} />}
      </header>
      {isMine ? <EaMyReservations /> : <ScreenView />}
    </EmployeePage>
  )
})
export default ReservationsFrame

/** Those whose pages there are, and that have something to do with this person. */
function listTabs({ myTeamEnabled, hasDelegators }: PeopleToBookFor) {
  // Taken off the service and called bare, so it has to work without `this`.
  const { isApprovalEnabled } = browseReservationUIService
  const tabs = [
    ['browse.reservations', true, t('EMPLOYEEAPP.RESERVATIONS.TABS.MINE', 'Mine')],
    ['browse.reservations.myapprovals', isApprovalEnabled(), t('EMPLOYEEAPP.RESERVATIONS.TABS.APPROVALS', 'Approvals')],
    ['browse.reservations.myteam', myTeamEnabled, t('EMPLOYEEAPP.RESERVATIONS.TABS.TEAM', 'My team')],
    ['browse.reservations.mydelegators', hasDelegators, t('EMPLOYEEAPP.RESERVATIONS.TABS.DELEGATORS', 'For others')],
  ] as const
  // An empty array drops a tab, and an array of one keeps it, so the order above stays.
  return tabs.flatMap(([state, isOffered, label]) => {
    // The address is asked for only where the tab is offered. Without an address the tab is left
    // out as well.
    const href = isOffered && routerService.getHref(state)
    return href ? [{ state, label, href }] : []
  })
}
