import { observable, runInAction } from 'mobx'
import { t } from '~/platform/texts/texts'

/** What the page says in place of its spinner while a launch keeps people waiting. Empty when there is nothing to say. */
export const loadingMessage = observable.box('')

export function setLoadingMessage(message: string | undefined, isWindowClosing = false): void {
  if (!message) return
  const closing = t(
    'COMMON.INTEGRATIONS.WINDOW_WILL_CLOSE',
    'This window will automatically close once the process is successful.',
  )
  runInAction(() => loadingMessage.set(isWindowClosing ? `${message} ${closing}` : message))
}
