import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { asColumn, type CalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import { readHomePlaces } from '~/data/reservations/calendar/concierge-places'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { card } from '~/kit/styles/surfaces.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { chooseColumns } from './choose-columns'
import { isAboutPeople } from './column-counts'
import { dashboardsOf } from './dashboards'
import { waiting } from './filters.css'

interface Props {
  filters: CalendarFilters
  children: ReactNode
}

/** A calendar, as soon as there are places or people to show. Until then it says how to choose them. */
export const OnceChosen = observer(function OnceChosen({ filters, children }: Props) {
  const { state, tryAgain } = dashboardsOf(filters)
  if (filters.resources.length > 0) return children
  if (state.isInitializing || state.isLoading) return <Skeleton className={waiting} />
  if (state.hasFailed) return <LoadFailure onTryAgain={() => void tryAgain()} />
  return isAboutPeople(filters) ? <NobodyChosen filters={filters} /> : <NoPlacesChosen filters={filters} />
})

/** One tap leads to the building where somebody works, if they look after anything there. */
function NoPlacesChosen({ filters }: { filters: CalendarFilters }) {
  const { result: home, hasFailed } = useLoaded(readHomePlaces)
  const isKnown = home !== undefined || hasFailed
  return (
    <EmptyState
      size="big"
      className={card}
      imageSrc="images/smcta/no-reservations.svg"
      title={t('EMPLOYEEAPP.CONCIERGE.LABELS.NO_PLACES', 'No places chosen')}
      text={t(
        'EMPLOYEEAPP.CONCIERGE.LABELS.NO_PLACES_TEXT',
        'Choose the rooms and desks whose reservations you want to see.',
      )}
    >
      {home && home.places.length > 0 ? (
        <Button size="jumbo" onClick={() => change(filters, { resources: home.places.map(asColumn) })}>
          {t('EMPLOYEEAPP.CONCIERGE.ACTIONS.SHOW', 'Show {{name}}', { name: home.name })}
        </Button>
      ) : (
        <Button size="jumbo" loading={!isKnown} onClick={() => void chooseColumns(filters)}>
          {t('EMPLOYEEAPP.CONCIERGE.ACTIONS.CHOOSE_PLACES', 'Choose places')}
        </Button>
      )}
    </EmptyState>
  )
}

const NobodyChosen = ({ filters }: { filters: CalendarFilters }) => (
  <EmptyState
    size="big"
    className={card}
    imageSrc="images/smcta/no-users.svg"
    title={t('EMPLOYEEAPP.RESERVATIONS.LABELS.NOBODY_CHOSEN', 'Nobody chosen')}
    text={t(
      'EMPLOYEEAPP.RESERVATIONS.LABELS.NOBODY_CHOSEN_TEXT',
      'Choose the people whose reservations you want to see.',
    )}
  >
    <Button size="jumbo" onClick={() => void chooseColumns(filters)}>
      {t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.CHOOSE_PEOPLE', 'Choose people')}
    </Button>
  </EmptyState>
)
