import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes } from '~/platform/router/router'

// Tables of lazy imports, small enough to be here from the start. Each adds its own.
import.meta.glob('../areas/**/routes.ts', { eager: true })
import.meta.glob(['../kit/dialogs.ts', '../parts/*/dialogs.ts', '../areas/**/dialogs.ts'], { eager: true })
import.meta.glob(['../parts/*/screens.ts', '../areas/**/screens.ts'], { eager: true })

export const registerEverything = (): void => registerRoutes(definedRoutes)
