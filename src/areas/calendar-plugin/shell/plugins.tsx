import { createContext } from 'react'
import type { EmployeeAppTheme } from '~/data/theme/homepage'
import { ScreenView } from '~/kit/layout/screen-view'
import { useEmployeeAppTheme } from '~/parts/theme/employee-app-theme'
import { leaveKeyboardToCalendar } from './leave-keyboard'

leaveKeyboardToCalendar()

/** How the organisation has set up its app; nothing before it has arrived. */
export const PluginTheme = createContext<Partial<EmployeeAppTheme> | undefined>(undefined)

/** Around all that is shown beside a calendar: it has the organisation's colours, as the employee app has. */
export default function Plugins() {
  return (
    <PluginTheme value={useEmployeeAppTheme()}>
      <ScreenView />
    </PluginTheme>
  )
}
