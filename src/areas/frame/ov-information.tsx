import { useCurrentStateAndParams } from '@uirouter/react'
import { useEffect } from 'react'
import { MessagePage, type Message } from '~/kit/layout/message-page'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { loadPage } from '~/platform/router/page-address'
import { t } from '~/platform/texts/texts'
import { errorMessageHelper } from './error-message-helper'
import { ErrorNotice } from './ov-error'
import { mayLeaveFor } from './ways-out'

/** Ends a visit that began in an outside program: people may close the window, or are sent on. */
export default function OvInformation({ model }: { model?: Message }) {
  const { code, data, redirectUrl } = useCurrentStateAndParams().params
  const name = data ?? t('COMMON.INTEGRATIONS.OTHER', 'External Integration')

  useEffect(() => {
    if (!mayLeaveFor(redirectUrl)) return undefined
    const leaving = setTimeout(() => loadPage(redirectUrl, 'replace'))
    return () => clearTimeout(leaving)
  }, [redirectUrl])

  const information = getInformation(code, name) ?? model
  if (information) return <MessagePage {...information} />
  return mayLeaveFor(redirectUrl) ? null : <ErrorNotice message={getMissing()} />
}

const getMissing = () => errorMessageHelper.getErrorMessage(RAZEnums.ErrorType.NotFound) ?? {}

function getInformation(code: string, name: string): Message | undefined {
  if (code === RAZEnums.InfoType.BuiltInIntegrationSetupSuccess) {
    return {
      title: t('INFORMATION.SETUP_SUCCESS.TITLE', 'Orvanti Setup is Complete'),
      desc: t(
        'INFORMATION.SETUP_SUCCESS.TEXT',
        'Congratulations! You have successfully connected your {{name}} Account to Orvanti and can safely close this window. Visit our Knowledge Center to learn more about how to use Orvanti digital signage features.',
        { name },
      ),
      icon: 'images/lgcta/welcome-to-orvanti.svg',
    }
  }
  if (code === RAZEnums.InfoType.BuiltInIntegrationLoggedOut) {
    return {
      title: t('INFORMATION.LOGGED_OUT.TITLE', 'You have Logged Out'),
      desc: t(
        'INFORMATION.LOGGED_OUT.TEXT',
        'You successfully logged out of Orvanti and can safely close this window. To manage your digital signage, you can launch Orvanti again from your {{name}} account.',
        { name },
      ),
      icon: 'images/lgcta/logout.svg',
    }
  }
  return undefined
}
