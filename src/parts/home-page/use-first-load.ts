import { useState } from 'react'
import { hideWidget, type HomeWidgetProps } from './widget-contract'

/**
 * Tells the page when a widget has loaded for the first time:
 *
 *     const { isLoading, finish } = useFirstLoad(properties)
 *     const { result: posts } = useLoaded(readPosts, (posts) => finish(posts?.length !== 0))
 *
 * `finish(false)` takes the widget away, since there is nothing to show, also when a later load says so.
 */
export function useFirstLoad({ widget, onLoad, onHide }: Pick<HomeWidgetProps, 'widget' | 'onLoad' | 'onHide'>) {
  const [isLoading, setIsLoading] = useState(true)
  const finish = (hasContent = true): void => {
    if (isLoading) {
      setIsLoading(false)
      onLoad()
    }
    if (!hasContent) hideWidget({ widget, onHide })
  }
  return { isLoading, finish }
}
