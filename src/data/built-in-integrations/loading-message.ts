import { consoleState } from '~/platform/console-state'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'

/** Says on the splash why a launch keeps people waiting, until the console is there. */
export function setLoadingMessage(message: string | undefined, isWindowClosing = false): void {
  if (!message) return
  const closing = t(
    'COMMON.INTEGRATIONS.WINDOW_WILL_CLOSE',
    'This window will automatically close once the process is successful.',
  )
  change(consoleState, { consoleLoadingMessage: isWindowClosing ? `${message} ${closing}` : message })
}
