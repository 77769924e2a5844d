import { prepareScreen } from '~/platform/router/prepare-screen'

/** The next screen's code is on its way before the finger has left the link. */
export function prepareLinks(): void {
  document.addEventListener('pointerdown', ({ target }) => {
    const link = target instanceof Element ? target.closest<HTMLAnchorElement>('a[href*="#!"]') : null
    if (link && link.host === window.location.host) prepareScreen(link.hash)
  })
}
