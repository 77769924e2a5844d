import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'

const { Push, SharePoint, Tovrin } = FeedConnectorEnums.ConnectorType

export const connectorHelper = {
  /** The picture of a kind of connector. */
  getConnectorIcon: (connectorType: string): string => icons[connectorType] ?? 'images/two-tone/sm-poll.svg',
}

const icons: Readonly<Record<string, string>> = {
  [Push]: 'images/two-tone/sm-push.svg',
  [SharePoint]: 'images/two-tone/sm-sharepoint.svg',
  [Tovrin]: 'images/orvanti-icon.svg',
}
