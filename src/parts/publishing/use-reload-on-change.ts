import { type RefObject, useEffect } from 'react'
import { channelEvents } from '~/data/channels/channel-events'

/** Reads a table again, where it is, whenever a channel or a group has changed: <ItemTable ref={table} … /> */
export function useReloadOnChange(table: RefObject<{ reloadData(): Promise<void> } | null>): void {
  useEffect(
    () =>
      channelEvents.subscribe(({ state }) => {
        if (state === 'success') void table.current?.reloadData()
      }),
    [table],
  )
}
