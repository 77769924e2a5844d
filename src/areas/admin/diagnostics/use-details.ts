import { useCurrentStateAndParams } from '@uirouter/react'
import { useEffect, useEffectEvent, useRef } from 'react'
import { routerService } from '~/platform/router/router'

/**
 * Opens the details of the row that the address names in `id`, and takes it out again once they are closed. Answers how to
 * open those of a row. `open` has no row when somebody comes with a link.
 */
export function useDetails<Row extends { id: string }>(
  open: (id: string, row: Row | undefined) => Promise<unknown>,
): (row: Row) => void {
  const { id } = useCurrentStateAndParams().params
  const chosen = useRef<Row>(undefined)
  const openId = useRef<string>(undefined)

  const follow = useEffectEvent(async (asked: string) => {
    if (asked === openId.current) return
    openId.current = asked
    await open(asked, chosen.current?.id === asked ? chosen.current : undefined)
    openId.current = undefined
    const isInAddress = routerService.getParameter('id') === asked
    if (isInAddress && !routerService.isLeaving()) void routerService.changeParameters({ id: null }, 'replace')
  })
  useEffect(() => {
    if (id) void follow(String(id))
  }, [id])

  return (row) => {
    chosen.current = row
    void routerService.changeParameters({ id: row.id }, 'replace')
  }
}
