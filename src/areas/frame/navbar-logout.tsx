import { useEffect } from 'react'
import { Spinner } from '~/kit/feedback/spinner'
import { getDestination } from '~/platform/router/page-address'
import { routerService } from '~/platform/router/router'
import { logOut } from '~/platform/session/sign-out'
import { t } from '~/platform/texts/texts'
import { MessagePage } from '~/kit/layout/message-page'

/** The menu's way out. When the server can't be reached, people stay signed in and go back. */
export default function NavbarLogout() {
  useEffect(() => {
    void logOut().then(() => {
      if (getDestination()) return
      if (routerService.getLastUrl(true)) window.history.back()
      else void routerService.navigate('console')
    })
  }, [])
  return (
    <MessagePage title={t('SESSION.SIGNING_OUT', 'Signing you out')}>
      <Spinner size="large" />
    </MessagePage>
  )
}
