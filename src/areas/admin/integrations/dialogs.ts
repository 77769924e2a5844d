import type { ApiToken } from '~/data/api-tokens/api-token'
import type { Connector, ConnectorType, OutputRule, SourceField, SourceFilter } from '~/data/feed-connectors/connector'
import type { FeedOutput } from '~/data/feed-connectors/sources'
import type { Passport } from '~/data/passports/passport'
import type { WebhookSubscription } from '~/data/webhooks/webhook'
import { registerDialogs } from '~/platform/dialogs'
import type { PostLogRow } from './connectors/log-rows'

interface NewPassportModel {
  /** Only applications of these kinds; empty for all. */
  categories: string[]
  /** Whoever asks names the application, or leaves the choice to people. */
  application: unknown
  /** Only these applications. */
  supportedTypes?: string[]
  /** The passport serves only what asks for it, and is in no list. */
  isHidden?: boolean
  /** Nothing is changed there, so people aren't asked what it may do. */
  isReadOnly?: boolean
}

type PassportAnswer = { status: 'success'; passport: Passport } | { status: 'failed' }

declare module '~/platform/dialogs' {
  interface Dialogs {
    /** Makes a passport, and has people sign in at its application. */
    passportCreateModal: { resolve: { model: NewPassportModel }; result: PassportAnswer }
    /** Chooses what an application may do. It has to agree, so people sign in again. */
    passportEditPermissionModal: { resolve: { model: { passport: Passport } }; result: PassportAnswer }

    /** Edits a connector, or begins a new one when there is no id. */
    editConnector: { resolve: { model: Partial<Connector> }; result: true }
    /** Changes a filter, or makes one. Nothing is saved. */
    editConnectorSourceFilters: {
      resolve: { model: { filter?: SourceFilter; fields: readonly SourceField[] } }
      result: SourceFilter
    }
    /** Changes the rule of an output, or makes one. Nothing is saved. */
    editConnectorOutputCreateRule: {
      resolve: { rule?: OutputRule; connectorType?: ConnectorType; sources?: readonly { id: string; name: string }[] }
      result: OutputRule
    }
    /** Which posts a connector brings into one channel. With only the channel's `feedId`, people first choose a connector. */
    editConnectorModal: { resolve: { model: { feedId: string } | (FeedOutput & { feedId: string }) }; result: true }
    /** One try to make a post. */
    previewLogModal: { resolve: { item: PostLogRow }; result: true }

    integrationsCreateToken: { resolve: object; result: ApiToken }
    integrationsEditToken: { resolve: { model: ApiToken }; result: true }
    /** All descriptions of the API, and the file for Power Automate. */
    integrationsApiDocuments: { resolve: object; result: void }
    /** Edits a webhook, or makes one. */
    integrationsEditWebhook: { resolve: { model?: WebhookSubscription }; result: WebhookSubscription }
  }
}

registerDialogs({
  passportCreateModal: () => import('~/parts/passports/create-passport'),
  editConnector: () => import('./connector/edit-connector'),
  editConnectorSourceFilters: () => import('./connector/edit-connector-source-filters'),
  editConnectorOutputCreateRule: () => import('./connector/edit-connector-output-create-rule'),
  passportEditPermissionModal: () => import('./passports/edit-application-permissions'),
  editConnectorModal: () => import('./connectors/edit-channel-connector'),
  previewLogModal: () => import('./connectors/preview-log'),
  integrationsCreateToken: () => import('./programs/create-token'),
  integrationsEditToken: () => import('./programs/edit-token'),
  integrationsApiDocuments: () => import('./programs/api-documents'),
  integrationsEditWebhook: () => import('./programs/edit-webhook'),
})
