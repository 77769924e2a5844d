import type { WidgetData } from '~/data/theme/homepage'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { openNativeBrowser } from '~/platform/browser/windows'
import { receiveMessages } from '~/platform/hosts/window-messages'
import { isRecord } from '~/platform/records'
import { linksHelper } from '~/platform/router/links-helper'
import { authorizationService } from '~/platform/session/authorization-service'
import { completeAddress, isAllowedAddress } from '~/platform/texts/addresses'

interface FramedPage {
  src?: string
  srcDoc?: string
  sandbox?: string
  /** What its messages come from. A page in a sandbox says "null". */
  origin: string
}

/** What the web frame shows; nothing when its settings name no page, or one that may not be framed. */
export function toFramedPage({ dataType, url, html }: WidgetData['WebFrame']): FramedPage | undefined {
  if (dataType === 'Html' && html) {
    // Without our origin its scripts can't reach the login.
    const sandbox = 'allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox'
    return { srcDoc: opening + html, sandbox, origin: 'null' }
  }
  const src = dataType === 'Url' && url ? completeAddress(url) : ''
  if (!isAllowedAddress(src, 'frame')) return undefined
  return { src, origin: new URL(src, window.location.href).origin }
}

/**
 * Links and forms lead out of the frame: the page behind one would have its origin, and be taken for the organisation's
 * own.
 */
const opening = `<style>body { margin: 0 }</style>
<script>
  addEventListener('click', ({ target }) => {
    const link = target.closest?.('a[href^="http" i], a[href^="/"]')
    if (link) link.target = '_blank'
  }, true)
  addEventListener('submit', ({ target }) => (target.target = '_blank'), true)
</script>`

/**
 * Opens what the page in the frame asks for: { type: 'navigate', url: 'https://ferry.example?for={user.email}' }. Once
 * the frame has moved to another site, nobody is heard. Answers how to stop.
 */
export const obeyFramedPage = (frame: HTMLIFrameElement, pageOrigin: string): (() => void) =>
  receiveMessages({
    from: (sender, origin) => sender === frame.contentWindow && origin === pageOrigin,
    read: (data) => (isRecord(data) && data.type === 'navigate' && typeof data.url === 'string' ? data.url : undefined),
    handle(wanted) {
      const url = completeAddress(fillIn(wanted))
      if (linksHelper.isEmployeeAppUrl(url)) window.location.assign(linksHelper.getLocalEmployeeAppPath(url))
      else if (isAllowedAddress(url, 'frame')) openNativeBrowser(url)
    },
  })

/** Puts the signed-in person's details in the place of "{user.email}" and the like. */
function fillIn(address: string): string {
  const user = authorizationService.getCurrentUser()
  const details: Record<string, string | undefined> = {
    'user.id': user?.id,
    'user.email': user?.email,
    'user.name': user?.name,
    'user.membership': user?.memberships.map(({ Id }) => Id).join(),
    'user.homelocation.id': user?.homeNetworkId,
    'user.homelocation.name': userPreferenceHelper.getCurrentUser()?.homeNetworkName,
  }
  return address.replace(/{([^{}]+)}/g, (_, name: string) => {
    const isKnown = Object.hasOwn(details, name.toLowerCase())
    return encodeURIComponent(isKnown ? (details[name.toLowerCase()] ?? '') : `${name}-not found`)
  })
}
