import { workplaceServiceEvents } from '~/data/workplace-services/ancillary-api-service'
import { isDeepEqual } from '~/platform/equality'
import type { ListPage } from '~/platform/requests/list-page'
import { deleteOnce, saveOnce } from '~/platform/requests/lost-answers'
import type { Task } from '~/platform/requests/task'

interface Named {
  id: string
  name: string
}

/** What the server does with records of one kind. */
export interface Operations<Made extends Named> {
  create(fields: Omit<Made, 'id'>): Task<Made>
  /** All among which a new one stands. */
  list(): PromiseLike<ListPage<Made>>
  edit(made: Made): PromiseLike<Made>
}

/**
 * Makes something once, also when its answer gets lost and people try again. The server doesn't say when something was made:
 * so it is what has the name that was sent, and wasn't there before.
 */
export function makeOnce<Made extends Named>({
  create,
  list,
  edit,
}: Operations<Made>): (fields: Omit<Made, 'id'>) => Promise<Made> {
  type Fields = Omit<Made, 'id'>
  let idsBefore: ReadonlySet<string> | undefined
  let sent: Fields | undefined
  const save = saveOnce(
    (fields: Fields) => {
      sent = fields
      return create(fields)
    },
    async (fields) => {
      const { items } = await list()
      const made = items.find(({ id, name }) => name === sent?.name && !idsBefore?.has(id))
      if (!made) return undefined
      // Nobody has heard of it yet.
      workplaceServiceEvents.fireEvent()
      return isDeepEqual(sent, fields) ? made : edit({ ...made, ...fields })
    },
  )
  return async (fields) => {
    idsBefore ??= new Set((await list()).items.map(({ id }) => id))
    return save(fields)
  }
}

/** The server keeps each record as a whole: what others have changed since it was read goes along. */
export async function editNewest<Made extends Named>(
  { list, edit }: Operations<Made>,
  record: Made,
  change: (current: Made) => Partial<Made>,
): Promise<Made> {
  const current = (await list()).items.find(({ id }) => id === record.id) ?? record
  return edit({ ...current, ...change(current) })
}

/** Deletes something, and finds out whether it is gone when no answer comes. */
export const removeOnce = (deletion: Task<unknown>, read: () => PromiseLike<ListPage<unknown>>): Task<true> =>
  deleteOnce(deletion, async () => {
    const isThere = (await read()).items.length > 0
    if (!isThere) workplaceServiceEvents.fireEvent()
    return isThere
  })
