import type { ComponentPropsWithRef } from 'react'
import { configurationService } from '~/platform/requests/configuration-service'
import { isAllowedAddress } from '~/platform/texts/addresses'

interface Props extends Omit<ComponentPropsWithRef<'iframe'>, 'src' | 'srcDoc' | 'sandbox'> {
  title: string
  /** The address of a page. One that may not be framed stays empty. */
  url?: string
  /** In place of an address: a page that somebody has written. */
  html?: string
}

/**
 * A page that somebody in the organisation chose or wrote. Its scripts run, but it never acts as the person who looks
 * at it, and can't lead the client away.
 */
export const AuthoredFrame = ({ url = '', html, ...properties }: Props) =>
  html === undefined ? (
    // Another page comes in another frame: it leaves no step to go back to, and nobody takes it for the one before.
    <iframe
      {...properties}
      key={url}
      src={isAllowedAddress(url, 'frame') ? url : undefined}
      sandbox={sandboxOf(url)}
      loading="lazy"
    />
  ) : (
    <iframe {...properties} key={html} srcDoc={opening + html} sandbox={author} loading="lazy" />
  )

/** What the page at an address may do in a frame. */
export const sandboxOf = (url: string): string => (configurationService.isOurs(url) ? stranger : visitor)

/** What people have put on the organisation's own servers gets no origin: with ours it could read the login. */
const stranger = 'allow-scripts allow-forms allow-popups allow-downloads'
/** What a written page opens is a page like any other. */
const author = `${stranger} allow-popups-to-escape-sandbox`
/** Pages of other sites keep their own origin, and what they remember there. */
export const visitor = `${author} allow-same-origin`

/** Links and forms lead out of the frame: few sites work without an origin of their own. */
const opening = `<style>body { margin: 0 }</style>
<script>
  addEventListener('click', ({ target }) => {
    const link = target.closest?.('a[href^="http" i], a[href^="/"]')
    if (link) link.target = '_blank'
  }, true)
  addEventListener('submit', ({ target }) => (target.target = '_blank'), true)
</script>`
