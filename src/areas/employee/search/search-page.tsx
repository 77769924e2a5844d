import { useCurrentStateAndParams } from '@uirouter/react'
import { EmployeePage } from '~/kit/layout/employee-page'
import { t } from '~/platform/texts/texts'
import { BrowseSearchContentListing } from './content-listing'

/** All contents that fit what somebody looks for; without that, the newest. */
export default function SearchPage() {
  const { keyword, tag } = useCurrentStateAndParams().params
  return (
    <EmployeePage title={nameOf(keyword, tag)}>
      <BrowseSearchContentListing keyword={keyword} tag={tag} />
    </EmployeePage>
  )
}

function nameOf(keyword: string, tag: string): string {
  if (keyword) return t('EMPLOYEEAPP.SEARCH.LABELS.RESULTS_FOR', 'Results for “{{keyword}}”', { keyword })
  if (tag) return t('EMPLOYEEAPP.SEARCH.LABELS.TAGGED', 'Tagged “{{tag}}”', { tag })
  return t('EMPLOYEEAPP.SEARCH.LABELS.NEWEST', 'New in your channels')
}
