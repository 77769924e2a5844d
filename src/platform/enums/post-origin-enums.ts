import { FeedConnectorEnums } from './feed-connector-enums'

/** Of posts that a connector has brought in. */
export const PostOriginEnums = {
  /** As the connector's own. */
  OriginStatus: FeedConnectorEnums.Status,
  EditingRule: { Editable: 'Editable', Readonly: 'Readonly' },
  SyncStatus: { Overridden: 'Overridden' },
} as const
