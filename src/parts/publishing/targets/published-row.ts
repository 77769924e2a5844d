import type { PublishedSource } from '~/data/publishing/editor-source'
import type { PublishTarget } from '~/data/publishing/publish-to'
import type { PublishingTarget } from '~/data/publishing/publishing-target'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { translateDeviceType } from '~/data/devices/labels'
import type { DeviceRow, UserRow } from '~/parts/records/record-columns'
import { RAZEnums, type ResourceType } from '~/platform/enums/raz-enums'
import { isEmpty } from '~/platform/guids'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { itemCount } from '~/platform/texts/item-count'
import { readableName } from '~/platform/texts/names'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'

/** Somebody or something that a channel, or a group of them, is published to. */
export interface PublishedRow extends DeviceRow, Pick<UserRow, 'resourceType' | 'email'> {
  target: PublishTarget
  /** Why not all displays of a group or a place can show it. */
  descNote?: string
  /** Who else brings it there: groups of channels, or the administrators of a display. */
  origin?: { label: string; reason: string }
  /** Only what stands in the source's own list can be removed from it, and so be ticked. */
  onRemove?: () => void
  /** The groups of channels that bring it there, by their names. */
  groups: string[]
}

const { Audience, Device, DeviceGroup, Network, User, UserGroup, UserLocation } = RAZEnums.ResourceType
const kinds: Readonly<Record<string, ResourceType>> = {
  Audience,
  Device,
  DeviceGroup,
  Network,
  User,
  UserGroup,
  UserLocation,
}

export function toPublishedRow(reached: PublishingTarget, source: PublishedSource): PublishedRow {
  const { targetId, targetType, publishingSources } = reached
  const name = readableName(reached.name)
  const kind = kinds[targetType] ?? User
  const groups = publishingSources.filter(({ channelId }) => channelId !== source.id).map((group) => group.name)
  const origin = findOrigin(reached, source, groups)
  return {
    // The people of a place and its displays share one id.
    id: `${targetType} ${targetId}`,
    name,
    target: { targetId, targetType: kind, name },
    targetType,
    resourceType: isEmpty(targetId) ? UserGroup : kind,
    icon: iconOf(reached),
    deviceGroupId: reached.device?.deviceGroupId,
    deviceGroupName: reached.device?.deviceGroupName ?? undefined,
    ...describe(reached),
    groups,
    origin,
    tooltip: origin?.reason,
    ...(mayOpen(kind) && !isGone(reached) && { onItemClick: () => openProfile(reached) }),
  }
}

function findOrigin(
  { publishingType, publishingSources }: PublishingTarget,
  source: PublishedSource,
  groups: string[],
): PublishedRow['origin'] {
  if (publishingType === 'admin-assigned') {
    return {
      label: t('PUBLISHING.TARGETS.ASSIGNED', 'Its only channel'),
      reason: t(
        'PUBLISHING.TARGETS.ASSIGNED_HINT',
        'An administrator has chosen this channel for the display, and can take it off on the display’s own page.',
      ),
    }
  }
  if (groups.length === 0 || publishingSources.some(({ channelId }) => channelId === source.id)) return undefined
  const names = arrayToLabel(groups)
  return {
    label: t('PUBLISHING.TARGETS.THROUGH', 'Through {{groups}}', { groups: names }),
    reason: t(
      'PUBLISHING.TARGETS.THROUGH_HINT',
      'It is published there with the channel group {{groups}}, and can only be removed from that.',
      { groups: names },
    ),
  }
}

function iconOf({ device, targetType, name, user }: PublishingTarget): PublishedRow['icon'] {
  if (targetType === 'User') return { name, thumbnail: user?.thumbnail }
  return targetType === 'Device' || targetType === 'DeviceGroup' ? { type: device?.deviceType ?? 'devicegroup' } : null
}

/** Lists of displays come with the record of each, unless that has been deleted since. */
const isGone = ({ targetType, device, deviceGroup, network }: PublishingTarget): boolean =>
  ['Device', 'DeviceGroup', 'Network'].includes(targetType) && !device && !deviceGroup && !network

function describe(reached: PublishingTarget): Pick<PublishedRow, 'descLabel' | 'descNote'> {
  const { device, deviceGroup, network, user, userGroup, audience, targetType } = reached
  if (isGone(reached)) return { descLabel: t('PUBLISHING.TARGETS.GONE', 'No longer there') }
  // Several have the same name.
  if (device)
    return { descLabel: [device.networkName, translateDeviceType(device.deviceType)].filter(Boolean).join(' · ') }
  if (deviceGroup) {
    const { deviceCount = 0, subGroupDeviceCount = 0 } = deviceGroup
    const { multiChannelDeviceCount = 0, subGroupMultiChannelDeviceCount = 0 } = deviceGroup
    return describeDisplays(
      deviceCount + subGroupDeviceCount,
      multiChannelDeviceCount + subGroupMultiChannelDeviceCount,
    )
  }
  if (network && targetType === 'Network') {
    return describeDisplays(
      network.deviceCount + network.subNetworkDeviceCount,
      network.multiChannelDeviceCount + network.subNetworkMultiChannelDeviceCount,
    )
  }
  if (targetType === 'UserLocation')
    return { descLabel: t('PUBLISHING.TARGETS.PEOPLE_OF_PLACE', 'All who belong there') }
  const userCount = userGroup?.userCount ?? audience?.userCount
  return { descLabel: userCount === undefined ? (user?.jobTitle ?? user?.email) : itemCount(userCount, 'user') }
}

function describeDisplays(total: number, reachable: number): Pick<PublishedRow, 'descLabel' | 'descNote'> {
  const others = total - reachable
  if (others <= 0) return { descLabel: itemCount(total, 'display') }
  return {
    descLabel: t('PUBLISHING.TARGETS.SOME_DISPLAYS', '{{number}} of {{total}}', {
      number: reachable,
      total: itemCount(total, 'display'),
    }),
    descNote: saySingles(others),
  }
}

export const saySingles = (number: number): string =>
  t(
    'PUBLISHING.TARGETS.SOME_SINGLE',
    '{{number | one: # shows a single channel, which its administrator chooses. | other: # show a single channel, which their administrators choose.}}',
    { number },
  )

const mayOpen = (kind: ResourceType): boolean =>
  kind !== Audience && (permissionHelper.isChannelPublisher() || permissionHelper.isNetworkAdmin())

function openProfile({ targetId: id, targetType, name }: PublishingTarget): void {
  const type = targetType === 'UserLocation' ? 'network' : targetType.toLowerCase()
  void modalHelper.openProfileModal({ id, name, type })
}

/** For questions and messages, which take markup: whoever puts it there escapes it. */
export function nameInWords({ targetType, name = '' }: PublishTarget): string {
  const texts: Partial<Record<ResourceType, string>> = {
    [Device]: t('PUBLISHING.TARGETS.NAMED_DEVICE', 'the display “{{name}}”', { name }),
    [DeviceGroup]: t('PUBLISHING.TARGETS.NAMED_DEVICE_GROUP', 'the display group “{{name}}”', { name }),
    [Network]: t('PUBLISHING.TARGETS.NAMED_LOCATION', 'the displays of {{name}}', { name }),
    [UserGroup]: t('PUBLISHING.TARGETS.NAMED_USER_GROUP', 'the user group “{{name}}”', { name }),
    [UserLocation]: t('PUBLISHING.TARGETS.NAMED_PEOPLE', 'the people of {{name}}', { name }),
    [Audience]: t('PUBLISHING.TARGETS.NAMED_AUDIENCE', 'the audience “{{name}}”', { name }),
  }
  return texts[targetType] ?? name
}
