import { DTOType } from '~/platform/enums/dto-type'
import { t } from '~/platform/texts/texts'
import type { IntegrationDetails } from './integration-details'

const types = DTOType.BuiltInIntegrationType

/** What became of a launch from an outside program. */
export interface RedirectResponse {
  /** Somebody is on their way to another screen. */
  isRedirected: boolean
  isLoggingOut: boolean
}

export const builtInIntegrationHelper = {
  /** What people call the program. */
  getName(type: string | undefined): string {
    if (type === types.WebexControlHub) return 'Webex Control Hub'
    if (type === types.MicrosoftTeamsEmployeeApp) return 'Microsoft Teams'
    if (type === types.OutlookPlugin) return t('COMMON.INTEGRATIONS.OUTLOOK', 'Outlook Plug-in')
    return t('COMMON.INTEGRATIONS.OTHER', 'External Integration')
  },

  /** Stands in until the server has sent the integration's own details. */
  createDefaultSession: (
    type: string = types.Unknown,
    action: string = DTOType.BuiltInIntegrationAction.Unknown,
  ): IntegrationDetails => ({ sessionData: { type, action } }),

  createRedirectResponse: (isRedirected = false, isLoggingOut = false): RedirectResponse => ({
    isRedirected,
    isLoggingOut,
  }),
}
