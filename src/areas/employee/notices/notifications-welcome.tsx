import { useEffect } from 'react'
import { Button } from '~/kit/buttons/button'
import { MessagePage } from '~/kit/layout/message-page'
import { waysOn } from '~/kit/layout/message-page.css'
import { builtInIntegrationHelper } from '~/platform/hosts/built-in-integration-helper'
import { integrationHelper } from '~/platform/hosts/integration-helper'
import { configurationService } from '~/platform/requests/configuration-service'
import { routerService } from '~/platform/router/router'
import { isAllowedAddress } from '~/platform/texts/addresses'
import { t } from '~/platform/texts/texts'

/** What people see first who open the app inside a chat program. */
export default function EaNotificationsWelcome() {
  useEffect(() => integrationHelper.notifyHistoryToContainer(), [])
  const integrationName = builtInIntegrationHelper.getName(routerService.getParameter('providerType'))
  const docsUrl = configurationService.getKnowledgeCenterUrl()
  return (
    <MessagePage
      icon="images/lgcta/welcome-to-orvanti.svg"
      title={t('EMPLOYEEAPP.NOTIFICATIONS.WELCOME', 'Your news comes to {{name}}', { name: integrationName })}
      desc={t(
        'EMPLOYEEAPP.NOTIFICATIONS.WELCOME_TEXT',
        'Whatever your organization tells you arrives there as a message. Everything else is here.',
      )}
    >
      <div className={waysOn}>
        <Button size="jumbo" href={routerService.getHref('browse') ?? undefined}>
          {t('ERRORS.ACTIONS.HOME', 'Go to home')}
        </Button>
        {isAllowedAddress(docsUrl, 'frame') && (
          <Button category="blind" href={docsUrl} target="_blank" rel="noopener">
            {t('EMPLOYEEAPP.NOTIFICATIONS.HOW_IT_WORKS', 'How it works')}
          </Button>
        )}
      </div>
    </MessagePage>
  )
}
