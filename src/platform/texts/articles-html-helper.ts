import { linksHelper } from '~/platform/router/links-helper'

/** For markup that people wrote: articles, descriptions, the footer of a home page. It isn't cleaned here. */
export const articlesHtmlHelper = {
  /** Links to the employee app open inside it, and not in a new tab. Everything else stays as it is. */
  resolveInternalLinks(html: string): string {
    // What lies in a template neither runs nor loads anything.
    const template = document.createElement('template')
    template.innerHTML = html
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
