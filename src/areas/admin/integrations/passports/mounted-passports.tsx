import { useState } from 'react'
import type { ListQuery } from '~/kit/lists/store/list-record'
import { EditingPage } from '~/parts/editing/editor-page'
import { t } from '~/platform/texts/texts'
import { usualPassportOrder, PassportList } from './passport-home'

/** The list as a page by itself, whose address knows nothing of it. */
export default function MountedPassports() {
  const [query, setQuery] = useState<ListQuery>({ sortBy: usualPassportOrder })
  return (
    <EditingPage title={t('PASSPORTS.HOME.TITLE', 'Passports')}>
      <PassportList
        bar={{ value: query, onChange: setQuery }}
        list={{ query, onClearSearch: () => setQuery({ sortBy: usualPassportOrder }) }}
      />
    </EditingPage>
  )
}
