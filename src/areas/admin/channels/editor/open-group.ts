import { createContext, use } from 'react'
import type { ChannelGroup } from '~/data/channels/channel'
import { onChannelChange } from '~/data/channels/channel-events'
import { channelGroupService } from '~/data/channels/channel-group-service'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { createOpenRecord, type OpenRecord } from '~/parts/editing/open-record'

export const createOpenGroup = (id: string): OpenRecord<ChannelGroup> =>
  createOpenRecord(
    () => channelGroupService.getChannelGroup(id),
    (onChange) => onChannelChange(ConsoleEventEnums.Channels.ChannelGroupUpdate, id, onChange),
  )

export const OpenGroupContext = createContext<ChannelGroup | undefined>(undefined)

/** The channel group whose editor is open, as it is now. For its tabs, which come once it has been read. */
export function useOpenGroup(): ChannelGroup {
  const group = use(OpenGroupContext)
  if (!group) throw new Error('This belongs to the editor of a channel group.')
  return group
}
