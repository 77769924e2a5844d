import { observer } from 'mobx-react-lite'
import { readBookableKinds } from '~/data/reservations/settings/places-state'
import { EmployeePage } from '~/kit/layout/employee-page'
import { ScreenView } from '~/kit/layout/screen-view'
import { Tab, TabList, Tabs } from '~/kit/navigation/tabs'
import { useSectionName, useStateName } from '~/parts/screens/use-section'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import * as styles from './at-the-office.css'
import { ReservationNudge } from './reservation-nudge'

/** What stands around all pages on which people look for something to book. */
const EaPlacesAtTheOffice = observer(function EaPlacesAtTheOffice() {
  const sectionName = useSectionName(ConsoleEnums.SectionMenu.Places)
  const isReservationsNudgeEnabled = featureService.isFeatureOn(PlatformEnums.Features.ReservationNudge)
  return (
    <EmployeePage>
      <div className={styles.frame}>
        <header className={styles.top}>
          <h1 className={styles.name}>{sectionName}</h1>
          <div className={styles.kinds}>
            <Kinds />
          </div>
        </header>
        {isReservationsNudgeEnabled && <ReservationNudge />}
        <ScreenView />
      </div>
    </EmployeePage>
  )
})
export default EaPlacesAtTheOffice

/** Between rooms and desks, and passes, where people can book both. */
const Kinds = observer(function Kinds() {
  const current = useStateName()
  const { buildingEnabled, workspaceEnabled } = readBookableKinds()
  if (!buildingEnabled || !workspaceEnabled) return null
  const pages = ['browse.places.workspaces', 'browse.places.buildingpass'] as const
  const [workspaces, passes] = pages.map((state) => routerService.getHref(state) ?? undefined)
  return (
    <Tabs index={pages.findIndex((state) => state === current)}>
      <TabList aria-label={t('EMPLOYEEAPP.PLACES.LABELS.WHAT_TO_BOOK', 'What to book')}>
        <Tab href={workspaces}>{t('EMPLOYEEAPP.PLACES.LABELS.WORKSPACES', 'Rooms and desks')}</Tab>
        <Tab href={passes}>{t('EMPLOYEEAPP.PLACES.LABELS.BUILDING_PASS', 'Building pass')}</Tab>
      </TabList>
    </Tabs>
  )
})
