import { configurationService } from '~/platform/requests/configuration-service'
import { linksHelper } from '~/platform/router/links-helper'
import { isOnlyScreen } from '~/platform/router/page-address'
import { isMailAddress } from '~/platform/texts/addresses-in-text'

/**
 * Where a link of a text leads, to spread on an <a>. Nothing for an address that may not be opened, and for a page of
 * the app that isn't there: then its words are only words.
 */
export function getTextLinkTarget(url: string | undefined, openInNewTab = false) {
  const address = url?.trim()
  // What the page's address has behind "#" belongs to the router.
  if (!address || /^#(?!!)/.test(address)) return undefined
  const target = linksHelper.getLinkTarget(isMailAddress(address) ? `mailto:${address}` : address)
  if (!target?.target || openInNewTab || mayReadLogin(target.href)) return target
  return { href: target.href, rel: target.rel }
}

/** What opens in this tab shares it with the client, if it lies at the same site. */
const mayReadLogin = (href: string): boolean => configurationService.isOurs(href) && !isOnlyScreen(href)
