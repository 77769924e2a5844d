import { routerService } from '~/platform/router/router'
import { escapeHtml } from '~/platform/texts/markup'

/** The name of a display in a message. It leads to the display's page. */
export function linkToDevice({ id, name }: { id: string; name: string }): string {
  const href = routerService.getHref('devices.edit', { id })
  return href ? `<a href="${escapeHtml(href)}">${escapeHtml(name)}</a>` : escapeHtml(name)
}
