import { useCurrentStateAndParams } from '@uirouter/react'
import { EmployeePage } from '~/kit/layout/employee-page'
import { ScreenBundleHost } from '~/parts/screens/screen-bundle-host'
import { isGlobalSearchSupported } from '~/platform/session/platform-version'
import { t } from '~/platform/texts/texts'
import { BrowseSearchContentListing } from './content-listing'

/** All that fits what somebody looks for. */
export default function SearchPage() {
  return isGlobalSearchSupported() ? <ScreenBundleHost name="globalSearchResultPage" props={{}} /> : <ContentsPage />
}

/** Older servers find only contents there; without a question, the newest. */
function ContentsPage() {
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
