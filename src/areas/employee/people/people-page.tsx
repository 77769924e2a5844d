import { observer } from 'mobx-react-lite'
import { EmployeePage } from '~/kit/layout/employee-page'
import { useSectionGuard, useSectionName } from '~/parts/screens/use-section'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { PeopleDirectory } from './people-directory'

/** Everybody in the organisation, for people whose menu has that section. */
export default observer(function PeoplePage() {
  const { People } = ConsoleEnums.SectionMenu
  useSectionGuard(People)
  return (
    <EmployeePage title={useSectionName(People)}>
      <PeopleDirectory />
    </EmployeePage>
  )
})
