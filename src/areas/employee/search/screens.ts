import { registerScreens } from '~/parts/screens/load-screen'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** The search field with all that it finds. Whoever mounts it knows whether it is open. */
    globalSearchField: {
      isOpen: boolean
      /** There, the field stays, and the page shows what it finds. */
      isOnSearchPage: boolean
      onChange(isOpen: boolean): void
      /** What was typed before the field had loaded. */
      takeFirstWords?(): string
    }
    /** The same list on a page of its own. */
    globalSearchResultPage: object
  }
}

registerScreens({
  globalSearchField: () => import('./global-search-field'),
  globalSearchResultPage: () => import('./global-search-result-page'),
})
