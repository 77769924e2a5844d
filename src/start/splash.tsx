import { observer } from 'mobx-react-lite'
import { Button } from '~/kit/buttons/button'
import { kioskHost } from '~/platform/hosts/kiosk-host'
import { getReturnAddress, getSignInPage } from '~/platform/session/sign-in-address'
import { isSessionHandedOver } from '~/platform/session/sign-out'
import { t } from '~/platform/texts/texts'
import { consoleState } from '~/platform/console-state'
import * as styles from './splash.css'

/** Shown until the first screen is there, and when the organisation's server doesn't answer. */
export const Splash = observer(function Splash({ onTryAgain }: { onTryAgain(): void }) {
  if (consoleState.hasFailed && kioskHost.isEnabled()) {
    return (
      <div className={styles.failure} role="alert">
        <h2 className={styles.title}>{t('COMMON.START.TABLET_FAILED', 'This tablet has no connection')}</h2>
        <p>{t('COMMON.START.TABLET_FAILED_HINT', 'Please speak to somebody at reception.')}</p>
      </div>
    )
  }
  // Not every chat offers another sign-in by itself, and then people would wait for ever.
  if (isSessionHandedOver()) {
    return (
      <div className={styles.failure} role="alert">
        <h2 className={styles.title}>{t('ERRORS.SESSION_EXPIRED.TITLE', 'You have been signed out')}</h2>
        <p>{t('ERRORS.SESSION_EXPIRED.TEXT', 'Your session has ended. Sign in to go on.')}</p>
        <Button href={getSignInPage(getReturnAddress(), false)}>{t('ERRORS.ACTIONS.SIGN_IN', 'Sign in')}</Button>
      </div>
    )
  }
  if (consoleState.hasFailed) {
    return (
      <div className={styles.failure} role="alert">
        <h2 className={styles.title}>{t('COMMON.START.FAILED', 'Your workplace didn’t answer')}</h2>
        <p>{t('COMMON.START.FAILED_HINT', 'Check your connection. Nothing of yours is lost.')}</p>
        <Button onClick={onTryAgain}>{t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}</Button>
        {/* Only the first screen is missing. Another may be there. */}
        {consoleState.isConsoleReady && (
          <Button category="blind" href="#!/">
            {t('ERRORS.ACTIONS.HOME', 'Go to home')}
          </Button>
        )}
      </div>
    )
  }
  if (consoleState.consoleLoadingMessage) {
    return (
      <div className={styles.failure} role="status">
        <p>{consoleState.consoleLoadingMessage}</p>
      </div>
    )
  }
  return (
    <div className="splash" role="status" aria-label={t('COMMON.LABELS.LOADING', 'Loading')}>
      {/* As in the page itself. */}
      <div className="home-outline">
        <i />
        <i />
        <i />
        <i />
      </div>
    </div>
  )
})
