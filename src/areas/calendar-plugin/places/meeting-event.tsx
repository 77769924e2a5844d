import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { ReservationEvent } from '~/data/reservations/reservation'
import { browseReservationUIService } from '~/data/reservations/reservation-ui-service'
import { Button } from '~/kit/buttons/button'
import { stack } from '~/kit/styles/arranging.css'
import { well } from '~/kit/styles/surfaces.css'
import { type EventStep, findNextStep } from '~/parts/reservations/event-steps'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import { calendarPluginService } from '../meeting/calendar-plugin-service'

const { AttendanceType } = ReservationEnums

/** Of a meeting that has been sent: how the person takes part, and what they have to do before it begins. */
export const MeetingEvent = observer(function MeetingEvent({ resourceId }: { resourceId: string }) {
  const { event, attendees } = calendarPluginService.getMeeting().meeting
  const [isBusy, setIsBusy] = useState(false)
  if (!event || event.resource?.id !== resourceId) return null

  const me = attendees.find(({ attendee }) => attendee.userId === permissionHelper.getCurrentUserId())
  const step = findDueStep(event)
  if (!me && !step) return null
  const run = async (due: EventStep) => {
    setIsBusy(true)
    await due.run()
    setIsBusy(false)
  }
  return (
    <section className={`${well} ${stack}`}>
      {me && (
        <p>
          {me.attendee.attendanceType === AttendanceType.Virtual
            ? t('PLUGIN.CALENDAR.LABELS.YOU_ONLINE', 'You take part online.')
            : t('PLUGIN.CALENDAR.LABELS.YOU_IN_PERSON', 'You come in person.')}
        </p>
      )}
      {step && (
        <Button category="secondary" icon={step.icon} loading={isBusy} onClick={() => void run(step)}>
          {step.label}
        </Button>
      )}
    </section>
  )
})

/** Guests don't check in for the others. */
function findDueStep(event: ReservationEvent): EventStep | undefined {
  const step = findNextStep(event)
  const isAsked = browseReservationUIService.processCheckpoints(event).activeCheckpoints.length > 0
  return step?.isDue && (isAsked || event.isEditable) ? step : undefined
}
