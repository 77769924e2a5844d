import { UIView } from '@uirouter/react'
import { useLayoutEffect, useSyncExternalStore } from 'react'
import { Button } from '~/kit/buttons/button'
import { ErrorBoundary, type FailureProps } from '~/kit/overlays/error-boundary'
import { useTranslations } from '~/kit/translations'
import { consoleState } from '~/platform/console-state'
import { change } from '~/platform/records'
import { router } from '~/platform/router/router'
import { MessagePage } from './message-page'
import * as styles from './message-page.css'

/** The place of the screens in a frame. One that breaks says so there, and leaves the frame to lead on. */
export function ScreenView() {
  const step = useSyncExternalStore(followSteps, countSteps)
  return (
    <ErrorBoundary Fallback={ScreenFailure} subject={step}>
      <UIView />
    </ErrorBoundary>
  )
}

const followSteps = (onChange: () => void) => {
  const stop = router.transitionService.onSuccess({}, onChange)
  return () => void stop()
}
const countSteps = () => router.globals.successfulTransitions.peekTail()?.$id

function ScreenFailure({ onTryAgain, isOffline }: FailureProps) {
  const { translate } = useTranslations()
  useLayoutEffect(() => change(consoleState, { isScreenDrawn: true }), [])
  return (
    <MessagePage
      title={translate('This page can’t be shown')}
      desc={
        isOffline
          ? translate('This didn’t open. Check your connection, then try again.')
          : translate('Something in it broke. Everything else works as before.')
      }
      icon="images/lgcta/guy-falling-into-a-box.svg"
    >
      <div className={styles.waysOn}>
        <Button size="jumbo" href="#!/">
          {translate('Go to home')}
        </Button>
        <Button category="blind" onClick={onTryAgain}>
          {translate('Try again')}
        </Button>
      </div>
    </MessagePage>
  )
}
