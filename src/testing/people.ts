import { location } from '~instance/locations/location'
import { person } from '~instance/people/person'

// Whom and where many tests speak of. They stay as they are; a test that needs more of somebody says so:
// startInstance({ as: { ...jonas, jobTitle: 'Potter' } })

export const harbourHouse = location({ name: 'Harbour House' })
export const millYard = location({ name: 'Mill Yard' })

/** May do everything. */
export const maya = person({ firstName: 'Maya', lastName: 'Okafor', rights: ['#'], homeNetworkId: harbourHouse.id })

/** Administers Mill Yard. */
export const hannah = person({
  firstName: 'Hannah',
  lastName: 'Vogt',
  rights: [`networks.${millYard.id}.#`],
  homeNetworkId: millYard.id,
})

/** Publishes on every channel. */
export const zainab = person({
  firstName: 'Zainab',
  lastName: 'Sesay',
  rights: ['channels.channel.*.rwd'],
  homeNetworkId: harbourHouse.id,
})

/** Has no rights beyond everybody's. */
export const jonas = person({ firstName: 'Jonas', lastName: 'Lindqvist', homeNetworkId: harbourHouse.id })
