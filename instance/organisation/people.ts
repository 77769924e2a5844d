/*
 * Introduces the four people whom other records name, from one who may do everything to one
 * without rights, and joins them with their colleagues in `people`, where managers are assigned.
 * The list holds copies of everybody but Maya, so `hannah` and `jonas` themselves carry no
 * `managerId`: look for managers in `people`.
 */
import { idOf } from '../core/ids'
import { colleagues } from './colleagues'
import { millYard } from './locations'
import { person, type Person } from './person'
import { fromNow } from './times'
import { everyone, firstAiders, houseTeam, millMovers } from './user-groups'

export const canteenLibrary = idOf('library Canteen')

/** May do everything. */
export const maya = person({
  firstName: 'Maya',
  lastName: 'Okafor',
  jobTitle: 'Managing director',
  department: 'House',
  biography: 'Started here as a potter. Ask me about glazes, or about the boat.',
  phoneNumber: '+44 7700 900114',
  picture: 'people/maya.svg',
  languages: ['Igbo', 'English'],
  groupIds: [everyone, houseTeam],
  favouriteIds: ['Jonas Lindqvist', 'Ingrid Solberg', 'Kofi Mensah'].map((name) => idOf(`person ${name}`)),
  rights: ['#'],
  createdAt: fromNow({ days: -2900 }),
  lastLogin: fromNow({ minutes: -50 }),
})

/** Administers Mill Yard. */
export const hannah = person({
  firstName: 'Hannah',
  lastName: 'Vogt',
  jobTitle: 'Mill Yard site manager',
  department: 'House',
  biography: 'If it rattles, leaks or needs a key, it’s mine.',
  phoneNumber: '+44 7700 900131',
  homeNetworkId: millYard,
  picture: 'people/hannah.svg',
  languages: ['German', 'English'],
  groupIds: [everyone, houseTeam, firstAiders, millMovers],
  rights: [`networks.${millYard}.#`],
  lastLogin: fromNow({ minutes: -95 }),
})

/** Writes into one library, the canteen's. */
export const aylin = person({
  firstName: 'Aylin',
  lastName: 'Demir',
  jobTitle: 'Head chef',
  department: 'Canteen',
  biography: 'The broth takes two days. It’s worth it.',
  phoneNumber: '+44 7700 900127',
  picture: 'people/aylin.svg',
  languages: ['Turkish', 'English'],
  rights: [`libraries.library.${canteenLibrary}.rw`],
  lastLogin: fromNow({ days: -1 }),
})

/** Has no rights beyond everybody's. */
export const jonas = person({
  firstName: 'Jonas',
  lastName: 'Lindqvist',
  jobTitle: 'Product designer',
  department: 'Design',
  biography: 'Desk 2.15, next to the window that opens.',
  phoneNumber: '+44 7700 900115',
  picture: 'people/jonas.svg',
  languages: ['Swedish', 'English'],
  groupIds: [everyone, millMovers],
  favouriteIds: [maya.id],
  lastLogin: fromNow({ minutes: -20 }),
})

/**
 * The first in a department leads it, so order matters: Maya stands for the House and Aylin for
 * the Canteen. Hannah and Jonas are missing and therefore lead nobody.
 */
const leads = [maya, aylin, ...colleagues]

/** Those who can be chosen on the sign-in page come first. */
export const people: Person[] = [maya, hannah, aylin, jonas, ...colleagues].map((somebody) => {
  const lead = leads.find(({ department }) => department === somebody.department)
  // Nobody manages themselves. Aylin is found as the lead of her own department, so Maya becomes
  // her manager, while Hannah gets Maya directly as the lead of the House. This compares objects,
  // not ids, so `leads` must hold the originals.
  const manager = lead === somebody ? maya : lead
  // Maya has nobody above her. If no colleague shares Jonas's department, he has no lead and his
  // `managerId` stays undefined.
  return somebody === maya ? maya : { ...somebody, managerId: manager?.id }
})
