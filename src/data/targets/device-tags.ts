import type { Task } from '~/platform/requests/task'
import type { TargetTag } from './target'
import { findDeviceTargets } from './target-directory'
import { targetTag } from './target-tag'

export interface DeviceTagsOptions {
  /** "device" or "devicegroup"; anything else stands for both. Without it, locations are offered too. */
  searchType?: string
  /** "multiple" when missing: only devices to which people publish. Null for all. */
  publishingMode?: string | null
  /** In place of the current location. */
  locationId?: string
}

/** Displays, their groups and locations whose names fit. */
export const findDeviceTags = (
  keywords: string,
  { searchType, publishingMode = 'multiple', locationId }: DeviceTagsOptions = {},
): Task<TargetTag[]> =>
  findDeviceTargets(
    { keywords, maxResults: 10, sortBy: 'name' },
    { type: typeOf(searchType), includeSubnetworks: true, publishMode: publishingMode, locationId },
  ).map(({ items }) =>
    items.map(({ id, name, resourceType, device, deviceGroup, network }) =>
      targetTag({ id, name, type: resourceType, source: device ?? deviceGroup ?? network }),
    ),
  )

const typeOf = (searchType: string | undefined) =>
  searchType === undefined || ['device', 'devicegroup'].includes(searchType) ? searchType : 'device,devicegroup'
