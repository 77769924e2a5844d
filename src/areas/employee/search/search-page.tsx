import { EmployeePage } from '~/kit/layout/employee-page'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { BrowseSearchContentListing } from './content-listing'

/** All contents that fit what somebody looks for; without that, the newest. */
export default function SearchPage() {
  const [keyword, tag] = [routerService.stateParams.keyword, routerService.stateParams.tag].map(readText)
  return (
    <EmployeePage title={nameOf(keyword, tag)}>
      <BrowseSearchContentListing keyword={keyword} tag={tag} />
    </EmployeePage>
  )
}

const readText = (parameter: unknown) => (typeof parameter === 'string' ? parameter : '')

function nameOf(keyword = '', tag = ''): string {
  if (keyword) return t('EMPLOYEEAPP.SEARCH.LABELS.RESULTS_FOR', 'Results for “{{keyword}}”', { keyword })
  if (tag) return t('EMPLOYEEAPP.SEARCH.LABELS.TAGGED', 'Tagged “{{tag}}”', { tag })
  return t('EMPLOYEEAPP.SEARCH.LABELS.NEWEST', 'New in your channels')
}
