import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { fromNow, madeDaysAgo } from '../core/times'
import type { FeedOutput } from './connector'

const { ConnectorType, Operator, Rule, Status } = FeedConnectorEnums
const gettingHere = idOf('channel Getting here')

const output = (details: Pick<FeedOutput, 'connectorType'> & Partial<FeedOutput>): FeedOutput => ({
  id: idOf(`output ${details.connectorName} ${details.connectorType}`),
  feedId: gettingHere,
  connectorId: idOf(`connector ${details.connectorName} ${details.connectorType}`),
  connectorStatus: Status.Active,
  lastStatusUpdate: fromNow({ days: -12 }),
  lastSourceEvent: fromNow({ minutes: -48 }),
  postsCreated: 214,
  filters: [],
  sources: [],
  ...madeDaysAgo(120),
  ...details,
})

const feedOutputs: FeedOutput[] = [
  output({
    connectorName: 'Harbour trams',
    connectorType: ConnectorType.Poll,
    sources: [{ id: 'line-4', displayName: 'Line 4' }],
    filters: [{ rule: Rule.Include, property: 'Source', operator: Operator.Equals, values: ['line-4'] }],
  }),
  output({
    connectorName: 'Roadworks',
    connectorType: ConnectorType.SharePoint,
    connectorStatus: Status.ConnectionLost,
    lastStatusUpdate: fromNow({ minutes: -190 }),
    lastSourceEvent: fromNow({ days: -1 }),
    postsCreated: 1830,
    filters: [{ rule: Rule.Exclude, property: 'tagsFields', operator: Operator.Contains, values: ['night', 'tunnel'] }],
  }),
  output({
    connectorType: ConnectorType.Push,
    connectorStatus: Status.Pending,
    lastSourceEvent: undefined,
    postsCreated: 0,
  }),
]

export const records: Organisation = { feedOutputs }
