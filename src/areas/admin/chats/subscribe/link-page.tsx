import { useEffect, useEffectEvent, useState } from 'react'
import { collabProviderService } from '~/data/chats/collab-provider-service'
import { Button } from '~/kit/buttons/button'
import { MessagePage } from '~/kit/layout/message-page'
import { onComingBack } from '~/platform/browser/coming-back'
import { isConflict } from '~/platform/requests/request-service'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { backHistory, goBack, routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { connectSlack } from '../home/slack-setup'
import { LinkProblem } from '../link-problem'
import { invalidProvider } from './problems'

/** Links a chat tool's organisation, so that its chats can follow channels. */
export default function ClbLink() {
  const type = routerService.getParameter('type')
  const organizationId = routerService.getParameter('organizationid')
  const name = routerService.getParameter('organizationname')
  const tool = collabProviderService.getSupportedProvider(type)
  const [isLinking, setIsLinking] = useState(false)

  // Slack's page may have been open beside this one.
  const lookAgain = useEffectEvent(async () => {
    const account = await collabProviderService.getOrganizationProvider(organizationId, type).catch(() => null)
    if (account) returnToChat()
  })
  useEffect(() => onComingBack(() => void lookAgain()), [])

  const link = async () => {
    setIsLinking(true)
    try {
      if (type === 'slack') await connectSlack()
      else {
        await addAccount({ type, organizationId, name })
        returnToChat()
      }
    } catch (failure) {
      tellFailure(failure)
    }
    setIsLinking(false)
  }
  if (!tool || !organizationId) return <LinkProblem message={invalidProvider(type)} />
  return (
    <MessagePage
      icon="images/collab/ctas/no-providers.svg"
      title={t('COLLAB.LINK.TITLE', 'Link {{organisation}} first', { organisation: name || tool.name })}
      desc={
        type === 'slack'
          ? t(
              'COLLAB.LINK.SLACK',
              'Its chats can then follow your channels. Slack asks you to agree. After that, follow the bot’s link in the chat once more.',
            )
          : t('COLLAB.LINK.TEXT', 'Its chats in {{tool}} can then follow your channels.', { tool: tool.name })
      }
    >
      <Button size="jumbo" loading={isLinking} onClick={() => void link()}>
        {type === 'slack' ? t('COLLAB.SLACK.CONNECT', 'Connect Slack') : t('COLLAB.LINK.LINK', 'Link it')}
      </Button>
    </MessagePage>
  )
}

/** Somebody else may just have done it. */
const addAccount = (account: Parameters<typeof collabProviderService.addProvider>[0]): Promise<unknown> =>
  collabProviderService.addProvider(account).catch((failure: unknown) => {
    if (!isConflict(failure)) throw failure
  })

/** The page before still knows where the chat's posts go, and what its bot has written. */
function returnToChat(): void {
  if (backHistory.getPrevious()?.state === 'clb.subscribe') return void goBack()
  const read = routerService.getParameter
  const params = {
    type: read('type'),
    organizationid: read('organizationid'),
    organizationname: read('organizationname'),
    name: read('name'),
    targetid: read('targetid'),
  }
  void routerService.goTo({ state: 'clb.subscribe', params }, { location: 'replace' })
}
