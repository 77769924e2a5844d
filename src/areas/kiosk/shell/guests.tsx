import { useEffect, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { ScreenView } from '~/kit/layout/screen-view'
import { kioskHelper } from '~/platform/hosts/kiosk-helper'
import { loginToGuestPage, logoutGuestPage } from '~/platform/session/guest-pages'
import { isLoggedIn } from '~/platform/session/login-details'
import { isInIframe } from '~/platform/session/surroundings'
import { t } from '~/platform/texts/texts'
import * as styles from './guests.css'

/** What stands around all pages for people without a login. */
export default function Guests() {
  const [background, setBackground] = useState<string>()
  useEffect(() => {
    document.body.classList.add('ex-app')
    kioskHelper.subscribeToBackgroundColor(setBackground)
    return () => {
      document.body.classList.remove('ex-app')
      kioskHelper.unsubscribeBackgroundColor(setBackground)
    }
  }, [])
  return (
    <div className={styles.page} style={{ background, '--ground': background || undefined }}>
      {/* Whoever stands at a tablet has nowhere else to go. */}
      {!isInIframe() && <WaysOut />}
      <ScreenView />
    </div>
  )
}

const WaysOut = () => (
  <nav className={styles.waysOut} aria-label={t('GUESTS.WAYS_OUT', 'For employees')}>
    <Button category="iconNeutral" size="small" onClick={logoutGuestPage}>
      {t('GUESTS.HOME', 'Home')}
    </Button>
    {!isLoggedIn() && (
      <Button category="iconNeutral" size="small" onClick={loginToGuestPage}>
        {t('GUESTS.LOGIN', 'Log in')}
      </Button>
    )}
  </nav>
)
