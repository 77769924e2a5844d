import type { Person } from '../core/person'

/** From then on the sign-in page offers them too. */
export const newcomer: Person['offer'] = { as: 'Newcomer', does: 'Has just joined.' }
