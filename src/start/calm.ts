import { consoleState } from '~/platform/console-state'
import { change } from '~/platform/records'
import { router } from '~/platform/router/router'

/** Milliseconds without anything new, such as data or a picture. */
const silence = 1000
const longestWait = 10_000

/** Finds out when the first screen is complete. Screens needn't say so: from then on nothing arrives for a while. */
export function waitForCalm(): void {
  const stop = router.transitionService.onSuccess({}, () => {
    stop()
    let timer = setTimeout(end, silence)
    const limit = setTimeout(end, longestWait)
    const arrivals = new PerformanceObserver(() => {
      clearTimeout(timer)
      timer = setTimeout(end, silence)
    })
    arrivals.observe({ type: 'resource' })

    function end(): void {
      arrivals.disconnect()
      clearTimeout(timer)
      clearTimeout(limit)
      change(consoleState, { isCalm: true })
    }
  })
}
