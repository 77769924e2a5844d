import { fold } from '../core/fold'
import { idOf } from '../core/ids'
import { newAccount } from '../accounts/pellandry'
import { harbourHouse, kilnside, kilnsideShop, millYard, oldTown, porto } from '../locations/pellandry'
import type { Person } from '../core/person'
import { colleague } from './pellandry-person'
import { fromNow } from '../core/times'
import {
  board,
  everyone,
  firstAiders,
  houseTeam,
  menuWriters,
  millMovers,
  photographers,
} from '../user-groups/pellandry'

type Row = [
  firstName: string,
  lastName: string,
  jobTitle: string,
  department: string,
  homeNetworkId: string,
  languages: string,
  others?: Partial<Person>,
]

/** Leads those who look after Mill Yard. */
const siteManager = idOf('person Hannah Vogt')

/** With whoever publishes everywhere, seven people publish the channels in this group. */
const publishesByTheWater = `channels.group.${idOf('channel group Salt & Sail')}.rwd`
/** One of these channels also has a publisher and a reader of its own. */
const tides = `channels.channel.${idOf('channel Tides and ferries')}`

/** The first of a department leads it, unless somebody has another manager. */
const rows: Row[] = [
  ['Priya', 'Raman', 'Head of buying', 'Buying', harbourHouse, 'Tamil, English', { groupIds: [everyone, firstAiders] }],
  [
    'Kofi',
    'Mensah',
    'Master carpenter',
    'Workshop',
    millYard,
    'Twi, English',
    {
      offer: { as: 'Sends broadcasts to Mill Yard', does: 'Reaches its displays, and nobody’s phone.' },
      groupIds: [everyone, firstAiders],
    },
  ],
  ['Ingrid', 'Solberg', 'Head of design', 'Design', harbourHouse, 'Norwegian, English'],
  ['Tomás', 'Ferreira', 'Head of ceramics', 'Ceramics', porto, 'Portuguese, English'],
  [
    'Léa',
    'Fontaine',
    'Showroom manager',
    'Showroom',
    oldTown,
    'French, English',
    {
      offer: { as: 'Administrator of two accounts', does: 'Runs our showroom, and Kilnside’s shop.' },
      rights: [`networks.${oldTown}.#`],
      otherAccounts: [{ accountId: newAccount.id, homeNetworkId: kilnsideShop, rights: [`networks.${kilnside}.#`] }],
    },
  ],
  ['Samir', 'Haddad', 'Head of logistics', 'Logistics', millYard, 'Arabic, French, English'],
  [
    'Esther',
    'Adeyemi',
    'Finance director',
    'Finance',
    harbourHouse,
    'Yoruba, English',
    {
      offer: { as: 'Owner through a group', does: 'Sits on the board, which owns everything.' },
      groupIds: [everyone, board],
    },
  ],
  ['Viktor', 'Horváth', 'Head of people', 'People', harbourHouse, 'Hungarian, German, English'],
  ['Joost', 'van der Meulen', 'Facilities engineer', 'House', harbourHouse, 'Dutch, English'],
  [
    'Emre',
    'Yıldız',
    'Sous chef',
    'Canteen',
    harbourHouse,
    'Turkish, English',
    { email: '', offer: { as: 'Employee without e-mail', does: 'Reads the news on his phone, and books nothing.' } },
  ],
  [
    'Amara',
    'Nwosu',
    'Colour and glaze designer',
    'Design',
    harbourHouse,
    'Igbo, English',
    {
      offer: { as: 'Editor of one topic', does: 'Writes about crafts, and deletes nothing.' },
      rights: [`feeds.topic.${idOf('topic Craft')}.rw`],
    },
  ],
  ['Arjun', 'Gill', 'Furniture designer', 'Design', millYard, 'Punjabi, English'],
  ['Beatriz', 'Salgado', 'Kiln operator', 'Ceramics', porto, 'Portuguese, Spanish'],
  ['Chidi', 'Eze', 'Web developer', 'Digital', harbourHouse, 'Igbo, English', { rights: [`${tides}.r`] }],
  ['Clara', 'Nyström', 'Archivist', 'Design', oldTown, 'Swedish, English'],
  ['Daniel', 'Hughes', 'Customer care', 'Digital', harbourHouse, 'Welsh, English, Sign language'],
  ['Dilan', 'Kaya', 'Pastry cook', 'Canteen', millYard, 'Kurdish, Turkish, English'],
  ['Farid', 'Rahimi', 'Legal counsel', 'Finance', harbourHouse, 'Dari, English', { hidden: ['email'] }],
  ['Grace', 'Muthoni', 'Textile buyer', 'Buying', harbourHouse, 'Swahili, English'],
  [
    'Greta',
    'Lindholm',
    'Photographer',
    'Digital',
    harbourHouse,
    'Swedish, Finnish, English',
    { rights: [`${tides}.rwd`], groupIds: [everyone, photographers] },
  ],
  ['Haruto', 'Sakamoto', 'Knife maker', 'Workshop', millYard, 'Japanese, English'],
  ['Henrik', 'Dahl', 'Pattern maker', 'Ceramics', harbourHouse, 'Danish, English'],
  ['Inês', 'Carvalho', 'Carpenter', 'Workshop', millYard, 'Portuguese, English'],
  [
    'Ivan',
    'Petrov',
    'Warehouse lead',
    'Logistics',
    millYard,
    'Bulgarian, English',
    {
      groupIds: [everyone, firstAiders],
      offer: { as: 'Administrator of Mill Yard’s channels', does: 'Decides what plays there, and nowhere else.' },
      rights: [`network.${millYard}.channels.#`],
    },
  ],
  ['Jin', 'Park', 'Data analyst', 'Digital', harbourHouse, 'Korean, English', { rights: [publishesByTheWater] }],
  [
    'Karim',
    'Benali',
    'Visual merchandiser',
    'Showroom',
    oldTown,
    'Arabic, French',
    {
      offer: { as: 'Publisher of one group', does: 'Looks after all channels by the water.' },
      rights: [publishesByTheWater],
    },
  ],
  ['Leila', 'Moradi', 'Packaging designer', 'Design', harbourHouse, 'Persian, English'],
  [
    'Luis',
    'Ortega',
    'Supply planner',
    'Logistics',
    harbourHouse,
    'Spanish, English',
    { rights: [publishesByTheWater] },
  ],
  [
    'Mei',
    'Tanaka',
    'Illustrator',
    'Design',
    harbourHouse,
    'Japanese, English',
    {
      offer: { as: 'Runs one community', does: 'Looks after the board games, and who plays them.' },
      hidden: ['email', 'jobTitle'],
    },
  ],
  [
    'Nadia',
    'Rahman',
    'Payroll specialist',
    'People',
    harbourHouse,
    'Bengali, English',
    { rights: [publishesByTheWater] },
  ],
  [
    'Noah',
    'Whitfield',
    'Apprentice carpenter',
    'Workshop',
    millYard,
    'English',
    { offer: { as: 'New employee', does: 'Hasn’t accepted the terms yet.' }, hasAcceptedTerms: false },
  ],
  ['Olga', 'Marchenko', 'Quality inspector', 'Ceramics', porto, 'Ukrainian, English'],
  ['Rosa', 'Quispe', 'Community manager', 'Digital', harbourHouse, 'Quechua, Spanish, English'],
  [
    'Sofia',
    'Rinaldi',
    'Recipe writer',
    'Canteen',
    harbourHouse,
    'Italian, English',
    {
      groupIds: [everyone, menuWriters],
      offer: { as: 'Editor of one channel', does: 'Writes what there is for lunch.' },
    },
  ],
  ['Thandi', 'Dlamini', 'Recruiter', 'People', harbourHouse, 'Zulu, English', { rights: [publishesByTheWater] }],

  ['Björn', 'Ångström', 'Electrician', 'House', millYard, 'Swedish, English', { managerId: siteManager }],
  ['Łukasz', 'Wójcik', 'Forklift driver', 'Logistics', millYard, 'Polish, English'],
  ['Siân', 'Llewellyn-Prydderch', 'Store assistant', 'Showroom', oldTown, 'Welsh, English'],
  ['Þóra', 'Guðmundsdóttir', 'Enamel specialist', 'Ceramics', harbourHouse, 'Icelandic, English'],
  ['Zoë', 'Müller-Großmann', 'Lid and handle buyer', 'Buying', harbourHouse, 'German, English'],
  ['Đặng', 'Thị Ánh Tuyết', 'Basket buyer', 'Buying', porto, 'Vietnamese, English'],
  [
    'Maria Alexandrina',
    'da Conceição Vasconcelos e Sousa',
    'Regional partnerships and craft cooperatives coordinator',
    'Buying',
    porto,
    'Portuguese, Spanish, French, English',
  ],
  [
    'Bartholomew',
    'Featherstonehaugh-Winterbourne',
    'Facilities coordinator for evenings and weekends',
    'House',
    harbourHouse,
    'English',
    { managerId: idOf('person Joost van der Meulen') },
  ],
  ['Bo', 'Åkesson', 'Web designer', 'Digital', harbourHouse, 'Swedish', { email: 'bo@pellandry.example' }],
  [
    'نور',
    'الخطيب',
    'Calligrapher',
    'Design',
    harbourHouse,
    'Arabic, English',
    { email: 'nour.alkhatib@pellandry.example' },
  ],
  ['Seán', 'O’Dowd', 'Driver', 'Logistics', harbourHouse, 'Irish, English'],
  [
    '美玲',
    '陈',
    'Teapot buyer',
    'Buying',
    harbourHouse,
    'Mandarin, English',
    {
      displayName: '陈美玲',
      email: 'meiling.chen@pellandry.example',
      offer: { as: 'Employee', does: 'Writes her name as at home.' },
    },
  ],
  ['Ximena', 'Ibáñez', 'Store assistant', 'Showroom', oldTown, 'Spanish, English'],
  ['Ngozi', 'Obi', 'Accountant', 'Finance', harbourHouse, 'Igbo, English'],
  ['Mateus', 'Brandão', 'Potter', 'Ceramics', porto, 'Portuguese'],
  [
    'Anneli',
    'Tamm',
    'Receptionist',
    'House',
    harbourHouse,
    'Estonian, English',
    {
      offer: { as: 'Receptionist of Harbour House', does: 'Receives visitors, and warns the whole building.' },
      groupIds: [everyone, houseTeam, firstAiders],
    },
  ],
  [
    'Rhys',
    'Morgan',
    'Receptionist',
    'House',
    millYard,
    'Welsh, English',
    { groupIds: [everyone, millMovers], managerId: siteManager },
  ],
  ['Katarína', 'Šťastná', 'Controller', 'Finance', harbourHouse, 'Slovak, Czech, English'],
  ['Yusuf', 'Abdi', 'Systems administrator', 'Digital', harbourHouse, 'Somali, English'],
  ['Ottoline', 'Pike', 'Upholsterer', 'Workshop', millYard, 'English'],
  ['Gift', 'Banda', 'Kitchen porter', 'Canteen', harbourHouse, 'Chewa, English'],
  ['Ana', 'Ilić', 'Glaze chemist', 'Ceramics', porto, 'Serbian, English'],
  ['Pádraig', 'Byrne', 'Timber buyer', 'Buying', millYard, 'Irish, English', { status: 'suspended' }],
  ['Wren', 'Holloway', 'Intern', 'Design', harbourHouse, 'English', { status: 'pending' }],
  ['Ming', 'Zhao', 'Learning partner', 'People', harbourHouse, 'Mandarin, English', { status: 'pending' }],
  [
    'Clayton',
    'Moss',
    'Temp from an agency',
    'Ceramics',
    harbourHouse,
    'English',
    {
      offer: { as: 'Temp', does: 'Sees no list of colleagues, and posts nowhere.' },
      biography: 'Here until the kiln is full.',
      groupIds: [],
    },
  ],
]

/** First names of those who have uploaded a picture; there is a face of that name. */
const pictured = new Set(
  `amara arjun beatriz chidi clara daniel dilan emre esther farid grace greta haruto henrik ines ingrid ivan jin joost
  karim kofi lea leila luis mei nadia noah olga priya rosa samir sofia thandi tomas viktor`.split(/\s+/),
)

export const colleagues: Person[] = rows.map(
  ([firstName, lastName, jobTitle, department, homeNetworkId, languages, others], index) => {
    const face = fold(firstName)
    const isHere = others?.status !== 'pending'
    return colleague({
      firstName,
      lastName,
      jobTitle,
      department,
      homeNetworkId,
      attributes: { languages: languages.split(', ') },
      // Numbers that are kept free for stories and films.
      phoneNumber: `+44 20 7946 0${200 + index}`,
      createdAt: fromNow({ days: isHere ? -40 * (index + 2) : -index / 20 }),
      ...(isHere ? { lastLogin: fromNow({ minutes: -7 * (index + 1) ** 2 }) } : {}),
      ...(pictured.has(face) ? { picture: `people/${face}.svg` } : {}),
      ...others,
    })
  },
)
