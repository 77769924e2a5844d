import { type KeyboardEvent, useEffect, useId, useRef, useState } from 'react'
import { addLayer } from '~/platform/layers'
import * as styles from './full-screen.css'

/**
 * Shows a part of the page over the whole screen, as the browser does it; where that is refused, as on phones, over the
 * whole page. Escape and "back" lead out of it. It hides dialogs and toasts, so leave it before one opens.
 *
 *     const { place, isFullScreen, enter, leave } = useFullScreen()
 *     <div {...place}>…</div>
 */
export function useFullScreen() {
  const ref = useRef<HTMLDivElement>(null)
  const [cover, setCover] = useState<'screen' | 'page'>()
  const layerId = useId()
  const isFullScreen = cover !== undefined
  const leave = () => setCover(undefined)

  useEffect(
    () => (isFullScreen ? addLayer(layerId, () => setCover(undefined), true) : undefined),
    [isFullScreen, layerId],
  )
  useEffect(() => {
    const element = ref.current
    if (!cover || !element) return undefined
    if (cover === 'page') return coverPage(element)
    // The browser has its own ways out.
    const follow = () => {
      if (!document.fullscreenElement) setCover(undefined)
    }
    document.addEventListener('fullscreenchange', follow)
    return () => {
      document.removeEventListener('fullscreenchange', follow)
      if (document.fullscreenElement === element) document.exitFullscreen().catch(() => {})
    }
  }, [cover])

  return {
    place: {
      ref,
      className: cover === 'page' ? styles.covering : '',
      onKeyDown: (event: KeyboardEvent) => {
        if (event.key !== 'Escape' || !isFullScreen) return
        event.stopPropagation()
        leave()
      },
    },
    isFullScreen,
    /** Call it while a tap or a key is handled: browsers refuse otherwise. */
    enter(): void {
      const asked = ref.current?.requestFullscreen?.() ?? Promise.reject(new Error('This browser has no full screen.'))
      asked.then(
        () => setCover('screen'),
        () => setCover('page'),
      )
    },
    leave,
  }
}

/** Lifts it out of whatever cuts it off, without loading anew what it holds. Older browsers only lay it on top. */
function coverPage(element: HTMLElement): () => void {
  if (!('showPopover' in element)) return () => {}
  element.popover = 'manual'
  element.showPopover()
  return () => {
    if (element.isConnected) element.hidePopover()
    element.popover = null
  }
}
