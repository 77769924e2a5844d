import { observer } from 'mobx-react-lite'
import { Suspense } from 'react'
import { Button } from '~/kit/buttons/button'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { usePageLength } from '~/kit/layout/page-mark'
import { useSize } from '~/kit/layout/use-size'
import { useTranslations } from '~/kit/translations'
import { type OpenPane, openPanes } from '~/platform/panes'
import { ErrorBoundary } from './error-boundary'
import * as styles from './pane-host.css'
import { useRegisteredComponent } from './use-registered-component'

/** Draws the panes that `notificationPaneService` has opened, above each other in the corner. */
export default observer(function PaneHost() {
  const { translate } = useTranslations()
  const corner = useSize()
  // Pages can be scrolled above them.
  usePageLength('--panes-height', openPanes.length > 0 ? corner.size.height : 0)
  const landmark = openPanes.length > 0 ? { role: 'region', 'aria-label': translate('Under way') } : {}
  return (
    // An open dialog makes everything else dead; panes go on.
    <div {...landmark} ref={corner.ref} className={styles.corner} data-react-aria-top-layer>
      {openPanes.map((pane) => (
        <Pane key={pane.id} pane={pane} />
      ))}
    </div>
  )
})

function Pane({ pane }: { pane: OpenPane }) {
  const { Component, hasFailed = false, tryAgain } = useRegisteredComponent(pane.load)
  return (
    <section className={styles.pane}>
      <ErrorBoundary Fallback={PaneFailure}>
        {hasFailed && <PaneFailure onTryAgain={tryAgain} />}
        <Suspense fallback={loading}>{Component && <Component {...pane.props} />}</Suspense>
        {!Component && !hasFailed && loading}
      </ErrorBoundary>
    </section>
  )
}

const loading = <SkeletonText className={styles.loading} />

function PaneFailure({ onTryAgain }: { onTryAgain(): void }) {
  const { translate } = useTranslations()
  return (
    <div className={styles.failure}>
      <p>{translate('This didn’t open')}</p>
      <Button category="blind" size="small" onClick={onTryAgain}>
        {translate('Try again')}
      </Button>
    </div>
  )
}
