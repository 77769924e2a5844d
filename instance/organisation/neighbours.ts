/*
 * Describes another organisation in the shape of the first, with `Partial` allowing it to leave
 * out most lists.
 */
import { idOf } from '../core/ids'
import type { Account } from './account'
import type { Location } from './locations'
import type { Organisation } from './organisation'
import { person } from './person'
import { madeDaysAgo } from './times'

const account: Account = {
  id: idOf('Quillamore Books'),
  name: 'Quillamore Books',
  number: '51377',
  portal: { accentColor: '#6b5ba5', secondaryAccentColor: '#b0762b' },
}

const bindery: Location = {
  id: idOf('location Bindery'),
  name: 'Bindery',
  type: 'Default',
  picture: 'books.svg',
  ...madeDaysAgo(900),
}

/**
 * Spread last, to replace defaults of `person` that belong to Pellandry: Harbour House as home,
 * and the group of everyone. The e-mail addresses are given for the same reason. Ids still come
 * from names, so Jonas has the same one in both organisations.
 */
const shared = { homeNetworkId: bindery.id, groupIds: [] }

/** A second, small organisation with a server of its own: some people work at both. */
export const neighbours: Partial<Organisation> = {
  account,
  locations: [bindery],
  people: [
    person({
      firstName: 'Odalys',
      lastName: 'Ferrant',
      email: 'odalys@quillamore.example',
      offer: { as: 'Owner', does: 'Sees everything and may change it.' },
      rights: ['#'],
      ...shared,
    }),
    person({
      firstName: 'Jonas',
      lastName: 'Lindqvist',
      email: 'jonas@quillamore.example',
      offer: { as: 'Employee', does: 'Draws covers here on Fridays.' },
      ...shared,
    }),
  ],
}
