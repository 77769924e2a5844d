import { useState } from 'react'
import { hideWidget, type HomeWidgetProps } from './widget-contract'

/**
 * Tells the page when a widget has loaded for the first time:
 *
 *     const { isLoading, finish, fail } = useFirstLoad(properties)
 *     const load = () => readPosts().then((posts) => finish(posts.length), fail)
 *
 * `finish(0)` takes the widget away, since there is nothing to show, also when a later load says so. `fail` hands the
 * failure on.
 */
export function useFirstLoad({ widget, onLoad, onHide }: Pick<HomeWidgetProps, 'widget' | 'onLoad' | 'onHide'>) {
  const [isLoading, setIsLoading] = useState(true)
  const finish = (count?: number): void => {
    if (isLoading) {
      setIsLoading(false)
      onLoad()
    }
    if (count === 0) hideWidget({ widget, onHide })
  }
  const fail = (reason: unknown): never => {
    finish()
    throw reason
  }
  return { isLoading, finish, fail }
}
