import { type ReactNode, type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react'
import { Spinner } from '~/kit/feedback/spinner'
import { openDialogs } from '~/platform/dialogs'
import { forgetEarlyAnswers } from '~/platform/requests/request-service'
import { isMobileDevice } from '~/platform/session/surroundings'
import { t } from '~/platform/texts/texts'
import * as styles from './pull-to-refresh.css'

interface Props {
  id: string
  /** The spinner stays until it settles. */
  onRefresh(): Promise<unknown>
  children: ReactNode
}

/** On a phone people pull the page down to load it again. */
export function PullToRefresh({ id, onRefresh, children }: Props) {
  const page = useRef<HTMLDivElement>(null)
  const [isRefreshing, setIsRefreshing] = useState(false)
  usePull(page, async () => {
    setIsRefreshing(true)
    forgetEarlyAnswers()
    await onRefresh().finally(() => setIsRefreshing(false))
  })
  return (
    <div ref={page} id={id} className={styles.page} data-refreshing={isRefreshing || undefined}>
      <div className={styles.sign} aria-hidden={!isRefreshing}>
        <Spinner a11ytext={isRefreshing ? t('COMMON.LABELS.LOADING', 'Loading') : undefined} />
      </div>
      {children}
    </div>
  )
}

/** So far the page follows, and so far people have to pull it, in pixels. */
const longestWay = 96
const neededWay = 56

function usePull(page: RefObject<HTMLElement | null>, onPulled: () => void): void {
  const refresh = useEffectEvent(onPulled)
  useEffect(() => {
    const element = page.current
    if (!element || !isMobileDevice()) return
    const listening = new AbortController()
    let start: Touch | undefined
    let way = 0

    const follow = (pixels: number) => {
      way = pixels
      element.style.setProperty('--pulled', `${pixels}px`)
      element.toggleAttribute('data-pulled', pixels > 0)
    }
    const begin = ({ touches, target }: TouchEvent) => {
      start = touches.length === 1 && mayBegin(target, element) ? touches[0] : undefined
    }
    const move = (event: TouchEvent) => {
      const touch = event.touches[0]
      if (!start || !touch) return
      const down = touch.clientY - start.clientY
      if (way === 0 && down <= Math.abs(touch.clientX - start.clientX)) {
        // Somebody scrolls, or leafs through something.
        start = undefined
        return
      }
      // Or the browser would pull the page by itself.
      if (event.cancelable) event.preventDefault()
      follow(Math.min(Math.max(down, 0) / 2, longestWay))
    }
    const letGo = () => {
      start = undefined
      follow(0)
    }
    const end = () => {
      const isFarEnough = way >= neededWay
      letGo()
      if (isFarEnough) refresh()
    }

    const { signal } = listening
    element.addEventListener('touchstart', begin, { passive: true, signal })
    element.addEventListener('touchmove', move, { passive: false, signal })
    element.addEventListener('touchend', end, { signal })
    element.addEventListener('touchcancel', letGo, { signal })
    return () => listening.abort()
  }, [page])
}

/** Only from the very top, with nothing open over the page, and not on something that is moved by itself. */
function mayBegin(target: EventTarget | null, page: HTMLElement): boolean {
  const isCovered = openDialogs.length > 0 || document.querySelector('[role=dialog][aria-modal=true]') !== null
  if (isCovered || window.scrollY > 0) return false
  for (let element = target; element instanceof Element && element !== page; element = element.parentElement) {
    if (element.scrollTop > 0 || getComputedStyle(element).touchAction === 'none') return false
  }
  return true
}
