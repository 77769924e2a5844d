import { builtInExtensions } from '~/data/extensions/built-in-extensions'
import { defineRoutes } from '~/platform/router/route-table'
import { sessionService } from '~/platform/session/session-service'
import { findIntegrationTabs, maySeeConnectors, maySeeWebhooks } from './tabs'

declare module '~/platform/router/states' {
  interface States {
    integrations: object
    /** Older links lead here. */
    'integrations.passportScreen': object
    'integrations.passport': { search?: string; sort?: string }
    /** `name` stands in the page's title until the passport has been read. */
    'integrations.passport.edit': { id: string; name?: string; tab?: string }
    'integrations.apitoken': { search?: string; status?: string; sort?: string }
    'integrations.webhook': { search?: string; sort?: string }
    'integrations.connectors': { search?: string; sort?: string; status?: string; connectorType?: string }
    /** The same list, with a connector's editor above it. */
    'integrations.connectors.view': { id: string }
  }
}

defineRoutes([
  {
    name: 'integrations',
    url: '/integrations',
    waitsFor: sessionService.performSessionHandshake,
    isAllowed: () => builtInExtensions.initIntegrationsExt().show,
    redirectTo: async () => findIntegrationTabs()[0]?.state,
    component: () => import('./integrations-page'),
  },
  { name: 'integrations.passportScreen', url: '/passports', redirectTo: 'integrations.passport' },
  {
    name: 'integrations.passport',
    url: '/passport?search&sort',
    hasQuietQuery: true,
    component: () => import('./passports/passports-page'),
  },
  {
    name: 'integrations.passport.edit',
    url: '/{id}?name&tab',
    hasQuietQuery: true,
    component: () => import('./passports/passport-edit'),
  },
  {
    name: 'integrations.apitoken',
    url: '/apitoken?search&status&sort',
    hasQuietQuery: true,
    component: () => import('./programs/api-tokens-page'),
  },
  {
    name: 'integrations.webhook',
    url: '/webhook?search&sort',
    hasQuietQuery: true,
    isAllowed: maySeeWebhooks,
    component: () => import('./programs/webhooks-page'),
  },
  {
    name: 'integrations.connectors',
    url: '/connectors?search&sort&status&connectorType',
    hasQuietQuery: true,
    isAllowed: maySeeConnectors,
    component: () => import('./connectors/connectors-page'),
  },
  { name: 'integrations.connectors.view', url: '/{id}' },
])
