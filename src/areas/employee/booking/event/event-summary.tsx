import { writeEventTime, writeEventTimeThere } from '~/data/reservations/bookings/event-labels'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import * as styles from './event-summary.css'

/** When it is by the clocks there, for people elsewhere also by their own; how it repeats; and its place, if it is one. */
export function EventSummary({ event }: { event: ReservationEvent }) {
  const [there, here] = [writeEventTimeThere(event), writeEventTime(event)]
  const lines = [
    there,
    !there.startsWith(here) && t('EMPLOYEEAPP.RESERVATIONS.LABELS.TIME_HERE', 'For you: {{time}}', { time: here }),
    browseReservationUIService.getRecurrenceLabel(event.recurrence),
    event.resources.length <= 1 && writePlace(event),
  ]
  return lines.map(
    (line) =>
      line && (
        <span key={line} className={styles.line} dir="auto">
          {line}
        </span>
      ),
  )
}

/** Many bookings are called like their place. */
function writePlace({ title, resource }: ReservationEvent): string {
  if (!resource) return ''
  const { resourceName, location } = browseReservationUIService.processResourceLocation(resource)
  return listFacts([resourceName, location].filter((name) => name && name !== title))
}
