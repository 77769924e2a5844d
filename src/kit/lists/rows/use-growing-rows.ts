import { useEffect, useState } from 'react'
import { loadOnce } from '~/platform/load-once'
import { type Layout, type RowsOptions, useLayout } from './laid-rows'
import { createPlainRows } from './plain-rows'

const rowsInSight = loadOnce(() => import('./rows-in-sight'))

/**
 * The beginning of a list is drawn as it is. What knows which rows are in sight comes when there are more of them, on the
 * page or still to read, or when somebody scrolls.
 */
export function useGrowingRows(options: RowsOptions, hasMore: boolean): { rows: Layout; margin: number } {
  const [plain] = useState(createPlainRows)
  const [inSight, setInSight] = useState(() => rowsInSight.result?.createRowsInSight())
  const laid = useLayout(inSight ?? plain, options)

  const isWhole = !hasMore && laid.rows.getVirtualItems().length === options.count
  useEffect(() => {
    if (inSight) return undefined
    let timer: ReturnType<typeof setTimeout> | undefined
    const load = () =>
      rowsInSight.load().then(
        ({ createRowsInSight }) => setInSight(createRowsInSight(plain.layout.measurementsCache)),
        () => (timer = setTimeout(load, 5000)),
      )
    if (isWhole) window.addEventListener('scroll', load, { capture: true, once: true })
    else void load()
    return () => {
      clearTimeout(timer)
      window.removeEventListener('scroll', load, { capture: true })
    }
  }, [plain, inSight, isWhole])
  return laid
}
