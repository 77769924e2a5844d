import { EditingPage } from '~/parts/editing/editor-page'
import { useOwnListQuery } from '~/parts/records/use-list-query'
import { t } from '~/platform/texts/texts'
import { usualPassportOrder, PassportList } from './passport-home'

/** The list as a page by itself, whose address knows nothing of it. */
export default function MountedPassports() {
  return (
    <EditingPage title={t('PASSPORTS.HOME.TITLE', 'Passports')}>
      <PassportList {...useOwnListQuery(usualPassportOrder)} />
    </EditingPage>
  )
}
