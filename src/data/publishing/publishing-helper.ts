import { channelGroupService } from '~/data/channels/channel-group-service'
import { channelService } from '~/data/channels/channel-service'
import { modalService } from '~/platform/dialogs'
import { PublishingEnums } from '~/platform/enums/publishing-enums'
import { RAZEnums, type ResourceType } from '~/platform/enums/raz-enums'
import { isEmpty } from '~/platform/guids'
import type { Task } from '~/platform/requests/task'
import type { PublishedSource } from './editor-source'
import type { EmailPublishingConfig } from './email-publishing'
import { allId, isAllUsers, keyOfTarget, type PublishTarget } from './publish-to'

/** Changes whom and what a channel or a group of them is published to. Lists follow from `channelEvents`. */
export const publishingHelper = {
  /** The displays of a list, with groups and places that stand for them. What came last comes first. */
  getPublishedDevices: (targets: readonly PublishTarget[]): PublishTarget[] =>
    targets.filter(isForDevices).map(normalise).toReversed(),
  /** The people, with all that stands for several of them. */
  getPublishedUsers: (targets: readonly PublishTarget[]): PublishTarget[] =>
    targets
      .filter((target) => !isForDevices(target))
      .map(normalise)
      .toReversed(),

  /** The list as the server has it now. */
  readTargets: ({ id, type }: PublishedSource): Task<PublishTarget[]> =>
    (type === 'channel' ? channelService.getChannelPublish(id) : channelGroupService.getPublishTo(id)).map(
      ({ items }) => items,
    ),

  /** Adds displays, or puts them in place of all that are there. Answers the list that was saved. */
  saveDevicePublishing: (
    source: PublishedSource,
    added: readonly PublishTarget[],
    isReplacing = false,
  ): Promise<PublishTarget[]> => save(source, added, isReplacing ? isForDevices : undefined),
  /** The same for people. */
  saveUserPublishing: (
    source: PublishedSource,
    added: readonly PublishTarget[],
    isReplacing = false,
  ): Promise<PublishTarget[]> => save(source, added, isReplacing ? (target) => !isForDevices(target) : undefined),
  deletePublishing(source: PublishedSource, removed: readonly PublishTarget[]): Promise<PublishTarget[]> {
    const keys = removed.map(keyOfTarget)
    return save(source, [], (target) => keys.includes(keyOfTarget(target)))
  },

  /** Whether the settings say all that mails need. */
  validateEmailPublishingConfig(config: EmailPublishingConfig | null | undefined): boolean {
    const { Off, OnDemand, Instant, Daily, Weekly } = PublishingEnums.EmailFrequency
    const { type, publishTime, timeZone, recurrence } = config?.schedule ?? {}
    if (type === Off || type === OnDemand || type === Instant) return true
    if (type !== Daily && type !== Weekly) return false
    return Boolean(publishTime && timeZone) && (type === Daily || Boolean(recurrence?.pattern?.daysOfWeek))
  },

  openPostHistoryModal: (channel: { id: string }, isReadOnly = false): void =>
    void modalService.ask({ component: 'razPostHistoryModal', size: 'post-history', resolve: { channel, isReadOnly } }),
}

const { Device, DeviceGroup, Network, Portal, User } = RAZEnums.ResourceType

/** Stands for everybody in the organisation. */
export const allUsersTarget: PublishTarget & { id: number } = {
  id: allId,
  targetId: allId,
  targetType: User,
  name: 'All users',
}

const kindsForDevices: readonly ResourceType[] = [Device, DeviceGroup, Network]
const isForDevices = ({ targetType }: PublishTarget): boolean => kindsForDevices.includes(targetType)

/** As others compare and save them. */
function normalise({ targetId, targetType, name }: PublishTarget): PublishTarget {
  if (isAllUsers({ targetId, targetType })) return { ...allUsersTarget, name: name || allUsersTarget.name }
  return { targetId, targetType, name }
}

/**
 * Starts from the list as the server has it now, since others may have changed it after the page was read. The record of
 * the page stays as it is: it is read again once the server has agreed.
 */
async function save(
  source: PublishedSource,
  added: readonly PublishTarget[],
  isRemoved: (target: PublishTarget) => boolean = () => false,
): Promise<PublishTarget[]> {
  // A name that nobody has chosen from the list has no id, and would stand for everybody.
  if (added.some(({ targetType, targetId }) => isEmpty(targetId) && targetType !== Portal))
    throw new Error('A target without an id would stand for all.')

  const before = await publishingHelper.readTargets(source)
  const kept = before.filter((target) => !isRemoved(target))
  const after = [...new Map([...kept, ...added.map(normalise)].map((target) => [keyOfTarget(target), target])).values()]
  // Servers also refuse by answering "false".
  if (!(await sendChange(source, { before, after }))) throw new Error('The server has refused the change.')
  return after
}

const sendChange = (
  source: PublishedSource,
  change: { before: PublishTarget[]; after: PublishTarget[] },
): Task<unknown> =>
  source.type === 'channel'
    ? channelService.updateChannelPublish(source.id, {
        ...change,
        publishingRule: source.sourceObj.publishingRule ?? 0,
      })
    : channelGroupService.updatePublishTo(source.id, change)
