/*
 * Carries out what was picked in the menu of a connector: it looks up the action, asks for
 * confirmation, sends the request and reports the outcome in a toast. The table of actions
 * supplies the texts and the request, so actOnConnector treats pausing, resuming and deleting
 * alike. A failed request is caught here, so a caller can't tell from the promise whether anything
 * changed.
 */
import type { Connector } from '~/data/feed-connectors/connector'
import { feedConnectorApiService } from '~/data/feed-connectors/feed-connector-api-service'
import { nameConnector } from '~/parts/connectors/connector-cells'
import { type Confirmation, modalService } from '~/platform/dialogs'
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/**
 * What an action needs once the name is filled in. The texts contain the name already, so send
 * takes the id alone.
 */
interface Action {
  question: Confirmation
  send: (id: string) => PromiseLike<unknown>
  done: string
  failure: string
}

/** Asks first. Whoever shows connectors hears of the change. */
export async function actOnConnector({ id, name }: Connector, action: string): Promise<void> {
  // The name goes in escaped, so that angle brackets in it appear in the question as characters.
  const found = actions[action]?.(escapeHtml(nameConnector(name)))
  // An action that the table doesn't have ends here, before any question or request.
  if (!found) return
  const { question, send, done, failure } = found
  if (!(await modalService.confirm(question))) return
  try {
    // Awaited within the try: a rejected request skips the success toast and ends in the failure
    // toast.
    await send(id)
    notificationHelper.showSuccess(done)
  } catch {
    notificationHelper.showError(failure)
  }
}

const { Status } = FeedConnectorEnums

/**
 * The entries are functions because the name is known only when an action is picked, so the texts
 * are looked up then too. The keys 'pause' and 'resume' are the values of the menu entries in the
 * rows, and a key renamed on one side only would do nothing when clicked.
 */
const actions: Readonly<Record<string, (name: string) => Action>> = {
  pause: (name) => ({
    question: {
      title: t('CONNECTORS.PAUSE.TITLE', 'Pause Connector'),
      content: t(
        'CONNECTORS.PAUSE.TEXT',
        'You are about to pause the ‘{{name}}’ connector. This will interrupt any posts to the feed outputs. Do you wish to proceed?',
        { name },
      ),
      confirmLabel: t('CONNECTORS.ACTIONS.PAUSE', 'Pause'),
    },
    send: (id) => feedConnectorApiService.patchConnector(id, { status: Status.Paused }),
    done: t('CONNECTORS.PAUSE.DONE', 'The ‘{{name}}’ connector was successfully paused.', { name }),
    failure: t('CONNECTORS.PAUSE.FAILED', 'There was an error pausing the connector. Please try again.'),
  }),
  resume: (name) => ({
    question: {
      title: t('CONNECTORS.RESUME.TITLE', 'Resume Connector'),
      content: t(
        'CONNECTORS.RESUME.TEXT',
        'You are about to resume the ‘{{name}}’ connector. This will resume any post to the feed outputs. Do you wish to proceed?',
        { name },
      ),
      confirmLabel: t('CONNECTORS.ACTIONS.RESUME', 'Resume'),
    },
    send: (id) => feedConnectorApiService.patchConnector(id, { status: Status.Active }),
    done: t('CONNECTORS.RESUME.DONE', 'The ‘{{name}}’ connector was successfully resumed.', { name }),
    failure: t('CONNECTORS.RESUME.FAILED', 'There was an error resuming the connector. Please try again.'),
  }),
  delete: (name) => ({
    question: {
      title: t('CONNECTORS.DELETE.CONFIRM_TITLE', 'Delete Connector Confirmation'),
      content: t(
        'CONNECTORS.DELETE.TEXT',
        'You are about to delete the ‘{{name}}’ connector. This will delete all your posts via this connector. Do you wish to proceed?',
        { name },
      ),
      confirmLabel: t('COMMON.ACTIONS.DELETE', 'Delete'),
      isDestructive: true,
    },
    send: feedConnectorApiService.deleteConnector,
    done: t('CONNECTORS.MESSAGES.DELETED', 'The ‘{{name}}’ connector was successfully deleted.', { name }),
    failure: t('CONNECTORS.ERRORS.DELETE', 'There was an error deleting the connector. Please try again.'),
  }),
}
