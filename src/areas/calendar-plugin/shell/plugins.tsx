import { ScreenView } from '~/kit/layout/screen-view'
import { useEmployeeAppTheme } from '~/parts/theme/employee-app-theme'

/** Around all that is shown beside a calendar: it has the organisation's colours, as the employee app has. */
export default function Plugins() {
  useEmployeeAppTheme()
  return <ScreenView />
}
