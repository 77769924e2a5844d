import { useCurrentStateAndParams } from '@uirouter/react'
import { useEffect } from 'react'
import { ScreenView } from '~/kit/layout/screen-view'
import { modalService } from '~/platform/dialogs'
import { routerService } from '~/platform/router/router'

/** Everything about displays: their list, each of them, and how new ones come. */
export default function DevicesPage() {
  const { openRegisterModal, code } = useCurrentStateAndParams().params
  const isAsked = String(openRegisterModal) === 'true'
  useEffect(() => {
    if (!isAsked) return undefined
    const timer = setTimeout(() => {
      // Otherwise every display's address would have them too, and going back would open the dialog again.
      void routerService.changeParameters({ openRegisterModal: null, code: null }, 'replace')
      void modalService.ask({ component: 'dvcRegisterDeviceModal', resolve: { code: code ?? undefined } })
    })
    return () => clearTimeout(timer)
  }, [isAsked, code])
  return <ScreenView />
}
