import type { Route } from '~/platform/router/route-table'
import { registerRoutes } from '~/platform/router/router'

/** Tables of lazy imports, small enough to be here from the start. */
const routeTables = import.meta.glob<readonly Route[]>('../areas/**/routes.ts', { eager: true, import: 'routes' })
// These register their dialogs, panes and mounted screens by themselves.
import.meta.glob(['../kit/dialogs.ts', '../parts/*/dialogs.ts', '../areas/**/dialogs.ts'], { eager: true })
import.meta.glob(['../parts/*/screens.ts', '../areas/**/screens.ts'], { eager: true })

export const registerEverything = (): void => registerRoutes(Object.values(routeTables).flat())
