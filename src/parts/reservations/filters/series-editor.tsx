import { toCalendarDate } from '@internationalized/date'
import { observer } from 'mobx-react-lite'
import type { ComponentProps } from 'react'
import { resourceClient } from '~/data/reservations/places/resource-client'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ReservationRecurrencePattern } from '~/parts/recurrence/reservation-recurrence-pattern'
import { ReservationEnums } from '~/platform/enums/reservation-enums'

interface Props extends Omit<ComponentProps<typeof ReservationRecurrencePattern>, 'options' | 'event'> {
  buildingId?: string
}

/** How often something is booked, within what the building allows. */
export const SeriesEditor = ({ buildingId, ...editor }: Props) =>
  buildingId ? (
    <EditorWithRule key={buildingId} buildingId={buildingId} {...editor} />
  ) : (
    <ReservationRecurrencePattern {...editor} />
  )

const EditorWithRule = observer(function EditorWithRule({ buildingId, ...editor }: Props & { buildingId: string }) {
  const { result: building } = useLoaded(() => resourceClient.getResource(buildingId))
  const type = ReservationEnums.ConstraintRule.RecurrenceReservationRule
  const { maxOccurrences, maxLength } =
    (building && browseReservationUIService.getResourceRestriction(type, building)?.value) ?? {}
  const maxDate = maxLength ? toCalendarDate(editor.startDate).add({ days: maxLength }) : undefined
  return <ReservationRecurrencePattern {...editor} options={{ recurrenceRule: { maxOccurrences, maxDate } }} />
})
