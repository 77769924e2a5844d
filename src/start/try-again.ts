import { consoleState } from '~/platform/console-state'
import { change } from '~/platform/records'
import { askForBuild } from '~/platform/router/screen-code'

/** Loads the page anew. Without a connection the browser would show a page of its own, so this one stays. */
export async function tryAgain(): Promise<void> {
  change(consoleState, { hasFailed: false })
  if (await askForBuild()) window.location.reload()
  else change(consoleState, { hasFailed: true })
}
