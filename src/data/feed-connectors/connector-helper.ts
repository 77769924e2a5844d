import { modalService } from '~/platform/dialogs'
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import { isRecord } from '~/platform/records'
import { RequestFailure } from '~/platform/requests/request-service'
import { readFailure } from '~/platform/requests/failure-texts'
import { t } from '~/platform/texts/texts'
import type { Connector } from './connector'

const { Push, SharePoint, Tovrin } = FeedConnectorEnums.ConnectorType

export const connectorHelper = {
  /** The picture of a kind of connector. */
  getConnectorIcon: (connectorType: string): string => icons[connectorType] ?? 'images/two-tone/sm-poll.svg',

  /** Without an `id`, people make a new one. Resolves when it is saved, and rejects when they leave it. */
  openEditConnectorModal: (model: Partial<Connector>): Promise<true> =>
    modalService.openCustom({ component: 'editConnector', size: 'connector-editor', resolve: { model } }),

  /** What the newest of the service's reasons means to people. Undefined for those that nobody has put into words. */
  errorCodeToMessage(errors: unknown): string | undefined {
    const last: unknown = Array.isArray(errors) ? errors.at(-1) : undefined
    if (!isRecord(last)) return undefined
    const details = parseDetails(last.exception)
    return details && messages[String(last.code)]?.(details)
  },
  /** Why something couldn't be done. Undefined where there is nothing that people could make use of. */
  readConnectorFailure(failure: unknown): string | undefined {
    const errors: unknown = failure instanceof RequestFailure ? failure.error.data : undefined
    const last: unknown = Array.isArray(errors) ? errors.at(-1) : undefined
    const said = isRecord(last) && typeof last.message === 'string' ? last.message : undefined
    return connectorHelper.errorCodeToMessage(errors) ?? (said || readFailure(failure))
  },
}

type Details = Record<string, unknown>

function parseDetails(text: unknown): Details | undefined {
  try {
    const details: unknown = JSON.parse(String(text))
    return isRecord(details) ? details : {}
  } catch {
    return undefined
  }
}

const messages: Readonly<Record<string, (details: Details) => string>> = {
  'FCS-C0020': () => t('CONNECTORS.ERRORS.UNREACHABLE', 'Failed to reach target environment'),
  'FCS-C0101': () => t('CONNECTORS.ERRORS.SCOPE', 'Passport using incorrect scope'),
  'FCS-C0110': () => t('CONNECTORS.ERRORS.NO_VERSION', "Environment version was not found and couldn't be validated"),
  'FCS-C0111': ({ minVersion, version }) =>
    t('CONNECTORS.ERRORS.TOO_OLD', 'Expected environment with version {{minVersion}} or higher. Found {{version}}', {
      minVersion: String(minVersion),
      version: String(version),
    }),
  'FCS-C0112': ({ maxVersion, version }) =>
    t('CONNECTORS.ERRORS.TOO_NEW', 'Expected environment with version {{maxVersion}} or lower. Found {{version}}', {
      maxVersion: String(maxVersion),
      version: String(version),
    }),
}

const icons: Readonly<Record<string, string>> = {
  [Push]: 'images/two-tone/sm-push.svg',
  [SharePoint]: 'images/two-tone/sm-sharepoint.svg',
  [Tovrin]: 'images/orvanti-icon.svg',
}
