import { EditingPage } from '~/parts/editing/editor-page'
import { useOwnListQuery } from '~/parts/records/use-list-query'
import { t } from '~/platform/texts/texts'
import { DelegateList } from './delegate-list'

/** The same as a page by itself, for pages that mount it. */
export default function DelegatesSettings() {
  return (
    <EditingPage title={t('RESERVATIONS.SETTINGS.DELEGATES', 'Delegates')}>
      <DelegateList {...useOwnListQuery()} />
    </EditingPage>
  )
}
