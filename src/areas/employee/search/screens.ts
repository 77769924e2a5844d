import { registerScreens } from '~/parts/screens/load-screen'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** The search field with all that it finds. */
    globalSearchField: object
    /** The same list on a page of its own. */
    globalSearchResultPage: object
  }
}

registerScreens({})
