import { registerScreens } from '~/parts/screens/load-screen'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** The apps of the signed-in person; those of one category with its id. */
    appsPage: { categoryId?: string }
  }
}

registerScreens({ appsPage: () => import('./app-links-grid').then(({ AppLinksGrid }) => ({ default: AppLinksGrid })) })
