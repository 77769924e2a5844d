/*
 * Builds the list of connector kinds to choose from, each with its type and its translated name
 * and hint. It is a function and not a constant, so each call reads the texts and the feature
 * switch anew instead of keeping what held when the module was loaded. Three entries are fixed,
 * and Push follows them only when its feature is exactly true; undefined or some other truthy
 * value leaves it out.
 */
import type { ConnectorType } from '~/data/feed-connectors/connector'
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { featureService } from '~/platform/features/feature-service'
import { t } from '~/platform/texts/texts'

/**
 * What the code calls Poll is shown to people as "Pull".
 */
const { Poll, Push, SharePoint, Tovrin } = FeedConnectorEnums.ConnectorType

/** The kinds of connectors that people can make here. */
export const listConnectorTypes = (): { type: ConnectorType; name: string; description: string }[] => [
  {
    type: Tovrin,
    name: t('CONNECTORS.TYPES.TOVRIN', 'Orvanti Sharepoint Intranet'),
    description: t(
      'CONNECTORS.TYPES.TOVRIN_HINT',
      'The Orvanti Sharepoint Intranet connector pulls in the latest Pages and Articles from your Orvanti Sharepoint Intranet.',
    ),
  },
  {
    type: SharePoint,
    name: t('CONNECTORS.TYPES.SHAREPOINT', 'SharePoint'),
    description: t(
      'CONNECTORS.TYPES.SHAREPOINT_HINT',
      'The SharePoint connector pulls in the latest posts from Site Collections and Lists from SharePoint to Orvanti.',
    ),
  },
  {
    type: Poll,
    name: t('CONNECTORS.TYPES.POLL', 'Pull'),
    description: t(
      'CONNECTORS.TYPES.POLL_HINT',
      'A pull connector allows third party connections the ability to pull post updates to Orvanti.',
    ),
  },
  ...(featureService.getFeature(FeatureEnums.Feature.IntegrationsFeedConnectorsPush) === true
    ? [
        {
          type: Push,
          name: t('CONNECTORS.TYPES.PUSH', 'Push'),
          description: t(
            'CONNECTORS.TYPES.PUSH_HINT',
            'A push connector allows third party connections the ability to push post updates to Orvanti.',
          ),
        },
      ]
    : []),
]
