/*
 * Puts the directory of events on an employee page under the name of its section, and observes
 * that name so that changes show.
 */
import { observer } from 'mobx-react-lite'
import { EmployeePage } from '~/kit/layout/employee-page'
import { useSectionName } from '~/parts/screens/use-section'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { EventDirectory } from './event-directory'

export default observer(function EaEvents() {
  return (
    <EmployeePage title={useSectionName(ConsoleEnums.SectionMenu.Events)}>
      <EventDirectory />
    </EmployeePage>
  )
})
