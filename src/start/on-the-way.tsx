import { useEffect, useState } from 'react'
import { router, routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import * as styles from './on-the-way.css'

/** Says that the next screen is coming. On a slow line its code takes seconds, in which the tap seemed to do nothing. */
export function OnTheWay({ isDialogComing }: { isDialogComing: boolean }) {
  const [isScreenComing, setScreenComing] = useState(false)
  useEffect(() => {
    // One that was overtaken ends while the next is already on its way.
    const look = () => setScreenComing(routerService.isLeaving())
    const stop = router.transitionService.onStart({}, ({ promise }) => {
      look()
      promise.then(look, look)
    })
    // A redirect that ends where people are already starts nothing: it only fails.
    const stopFailed = router.transitionService.onError({}, look)
    return () => {
      stop()
      stopFailed()
    }
  }, [])

  if (!isScreenComing && !isDialogComing) return null
  return <div role="status" aria-label={t('COMMON.LABELS.LOADING', 'Loading')} className={styles.line} />
}
