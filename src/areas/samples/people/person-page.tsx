import { useCurrentStateAndParams } from '@uirouter/react'
import { ArrowLeft } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { BackBar, EmployeePage } from '~/kit/layout/employee-page'
import { TintLabel } from '~/kit/media/badges'
import { getListHref } from '~/parts/records/use-list-query'
import { createPersonStore, mayEdit } from '~/parts/users/person/person-store'
import { PersonView, tintOfPerson } from '~/parts/users/person/person-view'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import * as styles from './person-page.css'

/** Somebody as their colleagues see them. */
export default observer(function PersonPage() {
  const { params } = useCurrentStateAndParams()
  const [store] = useState(() => createPersonStore(params.id))
  useEffect(() => store.open(), [store])
  const place = store.person?.homeNetworkName

  return (
    <EmployeePage
      tint={tintOfPerson(store)}
      bar={<BackBar backHref={getListHref('samplelayouts.people')}>{place && <TintLabel>{place}</TintLabel>}</BackBar>}
    >
      <Button
        category="iconNeutral"
        size="small"
        icon={ArrowLeft}
        href={getListHref('samplelayouts.people')}
        className={styles.backOnDesk}
      >
        {t('SAMPLES.PEOPLE.TITLE', 'People')}
      </Button>
      <PersonView
        store={store}
        ways={{
          getPeopleHref: (filters) => routerService.getHref('samplelayouts.people', filters) ?? undefined,
          getPersonHref: (id) => routerService.getHref('samplelayouts.person', { id }) ?? undefined,
          getFormHref: (person) =>
            mayEdit(person)
              ? (routerService.getHref('samplelayouts.personform', { id: person.id }) ?? undefined)
              : undefined,
        }}
      />
    </EmployeePage>
  )
})
