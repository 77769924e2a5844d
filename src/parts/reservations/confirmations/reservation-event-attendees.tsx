import { Users } from 'lucide-react'
import { useState } from 'react'
import type { Attendee } from '~/data/reservations/bookings/attendee'
import { Button } from '~/kit/buttons/button'
import { Tooltip } from '~/kit/overlays/tooltip'
import { stack } from '~/kit/styles/arranging.css'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'

/** How many come to a booking. The names show under the pointer, and open as a list. */
export function ReservationEventAttendees({ attendees }: { attendees: readonly Pick<Attendee, 'name'>[] }) {
  const [isOpen, setIsOpen] = useState(false)
  if (attendees.length === 0) return null
  return (
    // A tap on it is none on the card around it.
    <div role="presentation" className={stack} onClick={(event) => event.stopPropagation()}>
      <Tooltip text={listFacts(attendees.map(({ name }) => name))}>
        <Button
          category="iconNeutral"
          size="small"
          icon={Users}
          aria-expanded={isOpen}
          aria-label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.WHO_COMES', 'Who’s coming: {{number}}', {
            number: attendees.length,
          })}
          onClick={() => setIsOpen(!isOpen)}
        >
          {attendees.length}
        </Button>
      </Tooltip>
      {isOpen && (
        <ul>
          {attendees.map(({ name }, index) => (
            <li key={index} dir="auto">
              {name}
            </li>
          ))}
        </ul>
      )}
    </div>
  )
}
