import { FeatureEnums } from '~/platform/enums/feature-enums'
import { featureService } from '~/platform/features/feature-service'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { isFeedConnectorsSupported } from '~/platform/session/platform-version'
import { t } from '~/platform/texts/texts'

/** Who may see the tabs that not everybody in the section has. Their addresses ask this too. */
export const maySeeWebhooks = (): boolean =>
  permissionHelper.isAccountOwner() && featureService.getFeature(FeatureEnums.Feature.IntegrationsWebhooks) === true
export const maySeeConnectors = (): boolean => permissionHelper.isAccountOwner() && isFeedConnectorsSupported()

/** The tabs of the section that are there for the signed-in person. */
export const findIntegrationTabs = () =>
  (
    [
      { state: 'integrations.passport', label: t('INTEGRATIONS.TABS.PASSPORTS', 'Passports'), isOffered: true },
      { state: 'integrations.apitoken', label: t('INTEGRATIONS.TABS.API_TOKENS', 'API Tokens'), isOffered: true },
      {
        state: 'integrations.webhook',
        label: t('INTEGRATIONS.TABS.WEBHOOKS', 'Webhooks'),
        isOffered: maySeeWebhooks(),
      },
      {
        state: 'integrations.connectors',
        label: t('INTEGRATIONS.TABS.CONNECTORS', 'Connectors'),
        isOffered: maySeeConnectors(),
      },
    ] as const
  ).filter(({ isOffered }) => isOffered)
