import { useCurrentStateAndParams } from '@uirouter/react'
import { useEffect, useRef } from 'react'
import { Spinner } from '~/kit/feedback/spinner'
import { MessagePage } from '~/kit/layout/message-page'
import { SystemEnums } from '~/platform/enums/system-enums'
import { integrationHelper } from '~/platform/hosts/integration-helper'
import { withoutNulls } from '~/platform/records'
import { routerService } from '~/platform/router/router'
import type { StateReference } from '~/platform/router/states'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { type LaunchCommand, runCommand } from './launch-commands'

/** Where links of mails, calendars and codes at places arrive. It does what they ask for, and makes way for the result. */
export default function ReservationCrosslaunch() {
  const { params } = useCurrentStateAndParams()
  const isHere = useRef(false)
  const hasBegun = useRef(false)
  useEffect(() => {
    isHere.current = true
    if (!hasBegun.current) void launch(withoutNulls(params), () => isHere.current)
    hasBegun.current = true
    return () => void (isHere.current = false)
  }, [params])
  return (
    <MessagePage title={t('EMPLOYEEAPP.RESERVATIONS.LABELS.OPENING_LINK', 'Opening your link')}>
      <Spinner />
    </MessagePage>
  )
}

/** Whoever has gone elsewhere meanwhile stays there, but hears how it went. */
async function launch(command: LaunchCommand, isHere: () => boolean): Promise<void> {
  const { target, success, warning, afterwards } = await runCommand(command)
  if (target && isHere()) await goToStateAndNotifyContainer(target)
  const problem = warning ?? (await afterwards?.())
  if (success) notificationHelper.showSuccess(success)
  if (problem)
    setTimeout(() => notificationHelper.showWarning(problem), SystemEnums.TimerValue.DefaultNotificationDelay)
}

/** Takes the link's own place, so that "back" doesn't run it again. */
async function goToStateAndNotifyContainer(target: StateReference): Promise<void> {
  try {
    await routerService.goTo(target, { location: 'replace' })
  } finally {
    setTimeout(integrationHelper.notifyHistoryToContainer, 100)
  }
}
