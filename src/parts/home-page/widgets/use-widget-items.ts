import { useEffect, useEffectEvent, useState } from 'react'
import { latest } from '~/platform/requests/task'
import { useFirstLoad } from '../use-first-load'
import type { HomeWidgetProps } from '../widget-contract'

/** Reads the few items of a widget that shows them all. It keeps to the `load` that it gets first. */
export function useWidgetItems<Item>(
  load: () => PromiseLike<readonly Item[]>,
  properties: Pick<HomeWidgetProps, 'widget' | 'onLoad' | 'onHide'>,
) {
  const { isLoading, finish } = useFirstLoad(properties)
  const [read] = useState(() => latest(load))
  const [items, setItems] = useState<readonly Item[]>()
  const [hasFailed, setHasFailed] = useState(false)

  const start = () => {
    const reading = read()
    reading.then(
      (newItems) => {
        setItems(newItems)
        finish(newItems.length)
      },
      () => {
        setHasFailed(true)
        finish()
      },
    )
    return reading
  }
  const startFirst = useEffectEvent(start)
  useEffect(() => startFirst().cancel, [])

  const reload = () => {
    setHasFailed(false)
    start()
  }
  return { items, isLoading, hasFailed, reload }
}
