import { deviceService } from './device-service'

/** The tags that displays have already, for fields in which people type some. */
export const findDisplayTags = (text: string) =>
  deviceService
    .getDevicesTags()
    .map(({ items }) =>
      items.filter((tag) => tag.toLowerCase().includes(text.trim().toLowerCase())).map((value) => ({ value })),
    )
