import { useEffect, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Spinner } from '~/kit/feedback/spinner'
import { MessagePage } from '~/kit/layout/message-page'
import { getDestination } from '~/platform/router/page-address'
import { routerService } from '~/platform/router/router'
import { getReturnAddress, getSignInPage } from '~/platform/session/sign-in-address'
import { logOut } from '~/platform/session/sign-out'
import { t } from '~/platform/texts/texts'

/** Milliseconds after which the sign-in page should have taken this one's place. */
const longestFarewell = 5000

/** The menu's way out. When the server can't be reached, people stay signed in and go back. */
export default function NavbarLogout() {
  const [hasStayed, setHasStayed] = useState(false)
  useEffect(() => {
    let farewell: ReturnType<typeof setTimeout> | undefined
    void logOut().then(() => {
      // Whoever presses "back" now stops the browser on its way.
      if (getDestination()) farewell = setTimeout(setHasStayed, longestFarewell, true)
      else if (routerService.getLastUrl(true)) window.history.back()
      else void routerService.navigate('console')
    })
    return () => clearTimeout(farewell)
  }, [])

  if (hasStayed) {
    return (
      <MessagePage title={t('ERRORS.SESSION_EXPIRED.TITLE', 'You have been signed out')} icon="images/lgcta/logout.svg">
        <Button size="jumbo" fullWidth href={getSignInPage(getReturnAddress(), false)}>
          {t('ERRORS.ACTIONS.SIGN_IN', 'Sign in')}
        </Button>
      </MessagePage>
    )
  }
  return (
    <MessagePage title={t('SESSION.SIGNING_OUT', 'Signing you out')}>
      <Spinner size="large" />
    </MessagePage>
  )
}
