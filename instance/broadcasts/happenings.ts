/*
 * Turns each broadcast into one happening for the analytics, dated when it was created, with its
 * priority, what triggers it and whom it is for. The list is derived from the table of broadcasts.
 */
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { happening, type ReadHappenings } from '../analytics/happening'
import { derive } from '../core/derive'
import type { Broadcast } from './broadcast'

/** Broadcasts that somebody, or an alert, has written. */
export const happenings: ReadHappenings = derive(['broadcasts'], ({ broadcasts }) =>
  broadcasts.ever().map((broadcast) =>
    happening({
      id: `${broadcast.id} created`,
      name: AnalyticsEnum.BroadcastEvent.BroadcastCreate,
      timestamp: broadcast.createdAt,
      personId: broadcast.createdByUserId ?? undefined,
      accountId: broadcast.accountId,
      locationId: broadcast.networkId,
      fields: {
        priority: broadcast.priority,
        triggerType: broadcast.alert || broadcast.apiTriggerConfiguration ? 'API' : broadcast.type,
        ...findTargets(broadcast),
      },
    }),
  ),
)

/**
 * A configuration without rules, or with an empty list of them, reaches nobody and counts as no
 * target. Chats count in two ways: by a configuration of their own, or as one of the ways to show
 * it to people.
 */
const findTargets = ({
  deviceTargetConfiguration: devices,
  userTargetConfiguration: people,
  enterpriseMessengerTargetConfiguration: chats,
}: Broadcast) => ({
  deviceTarget: Boolean(devices?.rules?.length),
  userTarget: Boolean(people?.rules?.length),
  enterpriseMessengerTarget: Boolean(chats) || people?.displayOptions?.enterpriseMessenger?.enabled === true,
})
