import type { MobileApp } from './mobile-app'
import { attempt, native } from './native'

export const links = {
  openInAppBrowser(url, target) {
    // What the app's own page opens elsewhere goes to the phone's browser.
    if (target === '_system') window.open(url, '_system')
    else attempt(native.CapgoInAppBrowser.open({ url }))
  },
} satisfies Partial<MobileApp>

/** A link to another place would take the whole app there. It opens in a browser over the app instead. */
export function onClickEvent(event: MouseEvent): void {
  const link = event.target instanceof Element && event.target.closest('a[href]')
  if (!link || event.defaultPrevented) return
  // Texts that were written for web pages may leave out the scheme, which would be the app's own here.
  const address = (link.getAttribute('href') ?? '').replace(/^(file:)?\/\/(?!\/)/i, 'https://')
  if (!/^https?:/i.test(address) || !URL.canParse(address)) return
  if (new URL(address).origin === window.location.origin) return
  event.preventDefault()
  links.openInAppBrowser(address, '_blank')
}
