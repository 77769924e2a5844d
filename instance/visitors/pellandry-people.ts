/*
 * Defines the visitors of the sample organisation and the ids of the questions they answer. The
 * helper from wraps a company name, and further answers if there are some, into the customFields
 * of a visitor. Who is made without it has no answers yet. The list at the end gathers them all
 * for the records, while the single exports let visits be made for particular people.
 */
import { newAccount } from '../accounts/pellandry'
import { idOf } from '../core/ids'
import { visitor } from './visitor'

/**
 * Answers and questions meet by these ids: the questions in the records have to carry the same
 * ones, or an answer counts for none of them.
 */
export const company = idOf('visitor field company')
export const car = idOf('visitor field car')
export const lunch = idOf('visitor field lunch')

/** They have answered what all have to. */
const from = (name: string, others: { id: string; value: unknown }[] = []) => ({
  customFields: [{ id: company, value: name }, ...others],
})

/**
 * Answers all three questions, the one about food in her own words instead of with an offered
 * choice.
 */
export const elif = visitor({
  firstName: 'Elif',
  lastName: 'Sarı',
  email: 'elif@norwick.example',
  picture: 'people/leila.svg',
  ...from('Norwick Tiles', [
    { id: car, value: true },
    { id: lunch, value: 'Anything but celery' },
  ]),
})
/**
 * Leaves the question about the car open, which isn't required and so doesn't hold up her
 * registration.
 */
export const priya = visitor({
  firstName: 'Priya',
  lastName: 'Raman',
  email: 'priya@raman.example',
  picture: 'people/priya.svg',
  ...from('Raman Retail', [{ id: lunch, value: 'Vegetarian' }]),
})
export const tomas = visitor({
  firstName: 'Tomás',
  lastName: 'Figueira',
  email: 'tomas@cortica.example',
  visitorType: 'supplier',
  ...from('Cortiça'),
})
export const greta = visitor({
  firstName: 'Greta',
  lastName: 'Lund',
  email: 'greta@lund.example',
  visitorType: 'courier',
  ...from('Lund Photography'),
})
/** Has yet to say where he comes from. */
export const samir = visitor({
  firstName: 'Samir',
  lastName: 'Haddad',
  email: 'samir@haddad.example',
  visitorType: 'candidate',
})
/** Has no address. */
export const wren = visitor({ firstName: 'Wren', lastName: 'Abernathy', ...from('Abernathy & Daughter') })
export const ada = visitor({
  firstName: 'Ada',
  lastName: 'Kowalczyk',
  email: 'ada@kilnworks.example',
  visitorType: 'supplier',
  ...from('Kilnworks'),
})
export const ida = visitor({
  firstName: 'Ida',
  lastName: 'Bergström',
  email: 'ida@bergstrom.example',
  ...from('Bergström & Co'),
})
/** Only her host knows what she brings along. */
export const juno = visitor({
  firstName: 'Juno',
  lastName: 'Mercer',
  email: 'juno@mercer.example',
  visitorType: 'other',
  ...from('Mercer & Sons'),
})
/** One address stands in the other. */
export const [ann, joann] = ['Ann', 'Joann'].map((firstName) =>
  visitor({
    firstName,
    lastName: 'Larkfield',
    email: `${firstName.toLowerCase()}@larkfield.example`,
    ...from('Larkfield Market'),
  }),
)
/** Left with somebody else’s sketches, and mustn’t come in. */
export const casper = visitor({ firstName: 'Casper', lastName: 'Thorne', email: 'casper@thorne.example' })

/** Come together to see the studio. */
export const class12 = (
  'Aoife Brennan,Bruno Costa,Chiara Conti,Dmitri Orlov,Eun-ji Park,Farah Aziz,Gwen Pritchard,Hugo Lindahl,' +
  'Imani Wekesa,Jakub Novák,Keiko Mori,Luca Moretti'
)
  .split(',')
  .map((name) => {
    // Only the first two words count, so a third would be lost. Eun-ji Park keeps her hyphen and
    // gets an address that starts with eun-ji.
    const [firstName = '', lastName = ''] = name.split(' ')
    return visitor({
      firstName,
      lastName,
      email: `${firstName.toLowerCase()}@clayschool.example`,
      ...from('Clay School'),
    })
  })

/** Léa has invited her to Kilnside, where hosts keep their visitors to themselves. */
export const marta = visitor({
  firstName: 'Marta',
  lastName: 'Nowak',
  email: 'marta@nowak.example',
  accountId: newAccount.id,
})

/**
 * What is destructured from an array, as ann and joann are, may be undefined by its type. The
 * flatMap drops such a gap and leaves plain visitors.
 */
export const visitors = [
  elif,
  priya,
  tomas,
  greta,
  samir,
  wren,
  ada,
  ida,
  juno,
  ann,
  joann,
  casper,
  ...class12,
  marta,
].flatMap((one) => one ?? [])
