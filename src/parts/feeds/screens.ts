/*
 * Makes the screen `spaceCreate` known by name, to the type checker through the merged interface
 * and at run time through `registerScreens`.
 */
import { registerScreens } from '~/parts/screens/load-screen'
import type { NewSpace, SpaceOptions } from '~/data/spaces/space'

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    /** The same as `spacesCreateModal`, inside a page. */
    spaceCreate: { options?: SpaceOptions; onSpaceCreated(id: string, type: NewSpace['type']): void }
  }
}

// The module is imported only when this function is called, so registering the screen doesn't load
// it.
registerScreens({ spaceCreate: () => import('./create/space-create') })
