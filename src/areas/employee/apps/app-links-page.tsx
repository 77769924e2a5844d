import { observer } from 'mobx-react-lite'
import { appLinksUIService } from '~/data/app-links/app-links-ui-service'
import { EmployeePage } from '~/kit/layout/employee-page'
import { ScreenView } from '~/kit/layout/screen-view'
import { useScreenGuard, useSectionName, useStateName } from '~/parts/screens/use-section'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { routerService } from '~/platform/router/router'
import { AppLinksGrid } from './app-links-grid'

/** The organisation's other apps. One that opens inside takes the place of the list. */
export default function EaAppLinks() {
  return useStateName() === 'browse.applinks' ? <AppLinks /> : <ScreenView />
}

const AppLinks = observer(function AppLinks() {
  useScreenGuard(appLinksUIService.getAppLinksEnabled)
  return (
    <EmployeePage title={useSectionName(ConsoleEnums.SectionMenu.Apps)}>
      <AppLinksGrid
        categoryId={routerService.getParameter('id')}
        onCategoryChange={(id) => void routerService.changeParameters({ id: id || null }, 'replace')}
      />
    </EmployeePage>
  )
})
