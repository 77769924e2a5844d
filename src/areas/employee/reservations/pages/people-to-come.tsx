import { observer } from 'mobx-react-lite'
import type { CalendarColumn, CalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { card } from '~/kit/styles/surfaces.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import { change } from '~/platform/records'

interface Props {
  filters: CalendarFilters
  readPeople: () => PromiseLike<CalendarColumn[]>
  /** When there is nobody. */
  emptyTitle: string
}

/** Stands for a calendar of people until it is known who they are, and puts them there. */
export const PeopleToCome = observer(function PeopleToCome({ filters, readPeople, emptyTitle }: Props) {
  const { result, hasFailed, reload } = useLoaded(
    readPeople,
    (resources) => resources && change(filters, { resources }),
  )
  if (hasFailed) {
    return (
      <div className={card}>
        <LoadFailure onTryAgain={reload} />
      </div>
    )
  }
  if (!result) return <Skeleton height={480} borderRadius={28} />
  return (
    <div className={card}>
      <EmptyState imageSrc="images/smcta/no-reservations.svg" title={emptyTitle} />
    </div>
  )
})
