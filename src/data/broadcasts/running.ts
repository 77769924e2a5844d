import { modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { readRefusal } from '~/platform/requests/failure-texts'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import { createFailureMessage, notificationHelper } from '~/platform/toasts'
import { announcingBroadcasts } from './broadcast-events'
import type { BroadcastListItem } from './broadcast-list-item'
import { broadcastsApiService } from './broadcasts-api-service'
import { settleRunning } from './settle-running'

type Startable = Pick<BroadcastListItem, 'id' | 'title'>
type Stoppable = Startable & Partial<Pick<BroadcastListItem, 'nextOccurrenceAt'>>

/**
 * Asks first, starts it, and tells how things stand then. `onSent` hears when somebody has said yes. Never rejects, and is
 * done when people know.
 */
export const activateBroadcast = (broadcast: Startable, onSent?: () => void): Promise<void> =>
  run(broadcast, true, askToStart(broadcast), onSent)

/** The same for stopping it. One that repeats comes back, and the question says when. */
export const deactivateBroadcast = (broadcast: Stoppable, onSent?: () => void): Promise<void> =>
  run(broadcast, false, askToStop(broadcast), onSent)

async function run({ id, title }: Startable, isWanted: boolean, question: string, onSent?: () => void) {
  const isSure = await modalService.confirm({
    title: t('COMMON.LABELS.CONFIRMATION', 'Confirmation'),
    content: question,
    confirmLabel: isWanted ? t('BROADCASTS.ACTIONS.START', 'Start') : t('BROADCASTS.ACTIONS.STOP', 'Stop'),
  })
  if (!isSure) return
  onSent?.()
  const failure = failures.get(id) ?? createFailureMessage()
  failures.set(id, failure)
  failure.clear()
  const name = nameOf({ title })
  try {
    const isRunning = await settleRunning({
      send: () => broadcastsApiService.postAction(id, isWanted ? 'activate' : 'deactivate'),
      read: () => broadcastsApiService.getBroadcast(id),
      isWanted,
    })
    // Without an answer to the change itself, nobody has heard of it yet.
    announcingBroadcasts(ConsoleEventEnums.Broadcasts.BroadcastUpdate, [id])(undefined)
    if (isRunning === isWanted) notificationHelper.showSuccess(isWanted ? sayStarted(name) : sayStopped(name))
    else failure.show(isRunning === undefined ? sayUnknown(name) : sayUnchanged(name, isRunning))
  } catch (refusal) {
    const reason = readRefusal(refusal)
    failure.show(reason ? escapeHtml(reason) : sayUnchanged(name, !isWanted))
  }
}

/** By the broadcast's id. "It isn't running" must not stand there any more once it is. */
const failures = new Map<string, ReturnType<typeof createFailureMessage>>()

const nameOf = ({ title = '' }: Pick<Startable, 'title'>) => escapeHtml(title)

const askToStart = (broadcast: Startable) =>
  t('BROADCASTS.CONFIRM_ACTIVATE', 'Confirm that you would like to activate the "{{title}}" broadcast.', {
    title: nameOf(broadcast),
  })

function askToStop(broadcast: Stoppable): string {
  const title = nameOf(broadcast)
  const next = broadcast.nextOccurrenceAt
  const question = t(
    'BROADCASTS.CONFIRM_DEACTIVATE',
    'Confirm that you would like to deactivate the "{{title}}" broadcast.',
    { title },
  )
  if (!next) return question
  const comesBack = t('BROADCASTS.COMES_BACK', 'It starts again by itself: {{date}}.', { date: datetime(next) })
  return `${question}<br>${comesBack}`
}

const sayStarted = (title: string) =>
  t('BROADCASTS.ACTIVATED', '<b>{{title}}</b> broadcast has been activated.', { title })
const sayStopped = (title: string) =>
  t('BROADCASTS.DEACTIVATED', '<b>{{title}}</b> broadcast has been deactivated.', { title })
const sayUnchanged = (title: string, isRunning: boolean) =>
  isRunning
    ? t('BROADCASTS.STILL_RUNNING', '<b>{{title}}</b> is still running. Please try again.', { title })
    : t('BROADCASTS.NOT_RUNNING', '<b>{{title}}</b> isn’t running. Please try again.', { title })
const sayUnknown = (title: string) =>
  t('BROADCASTS.UNKNOWN', 'We can’t tell whether <b>{{title}}</b> is running. Please try again.', { title })
