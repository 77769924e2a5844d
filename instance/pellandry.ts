import type { Organisation } from './core/data'

/** The made-up organisation that `npm start` shows. Each subject's `pellandry.ts` has what belongs there. */
export const pellandry: Organisation = Object.assign(
  {},
  ...Object.values(import.meta.glob<Organisation>('./*/pellandry.ts', { eager: true, import: 'records' })),
)
