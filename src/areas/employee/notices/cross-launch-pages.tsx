import { useEffect, useRef } from 'react'
import { browseCrosslaunchService } from '~/data/links/cross-launch'
import { Spinner } from '~/kit/feedback/spinner'
import { MessagePage } from '~/kit/layout/message-page'
import { CrosslaunchEnums } from '~/platform/enums/crosslaunch-enums'
import { integrationHelper } from '~/platform/hosts/integration-helper'
import { router, routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'

/** Where links to feeds and posts arrive. */
export function BrowseCrosslaunch() {
  const command = routerService.getParameter('command')
  const isFeed = command === CrosslaunchEnums.Command.OpenFeed
  return <Opening command={command} id={routerService.getParameter(isFeed ? 'feedid' : 'postid')} />
}

/** Where links to notices arrive. */
export const BrowseBroadcastCrosslaunch = () => (
  <Opening
    command={routerService.getParameter('command') || CrosslaunchEnums.Command.OpenBroadcast}
    id={routerService.getParameter('broadcastid')}
  />
)

/** What the link is about takes its place, so that "back" doesn't run it again. */
function Opening({ command, id }: { command: string; id: string }) {
  const hasBegun = useRef(false)
  useEffect(() => {
    if (!hasBegun.current) void open(command, id)
    hasBegun.current = true
  }, [command, id])
  return (
    <MessagePage title={t('EMPLOYEEAPP.RESERVATIONS.LABELS.OPENING_LINK', 'Opening your link')}>
      <Spinner />
    </MessagePage>
  )
}

async function open(command: string, id: string): Promise<void> {
  const landing = router.globals.current
  await browseCrosslaunchService.openFromOutside(command, id, { location: 'replace' })
  // The next screen didn't load, which the router has said.
  if (router.globals.current === landing) await routerService.goTo({ state: 'browse' }, { location: 'replace' })
  integrationHelper.notifyHistoryToContainer()
}
