import { type RefObject, useEffect, useEffectEvent } from 'react'
import { type PostEvent, postUIService } from '~/data/posts/post-ui-service'
import type { TableApi } from '~/kit/lists/table/table-options'
import type { TableRecord } from '~/kit/lists/table/table-record'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'

const { PostDelete, PostUpdate } = ConsoleEventEnums.Posts

/** Keeps a list of posts in step with what people do with them, also with what they couldn't do: those may be gone. */
export function useFollowedPosts<Row extends TableRecord>(
  table: RefObject<TableApi<Row> | null>,
  /** A post as it is now. Nothing when it no longer belongs into the list. */
  readRow: (id: string) => PromiseLike<Row | undefined>,
): void {
  const follow = useEffectEvent(async ({ type, state, items }: PostEvent) => {
    if (state !== 'success' && state !== 'error') return
    if (state === 'success' && type === PostDelete) {
      items.forEach(({ id }) => table.current?.removeItem(id))
      return
    }
    const [first, ...others] = items
    const isListed = table.current?.getItems().some(({ id }) => id === first?.id)
    if (state === 'success' && type === PostUpdate && first && isListed && others.length === 0) {
      // In a new reading of the list it would stand first, far from where people look.
      const row = await Promise.resolve(readRow(first.id)).catch(() => undefined)
      if (row) return table.current?.putItem(row)
    }
    void table.current?.reloadData()
  })
  useEffect(() => postUIService.subscribe((event) => void follow(event)), [])
}
