import { useCurrentStateAndParams } from '@uirouter/react'
import { CalendarPlus } from 'lucide-react'
import { Button } from '~/kit/buttons/button'
import { downloadBlob } from '~/platform/files/download'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { MessagePage } from '~/kit/layout/message-page'

/**
 * Hands out the calendar file that stands in its address. The phone app opens this page in a browser, which can do
 * with such a file what the app can't.
 */
export default function DownloadPage() {
  const file = readCalendarFile(useCurrentStateAndParams().params.data)
  if (!file) {
    return (
      <MessagePage
        title={t('DOWNLOADS.CALENDAR.MISSING', 'This invitation is incomplete')}
        desc={t('DOWNLOADS.CALENDAR.MISSING_TEXT', 'Go back to the app and open the event’s calendar entry again.')}
      />
    )
  }
  return (
    <MessagePage
      title={t('DOWNLOADS.CALENDAR.READY', 'Your invitation is ready')}
      desc={t('DOWNLOADS.CALENDAR.READY_TEXT', 'Open the file to put the event in your calendar.')}
    >
      <Button
        size="jumbo"
        fullWidth
        icon={CalendarPlus}
        onClick={() => downloadBlob(file, 'invite.ics', notificationHelper.showError)}
      >
        {t('DOWNLOADS.CALENDAR.OPEN', 'Add to calendar')}
      </Button>
    </MessagePage>
  )
}

/** Anybody can write such an address, so only what is a calendar file is handed out, and only as one. */
function readCalendarFile(data: string | null): Blob | undefined {
  try {
    // An address may have turned the "+" of Base64 into blanks, or have been written without it.
    const text = atob((data ?? '').replaceAll(/[ -]/g, '+').replaceAll('_', '/'))
    const bytes = Uint8Array.from(text, (character) => character.charCodeAt(0))
    return new TextDecoder().decode(bytes).trimStart().startsWith('BEGIN:VCALENDAR')
      ? new Blob([bytes], { type: 'text/calendar;charset=utf-8' })
      : undefined
  } catch {
    return undefined
  }
}
