import type { AccountTheme } from '~/data/theme/theme'
import { idOf } from '../core/ids'

/** A part of the organisation with people, rights and contents of its own. */
export interface Account {
  id: string
  name: string
  number: string
  /** File in `instance/pictures/` that stands above the console's menu. */
  picture?: string
  navigationBarColor?: string
  portal?: AccountTheme['portal']
}

/** The organisation itself. Permission strings begin with its id, and records that name no account belong to it. */
export const account: Account = {
  id: idOf('Pellandry'),
  name: 'Pellandry',
  number: '40712',
  picture: 'logo.svg',
  navigationBarColor: '#dcebea',
  portal: { accentColor: '#2f7f86', secondaryAccentColor: '#c75b41' },
}

/** Was opened yesterday, so there is next to nothing in it. */
export const newAccount: Account = { id: idOf('Kilnside'), name: 'Kilnside', number: '40981' }
