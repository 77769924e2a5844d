import { CircleCheck } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { Button } from '~/kit/buttons/button'
import { Icon } from '~/kit/icons/icon'
import { row } from '~/kit/styles/arranging.css'
import { well } from '~/kit/styles/surfaces.css'
import { type EventStep, findNextStep } from '~/parts/reservations/event-steps'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import { calendarPluginService } from '../meeting/calendar-plugin-service'

const { AttendanceType } = ReservationEnums

interface Props {
  resourceId: string
}

/** Of a meeting that has been sent: how the person takes part. */
export const MeetingEvent = observer(function MeetingEvent({ resourceId }: Props) {
  const me = calendarPluginService
    .getMeeting()
    .meeting.attendees.find(({ attendee }) => attendee.userId === permissionHelper.getCurrentUserId())
  if (!me || !findEventAt(resourceId)) return null
  return (
    <p className={well}>
      {me.attendee.attendanceType === AttendanceType.Virtual
        ? t('PLUGIN.CALENDAR.LABELS.YOU_ONLINE', 'You take part online.')
        : t('PLUGIN.CALENDAR.LABELS.YOU_IN_PERSON', 'You come in person.')}
    </p>
  )
})

/** What the person has to do before that meeting begins, or that they have just done it. */
export const MeetingStep = observer(function MeetingStep({ resourceId }: Props) {
  const [isBusy, setIsBusy] = useState(false)
  const [isCheckedIn, setIsCheckedIn] = useState(false)
  const event = findEventAt(resourceId)
  if (!event) return null
  const step = findDueStep(event)
  const run = async (due: EventStep) => {
    setIsBusy(true)
    setIsCheckedIn((await due.run()) === 'checkedIn')
    setIsBusy(false)
  }
  return (
    <>
      {step && !isCheckedIn && (
        <Button size="jumbo" fullWidth icon={step.icon} loading={isBusy} onClick={() => void run(step)}>
          {step.label}
        </Button>
      )}
      <div role="status">
        {isCheckedIn && (
          <p className={row}>
            <Icon path={CircleCheck} />
            {t('PLUGIN.CALENDAR.MESSAGES.CHECKED_IN', 'You’re checked in.')}
          </p>
        )}
      </div>
    </>
  )
})

function findEventAt(resourceId: string): ReservationEvent | undefined {
  const { event } = calendarPluginService.getMeeting().meeting
  return event?.resource?.id === resourceId ? event : undefined
}

/** Guests don't check in for the others. */
function findDueStep(event: ReservationEvent): EventStep | undefined {
  const step = findNextStep(event)
  const isAsked = browseReservationUIService.processCheckpoints(event).activeCheckpoints.length > 0
  return step?.isDue && (isAsked || event.isEditable) ? step : undefined
}
