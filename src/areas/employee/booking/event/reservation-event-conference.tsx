import { Copy, Video } from 'lucide-react'
import { conferenceHelper } from '~/data/reservations/bookings/conferencing'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { grow, row } from '~/kit/styles/arranging.css'
import { copyToClipboard } from '~/platform/browser/clipboard'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** The way into the meeting for those who aren't there. Nothing for meetings without an address. */
export function ReservationEventConference({ event, disable = false }: { event: ReservationEvent; disable?: boolean }) {
  const { conference } = event
  if (!conferenceHelper.isConferenceSupported(conference)) return null
  return (
    <div className={row}>
      {/* A link can't be disabled. */}
      <Button
        {...(disable ? { disabled: true } : { href: conference.url, target: '_blank', rel: 'noopener noreferrer' })}
        category="secondary"
        icon={Video}
        className={grow}
      >
        {conferenceHelper.getJoinLabel(conference)}
      </Button>
      <IconButton
        category="blind"
        icon={Copy}
        disabled={disable}
        aria-label={t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.COPY_MEETING_LINK', 'Copy the meeting’s address')}
        onClick={() => void copy(conference.url)}
      />
    </div>
  )
}

async function copy(url: string): Promise<void> {
  try {
    await copyToClipboard(url)
  } catch {
    notificationHelper.showError(t('COMMON.LABELS.NOT_COPIED', 'Your browser doesn’t allow copying.'))
    return
  }
  notificationHelper.showSuccess(
    t('EMPLOYEEAPP.RESERVATIONS.LABELS.LINK_HAS_BEEN_COPIED_TO_CLIPBOARD', 'The link is copied.'),
  )
}
