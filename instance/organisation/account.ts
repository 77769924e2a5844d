import { idOf } from '../core/ids'

/** The organisation itself. Permission strings begin with its id. */
export const account = { id: idOf('Pellandry'), name: 'Pellandry', number: '40712' }
