import { loadOnce } from './load-once'

let areHere = true
let fetchTables = async () => {}
const tables = loadOnce(async () => {
  await fetchTables()
  areHere = true
})

/**
 * The tables of routes, dialogs and panes that most people need late or never: those of the console. Whoever finds an
 * address or a name in none of the others waits for them.
 */
export const laterTables = {
  load: tables.load,
  areHere: () => areHere,
}

/** Called once by start-up, which knows the areas. */
export function connectLaterTables(fetch: () => Promise<void>): void {
  areHere = false
  fetchTables = fetch
}

/** What loads a dialog or a pane by its name. Nothing when nobody has it, and nobody will. */
export function findLoader<Module>(
  loaders: ReadonlyMap<string, () => Promise<Module>>,
  name: string,
): (() => Promise<Module>) | undefined {
  const load = loaders.get(name)
  if (load || areHere) return load
  return async () => {
    await tables.load()
    const late = loaders.get(name)
    if (!late) throw new Error(`Nobody has registered "${name}"`)
    return late()
  }
}
