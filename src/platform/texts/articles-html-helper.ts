import { linksHelper } from '~/platform/router/links-helper'
import { findAddresses } from './addresses-in-text'

/** For markup that people wrote: articles, descriptions, the footer of a home page. It isn't cleaned here. */
export const articlesHtmlHelper = {
  /** Addresses that were only typed become links, like those that were pasted. Everything else stays as it is. */
  linkTypedAddresses(html: string): string {
    if (findAddresses(html).length === 0) return html
    const template = asTemplate(html)
    const texts = document.createTreeWalker(template.content, NodeFilter.SHOW_TEXT)
    const found: Text[] = []
    while (texts.nextNode()) {
      const text = texts.currentNode
      if (text instanceof Text && !text.parentElement?.closest('a, style, script')) found.push(text)
    }
    found.forEach(linkAddressesIn)
    return template.innerHTML
  },

  /** Links to the employee app open inside it, and not in a new tab. Everything else stays as it is. */
  resolveInternalLinks(html: string): string {
    const template = asTemplate(html)
    const links = [...template.content.querySelectorAll('a[href]')].filter((link) =>
      linksHelper.isEmployeeAppUrl(link.getAttribute('href')),
    )
    if (links.length === 0) return html
    for (const link of links) {
      link.setAttribute('href', linksHelper.getLocalRelativeEmployeeAppPath(link.getAttribute('href') ?? ''))
      link.removeAttribute('target')
    }
    return template.innerHTML
  },
}

/** What lies in a template neither runs nor loads anything. */
function asTemplate(html: string): HTMLTemplateElement {
  const template = document.createElement('template')
  template.innerHTML = html
  return template
}

/** From the last to the first, so that the places of the others hold. */
function linkAddressesIn(text: Text): void {
  for (const { offset, length, url } of findAddresses(text.data).toReversed()) {
    const address = text.splitText(offset)
    address.splitText(length)
    const link = document.createElement('a')
    link.href = url
    address.replaceWith(link)
    link.append(address)
  }
}
