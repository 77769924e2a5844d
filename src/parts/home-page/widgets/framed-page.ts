import type { WidgetData } from '~/data/theme/homepage'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { isFromWrittenPage, letSpeak } from '~/parts/texts/written-page'
import { openNativeBrowser } from '~/platform/browser/windows'
import { receiveMessages } from '~/platform/hosts/window-messages'
import { isRecord } from '~/platform/records'
import { configurationService } from '~/platform/requests/configuration-service'
import { linksHelper } from '~/platform/router/links-helper'
import { authorizationService } from '~/platform/session/authorization-service'
import { completeAddress, isAllowedAddress } from '~/platform/texts/addresses'

interface FramedPage {
  url?: string
  html?: string
  /** What its messages come from: "null" from a page without an origin, as any other may take its place. */
  origin: string
}

/** What the web frame shows; nothing when its settings name no page, or one that may not be framed. */
export function toFramedPage({ dataType, url, html }: WidgetData['WebFrame']): FramedPage | undefined {
  if (dataType === 'Html' && html) return { html: letSpeak(html), origin: 'null' }
  const address = dataType === 'Url' && url ? completeAddress(url) : ''
  if (!isAllowedAddress(address, 'frame')) return undefined
  return { url: address, origin: configurationService.isOurs(address) ? 'null' : new URL(address).origin }
}

/**
 * Opens what the page in the frame asks for: { type: 'navigate', url: 'https://ferry.example?for={user.email}' }. When
 * nobody knows who speaks, as once the frame has moved to another site, it opens only other pages of the app, which tells
 * nobody anything. Answers how to stop.
 */
export const obeyFramedPage = (frame: HTMLIFrameElement, pageOrigin: string): (() => void) =>
  receiveMessages({
    from: (sender) => sender === frame.contentWindow,
    read(data) {
      if (!isRecord(data) || data.type !== 'navigate' || typeof data.url !== 'string') return undefined
      return { wanted: data.url, isSigned: isFromWrittenPage(data) }
    },
    handle({ wanted, isSigned }, _, origin) {
      const isKnown = origin === pageOrigin && (origin !== 'null' || isSigned)
      const url = completeAddress(isKnown ? fillIn(wanted) : wanted)
      if (linksHelper.isEmployeeAppUrl(url)) window.location.assign(linksHelper.getLocalEmployeeAppPath(url))
      else if (isKnown && isAllowedAddress(url, 'frame')) openNativeBrowser(url)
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
