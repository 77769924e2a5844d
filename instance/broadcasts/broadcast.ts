import type { ServerBroadcastContent, ServerBroadcastFullItem } from '~/data/broadcasts/broadcast'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { everyId } from '../channels/channel'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { fromNow, madeDaysAgo } from '../core/times'

declare module '../core/data' {
  interface Records {
    broadcasts: Broadcast
    broadcastRuns: PastRun
  }
}

/** A message to people and displays, as somebody has written it. Whether it runs now is for `running.ts` to say. */
export interface Broadcast
  extends
    Stored,
    Pick<
      ServerBroadcastFullItem,
      | 'deviceTargetConfiguration'
      | 'userTargetConfiguration'
      | 'enterpriseMessengerTargetConfiguration'
      | 'apiTriggerConfiguration'
      | 'immediateEnd'
      | 'schedule'
      | 'createdByUserId'
    > {
  networkId: string
  type: NonNullable<ServerBroadcastFullItem['type']>
  priority: NonNullable<ServerBroadcastFullItem['priority']>
  content: ServerBroadcastContent
  /** When somebody last changed it. Starting and stopping don't count, or rows would move under people's fingers. */
  writtenAt?: string
  /** Out of use: nobody can start it. */
  isDisabled?: boolean
  /** The alert that it tells of. */
  alert?: { connectorId: string; identifier: string }
  run?: Run
  /** When the last planned run began that has been seen to. Who stops one doesn't want it back at once. */
  lastPlannedAt?: string
}

export interface Run {
  activatedAt: string
  /** Missing for what started by itself. */
  startedBy?: string
  /** It was its time. */
  isPlanned?: boolean
}

/** What was sent then, and to whom, whatever has become of the broadcast. */
export interface PastRun extends Stored {
  broadcast: Broadcast
  run: Run
  deactivatedAt: string
}

const { ContentType, DisplayMode, Priority, RuleCriteriaOperator, RuleOperator, TargetType, TriggerType } =
  BroadcastEnums

/** The same for all, so that they stay in their order. */
const anHourAgo = fromNow({ minutes: -60 })

/** A broadcast with this title that everybody has had in the app since an hour ago. With `run: undefined` it waits. */
export const broadcast = (
  { title, ...content }: Partial<ServerBroadcastContent> & { title: string },
  others: Partial<Broadcast> = {},
): Broadcast => ({
  id: idOf(`broadcast ${title}`),
  networkId: idOf('location Pellandry'),
  type: TriggerType.Manual,
  priority: Priority.Standard,
  content: { contentType: ContentType.Text, title, ...content },
  userTargetConfiguration: inApp(rulesFor(TargetType.UserGroupId, everyId)),
  run: { activatedAt: anHourAgo },
  ...madeDaysAgo(4),
  ...others,
})

type Rules = NonNullable<NonNullable<Broadcast['userTargetConfiguration']>['rules']>
type Kind = Rules[number]['filters'][number]['criterias'][number]['targetType']

/** Whoever or whatever is one of these. */
export const rulesFor = (targetType: Kind, ...ids: string[]): Rules => [filterFor('Equals', targetType, ids)]

/** Less these. */
export const rulesWithout = (targetType: Kind, ...ids: string[]): Rules => [filterFor('NotEquals', targetType, ids)]

const filterFor = (operator: 'Equals' | 'NotEquals', targetType: Kind, ids: string[]) => ({
  filters: [
    {
      operator: RuleCriteriaOperator.Or,
      criterias: ids.map((value) => ({ targetType, operator: RuleOperator[operator], value })),
    },
  ],
})

type ModeInApp = 'Notification' | 'Banner' | 'Pinned'

/** People hear of it in the app, and by what else is named. */
export const inApp = (
  rules: Rules,
  mode: ModeInApp = DisplayMode.Banner,
  ...others: ('email' | 'sms' | 'enterpriseMessenger')[]
): NonNullable<Broadcast['userTargetConfiguration']> => ({
  rules,
  displayOptions: {
    employeeApp: { enabled: true, mode },
    enterpriseMessenger: { enabled: others.includes('enterpriseMessenger') },
    email: { enabled: others.includes('email') },
    sms: { enabled: others.includes('sms') },
  },
})

export const everybodyInApp = (mode: ModeInApp) => inApp(rulesFor(TargetType.UserGroupId, everyId), mode)

export const onDisplays = (
  rules: Rules,
  mode: 'Notification' | 'ScreenTakeover' = DisplayMode.Notification,
): NonNullable<Broadcast['deviceTargetConfiguration']> => ({ rules, displayOptions: { mode } })
