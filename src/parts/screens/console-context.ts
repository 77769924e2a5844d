import { __env } from '~/platform/environment'
import { routerService } from '~/platform/router/router'
import type { ScreenContext } from '~/platform/screen-context'
import { translate } from '~/platform/texts/texts'

const handedIn = Object.values(
  import.meta.glob<{ services?: object; helpers?: object }>('../../{platform,data}/**/for-screens.ts', {
    eager: true,
    import: 'forScreens',
  }),
)

/**
 * What the console hands to every screen it mounts. Whoever mounts one loads this file with it, so nothing that starts
 * with the page may import it.
 */
export const consoleContext: ScreenContext = {
  translate,
  router: routerService,
  // The files that hand these in declare their types.
  services: Object.assign({}, ...handedIn.map(({ services }) => services)),
  helpers: Object.assign({}, ...handedIn.map(({ helpers }) => helpers)),
  env: __env,
}
