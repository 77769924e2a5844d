import { loadSidebar } from '~/areas/frame/load-sidebar'
import { extensionService } from '~/data/extensions/extension-service'
import { loadCode } from '~/platform/code-loader'
import { consoleState } from '~/platform/console-state'
import { connectLaterTables } from '~/platform/later-tables'
import { definedRoutes } from '~/platform/router/route-table'
import { findState, registerRoutes } from '~/platform/router/router'

// Tables of lazy imports, small enough to be here from the start. Each adds its own. Those of the console come later, and so
// do the samples: most employees never open them.
import.meta.glob(['../areas/**/routes.ts', '!../areas/{admin,samples}/**'], { eager: true })
import.meta.glob(
  ['../kit/dialogs.ts', '../parts/*/dialogs.ts', '../areas/**/dialogs.ts', '!../areas/{admin,samples}/**'],
  {
    eager: true,
  },
)
import.meta.glob(['../parts/*/screens.ts', '../areas/**/screens.ts', '!../areas/{admin,samples}/**'], { eager: true })

export function registerEverything(): void {
  registerRoutes(definedRoutes)
  connectLaterTables(async () => {
    await Promise.all([import('./administration'), loadCode(loadSidebar)])
    registerRoutes(definedRoutes.filter(({ name }) => !findState(name)))
    // The menu shows only pages that are there.
    if (consoleState.isConsoleReady) await extensionService.refreshExtensions()
  })
}
