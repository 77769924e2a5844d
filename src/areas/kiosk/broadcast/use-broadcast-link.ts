import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { broadcastsApiService } from '~/data/broadcasts/broadcasts-api-service'
import { isRunning, settleRunning } from '~/data/broadcasts/settle-running'
import { useLoaded } from '~/kit/layout/use-loaded'
import { modalService } from '~/platform/dialogs'
import { routerService } from '~/platform/router/router'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper, type Toast } from '~/platform/toasts'
import { describeRefusal } from './describe-refusal'

export type Command = 'activate' | 'deactivate'

/** Reads the broadcast of a link, with the passcode if it wants one, and starts and stops it. */
export function useBroadcastLink(id: string, command: string | undefined) {
  const passcode = useRef('')
  const warning = useRef<Toast>(undefined)
  const [isActive, setIsActive] = useState(false)
  const [isBusy, setIsBusy] = useState(false)
  const read = () => broadcastsApiService.publicGetBroadcast(id, true, passcode.current)
  const { result, hasFailed, failure, reload } = useLoaded(read, (broadcast) => {
    if (!broadcast) return
    warning.current?.api.close()
    setIsActive(isRunning(broadcast))
    if (!isCommand(command)) return
    // Or whoever loads the page again would start what somebody has stopped meanwhile.
    void routerService.changeParameters({ command: null }, 'replace')
    void run(command)
  })

  async function run(next: Command): Promise<void> {
    const { send, isWanted, done, failed } = commands[next]
    setIsBusy(true)
    const isNow = await settleRunning({ send: () => send(id, passcode.current), read, isWanted }).catch(() => isActive)
    if (isNow !== undefined) setIsActive(isNow)
    if (isNow === isWanted) notificationHelper.showSuccess(done())
    else notificationHelper.showError(failed())
    setIsBusy(false)
  }

  async function askPasscode(): Promise<void> {
    const typed = await modalService.ask({
      component: 'guestsBroadcastPasscodeModal',
      size: 'broadcast-passcode',
      resolve: {},
    })
    if (typed === undefined) return
    if (!fitsHeader(typed)) return refusePasscode()
    passcode.current = typed
    reload()
  }
  function refusePasscode(): Promise<void> {
    warning.current?.api.close()
    warning.current = notificationHelper.showWarning(t('GUESTS.BROADCAST.INVALID_PASSCODE', 'Invalid passcode'))
    return askPasscode()
  }

  const refusal = hasFailed ? describeRefusal(failure) : undefined
  const onFailure = useEffectEvent((reason: unknown) => {
    const { wants, isWrongPasscode } = describeRefusal(reason)
    if (wants === 'passcode') void (isWrongPasscode ? refusePasscode() : askPasscode())
  })
  useEffect(() => onFailure(failure), [failure])

  return {
    broadcast: result,
    refusal,
    isActive,
    isBusy,
    reload,
    askPasscode,
    async confirm(next: Command): Promise<void> {
      const title = escapeHtml(result?.content?.title ?? '')
      const isSure = await modalService.confirm({
        title: t('COMMON.LABELS.CONFIRMATION', 'Confirmation'),
        content: commands[next].question(title),
      })
      if (isSure) await run(next)
    },
  }
}

const isCommand = (command: string | undefined): command is Command => Object.hasOwn(commands, command ?? '')

/** Browsers refuse to send a header in other letters, so it can't be a passcode. */
const fitsHeader = (text: string) => [...text].every((character) => character >= ' ' && character <= 'ÿ')

const commands = {
  activate: {
    isWanted: true,
    send: broadcastsApiService.publicActivateBroadcast,
    question: (title: string) =>
      t('GUESTS.BROADCAST.ACTIVATE', 'Confirm that you would like to activate the "{{title}}" broadcast.', { title }),
    done: () => t('GUESTS.BROADCAST.ACTIVATED', 'The broadcast has been activated.'),
    failed: () => t('GUESTS.BROADCAST.NOT_ACTIVATED', 'Error activating the broadcast.'),
  },
  deactivate: {
    isWanted: false,
    send: broadcastsApiService.publicDeactivateBroadcast,
    question: (title: string) =>
      t('GUESTS.BROADCAST.DEACTIVATE', 'Confirm that you would like to deactivate the "{{title}}" broadcast.', {
        title,
      }),
    done: () => t('GUESTS.BROADCAST.DEACTIVATED', 'The broadcast has been deactivated.'),
    failed: () => t('GUESTS.BROADCAST.NOT_DEACTIVATED', 'Error deactivating the broadcast.'),
  },
}
