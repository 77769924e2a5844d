import { type RefObject, useEffect, useRef } from 'react'
import type { TableApi } from '~/kit/lists/table/table-options'
import { tellOfSpace } from '~/parts/feeds/space-changes'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { t } from '~/platform/texts/texts'
import type { MemberRow } from './member-table'

type Table = RefObject<TableApi<MemberRow> | null>

/** Reads the members again when their topic or community is another one: it says who has which role, and who is invited. */
export function useReloadWith(space: object, table: Table): void {
  const shown = useRef(space)
  useEffect(() => {
    if (shown.current !== space) void table.current?.reloadData()
    shown.current = space
  }, [space, table])
}

/** Takes somebody out of the list at once. Who couldn't be removed comes back. */
export async function removeMember(
  spaceId: string,
  { id, name }: MemberRow,
  table: Table,
  send: () => PromiseLike<unknown>,
): Promise<void> {
  table.current?.removeItem(id)
  try {
    await send()
    tellOfSpace(spaceId)
  } catch (failure) {
    tellFailure(
      failure,
      t('EMPLOYEEAPP.COMMUNITY.ERRORS.MEMBER_REMOVE_ERROR', '{{name}} still belongs to it. Please try again.', {
        name,
      }),
    )
    void table.current?.reloadData()
  }
}
