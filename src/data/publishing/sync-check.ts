import { channelGroupService } from '~/data/channels/channel-group-service'
import { channelService } from '~/data/channels/channel-service'
import { networkService } from '~/data/locations/network-service'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { criteriaHelper, largestPage } from '~/platform/requests/criteria'
import { isPublishable } from './count-targets'
import type { PublishedSource } from './editor-source'
import { keyOfTarget, publishTo, type PublishTarget } from './publish-to'
import { publishingHelper } from './publishing-helper'
import { publishingService } from './publishing-service'
import type { PublishingTarget } from './publishing-target'

declare global {
  interface Window {
    /** The channels and groups that were compared since the page was loaded. Others may add some, to leave them out. */
    $ignoreChannelFix?: Record<string, boolean>
  }
}

/** Where the displays that people have chosen and those that the directory knows of differ, by their names. */
export interface SyncDifferences {
  missing: string[]
  surplus: string[]
}

/**
 * Compares both, once for each channel or group until the page is loaded again. Nothing when they agree, and when nobody
 * can tell.
 */
export async function checkOnce(source: PublishedSource): Promise<SyncDifferences | undefined> {
  const checked = (window.$ignoreChannelFix ??= {})
  if (checked[source.id]) return undefined
  checked[source.id] = true
  return findDifferences(source).catch(() => undefined)
}

/** Saves the list as it is, from which the directory makes its records anew. Answers whether they agree then. */
export async function repair(source: PublishedSource): Promise<boolean> {
  const unchanged = { before: [], after: [] }
  if (source.type === 'channelgroup') await channelGroupService.updatePublishTo(source.id, unchanged)
  else {
    const publishingRule = source.sourceObj.publishingRule ?? 0
    await channelService.updateChannelPublish(source.id, { ...unchanged, publishingRule })
  }
  return (await findDifferences(source)) === undefined
}

async function findDifferences(source: PublishedSource): Promise<SyncDifferences | undefined> {
  const [stored, listed] = await Promise.all([publishingHelper.readTargets(source), readDirectory(source.id)])
  // Several pages could change while they are read.
  if (listed.size !== listed.items.length) return undefined

  const chosen = publishingHelper.getPublishedDevices(stored)
  const chosenKeys = chosen.map(keyOfTarget)
  const knownKeys = listed.items.map(keyOfListed)
  // What a group brings isn't in the channel's own list.
  const direct = listed.items.filter(({ publishingType }) => publishingType !== 'cg-inherited')
  const surplus = direct.filter((target) => !chosenKeys.includes(keyOfListed(target)))
  const missing = await withoutUnreachable(chosen.filter((target) => !knownKeys.includes(keyOfTarget(target))))
  if (missing.length + surplus.length === 0) return undefined
  return {
    missing: publishTo({ publishTo: missing }).map(({ name = '' }) => name),
    surplus: surplus.map(({ name }) => name),
  }
}

const readDirectory = (sourceId: string) =>
  publishingService.getSourceTargets(
    sourceId,
    criteriaHelper.withFilters(
      { maxResults: largestPage },
      {
        targettypes: 'device,devicegroup,network',
        resolvemembership: true,
        includetargetobject: true,
        publishmode: 'multiple',
      },
    ),
  )

const { Device, DeviceGroup, Network } = RAZEnums.ResourceType
const kinds: Readonly<Record<string, PublishTarget['targetType']>> = { Device, DeviceGroup, Network }

const keyOfListed = ({ targetId, targetType }: PublishingTarget): string =>
  keyOfTarget({ targetId, targetType: kinds[targetType] ?? Device })

/** Displays that are gone, or that show a single channel by now, stand in no directory. */
async function withoutUnreachable(missing: PublishTarget[]): Promise<PublishTarget[]> {
  const displays = missing.filter(({ targetType }) => targetType === Device)
  if (displays.length === 0) return missing
  const ids = displays.map(({ targetId }) => String(targetId))
  const { items } = await networkService.getDevices(
    criteriaHelper.withFilters({ maxResults: largestPage }, { ids: ids.join() }),
  )
  const reachable = await Promise.all(items.map(async (device) => ((await isPublishable(device)) ? [device.id] : [])))
  return missing.filter((target) => !displays.includes(target) || reachable.flat().includes(String(target.targetId)))
}
