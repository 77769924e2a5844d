import { account } from '~instance/accounts/account'
import { location } from '~instance/locations/location'
import { person } from '~instance/people/person'

// Whom and where many tests speak of. They stay as they are; a test that needs more of somebody says so:
// startInstance({ as: { ...jonas, jobTitle: 'Potter' } })

export const ownAccount = account({ name: 'Pellandry' })

export const top = location({ name: 'Pellandry', type: 'Default' })
export const harbourHouse = location({ name: 'Harbour House', parentId: top.id })
export const millYard = location({ name: 'Mill Yard', parentId: top.id })
export const locations = [top, harbourHouse, millYard]

/** May do everything. */
export const maya = person({ firstName: 'Maya', lastName: 'Okafor', rights: ['#'], homeNetworkId: harbourHouse.id })

/** Administers Mill Yard. */
export const hannah = person({
  firstName: 'Hannah',
  lastName: 'Vogt',
  rights: [`networks.${millYard.id}.#`],
  homeNetworkId: millYard.id,
})

/** Runs all channels. */
export const zainab = person({
  firstName: 'Zainab',
  lastName: 'Sesay',
  rights: ['network.*.channels.#'],
  homeNetworkId: harbourHouse.id,
})

/** Has no rights beyond everybody's. */
export const jonas = person({ firstName: 'Jonas', lastName: 'Lindqvist', homeNetworkId: harbourHouse.id })

/** Was opened yesterday, on an older server. */
export const newAccount = account({ name: 'Kilnside', number: '40981', hasOlderTheme: true })
export const kilnside = location({ name: 'Kilnside', type: 'Default', accountId: newAccount.id })

/** Owns the new account. */
export const ottilie = person({
  firstName: 'Ottilie',
  lastName: 'Brandt',
  rights: ['#'],
  homeNetworkId: kilnside.id,
  accountId: newAccount.id,
})
