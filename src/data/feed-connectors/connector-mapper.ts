import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import type {
  Connector,
  ConnectorOutput,
  ConnectorFeedPost,
  ConnectorPostLog,
  ServerConnectorPost,
  ServerPostLog,
} from './connector'

/** What was begun and never finished has no status, or "Undefined". */
export type ServerConnector = Omit<Connector, 'status' | 'permissions' | 'outputs'> & {
  status?: string
  outputs?: (Omit<ConnectorOutput, 'feedIds'> & { feedIds?: string[] })[]
  permissions?: Connector['permissions'] | null
}

export const connectorMapper = {
  mapConnector: ({ status, permissions, outputs, ...connector }: ServerConnector): Connector => ({
    ...connector,
    // Either list of channels is enough.
    ...(outputs && {
      outputs: outputs.map((one) => ({ ...one, feedIds: one.feedIds ?? (one.feeds ?? []).map(({ id }) => id) })),
    }),
    status: Object.values(FeedConnectorEnums.Status).find((one) => one === status) ?? FeedConnectorEnums.Status.Pending,
    permissions: permissions ?? [],
  }),

  mapConnectorLog: (log: ServerPostLog): ConnectorPostLog => ({
    ...log,
    feedPost: connectorMapper.mapFeedPost(log.feedPost),
  }),

  mapFeedPost(sent: ServerConnectorPost | null | undefined): ConnectorFeedPost | null {
    if (!sent || Object.keys(sent).length === 0) return null
    const { promotingSchedule, ...post } = sent
    if (!promotingSchedule) return post
    const { isEnabled, promotedSchedule } = promotingSchedule
    const schedule = promotedSchedule && { ...promotedSchedule, endAt: promotedSchedule.endDate }
    return { ...post, promotingSchedule: { isEnabled, schedule } }
  },
}
