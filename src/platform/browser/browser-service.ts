type Subscriber = (width: number, height: number) => void

const subscribers = new Set<Subscriber>()
let known = { width: 0, height: 0 }
let waiting: ReturnType<typeof setTimeout> | undefined

/** Tells how large the window has become, at most ten times a second. In components, `useMediaQuery` is simpler. */
export const browserService = {
  /** Who subscribes again hears it once, and last. */
  subscribeToWindowResize(callback: Subscriber | undefined): void {
    if (!callback) return
    if (subscribers.size === 0) {
      known = measure()
      window.addEventListener('resize', waitForMore)
    }
    subscribers.delete(callback)
    subscribers.add(callback)
  },

  unsubscribeToWindowResize(callback: Subscriber | undefined): void {
    if (!callback || !subscribers.delete(callback) || subscribers.size > 0) return
    window.removeEventListener('resize', waitForMore)
  },
}

const measure = () => ({ width: window.innerWidth, height: window.innerHeight })

function waitForMore(): void {
  waiting ??= setTimeout(tell, 100)
}

function tell(): void {
  waiting = undefined
  const { width, height } = measure()
  if (width === known.width && height === known.height) return
  known = { width, height }
  ;[...subscribers].forEach((callback) => callback(width, height))
}
