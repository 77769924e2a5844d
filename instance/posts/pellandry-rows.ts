import { idOf } from '../core/ids'
import { boardGames, craftTopic, researchTopic, runners, safetyTopic, worksCouncil } from '../feeds/pellandry'
import { featured, type Post } from './post'
import { onDay } from '../core/times'

export type PostRow = [
  type: Post['postType'],
  title: string,
  caption: string,
  author: string,
  feedId: string,
  more?: Partial<Post>,
]

const welcome = idOf('channel Welcome')
const lunch = idOf('channel Lunch')
const firstAid = idOf('channel First aid')
const gettingHere = idOf('channel Getting here')
const showroom = idOf('channel Showroom')

const shown = (...names: string[]): Post['attachments'] =>
  names.map((name) => ({ contentId: idOf(`content ${name}`), embedType: 'Inline' }))

/** Pictures that the displays show too. */
const pictured = (name: string): Pick<Post, 'attachments'> => ({
  attachments: [{ contentId: idOf(`display ${name}`), embedType: 'Inline' }],
})
const offered = (...names: string[]): Post['attachments'] =>
  names.map((name) => ({ contentId: idOf(`content ${name}`), embedType: 'Download' }))

/** Whole days are kept as midnight in Greenwich. */
const dayFromNow = (days: number) => `${onDay(days, '12:00').slice(0, 10)}T00:00:00.000Z`
const people = (...names: string[]) => names.map((name) => idOf(`person ${name}`))

/** The newest first. */
export const postRows: PostRow[] = [
  [
    'Text',
    'Noodle week starts Monday',
    'And the broth is Aylin’s.',
    'Aylin Demir',
    lunch,
    {
      article: '<p>Five days, five broths. The vegan one is on Wednesday.</p>',
      tags: ['Canteen'],
      attachments: shown('Noodle week'),
      ...featured(2),
    },
  ],
  [
    'Event',
    'Summer starts on the roof',
    'From five, Harbour House.',
    'Hannah Vogt',
    welcome,
    {
      article: '<p>Bring a jumper: the wind is already there.</p>',
      tags: ['House'],
      attachments: shown('Roof terrace'),
      postSettings: {
        isAllDay: true,
        startAt: dayFromNow(3),
        endAt: dayFromNow(3),
        isRsvpEnabled: true,
        locations: [{ name: 'Roof &amp; terrace' }],
      },
    },
  ],
  [
    'Story',
    'We are moving to the mill',
    'What changes, and when.',
    'Maya Okafor',
    welcome,
    {
      article: '<h2>The kilns go first</h2><p>The kettles go last. In between, every team has its own week.</p>',
      tags: ['House', 'Mill Yard'],
      attachments: [...shown('The old mill'), ...offered('Moving plan')],
      ...featured(1),
      variations: [
        {
          id: idOf('variation de We are moving to the mill'),
          languageKey: 'de',
          title: 'Wir ziehen in die Mühle',
          caption: 'Was sich ändert, und wann.',
          article: '<h2>Zuerst die Öfen</h2><p>Die Kessel zuletzt. Dazwischen hat jedes Team seine Woche.</p>',
        },
      ],
    },
  ],
  [
    'Page',
    'How to book a desk',
    'Two taps, or one if it’s your usual one.',
    'Hannah Vogt',
    welcome,
    { tags: ['House'], ...featured(4) },
  ],
  [
    'Praise',
    'Thank you, Ivan',
    'Forty pallets before breakfast.',
    'Samir Haddad',
    welcome,
    { praise: { praiseType: 'HardWorker', personIds: people('Ivan Petrov', 'Łukasz Wójcik') } },
  ],
  [
    'Video',
    'The big kiln opens',
    'Eleven hundred degrees, in ten seconds.',
    'Beatriz Salgado',
    craftTopic,
    { tags: ['Ceramics'], attachments: shown('Kiln opening'), ...featured(3) },
  ],
  [
    'Content',
    'Lunch menu',
    'On the screens by the stairs, and here.',
    'Aylin Demir',
    lunch,
    { contentId: idOf('content Lunch menu'), tags: ['Canteen'] },
  ],
  [
    'Event',
    'Glaze talk with Porto',
    'From the workshop there, on their clock.',
    'Tomás Ferreira',
    craftTopic,
    {
      tags: ['Ceramics'],
      postSettings: {
        startAt: onDay(2, '15:00'),
        endAt: onDay(2, '16:00'),
        timeZone: 'Europe/Lisbon',
        isRsvpEnabled: true,
        locations: [{ name: 'Porto, kiln room' }],
      },
    },
  ],
  [
    'Image',
    'Run along the quay',
    'Six kilometres, slow enough to talk.',
    'Jonas Lindqvist',
    runners,
    { tags: ['Sport'], ...pictured('Round the quay by six'), ...featured(5) },
  ],
  [
    'Image',
    'First frost on the yard',
    'Taken from desk 2.15.',
    'Greta Lindholm',
    welcome,
    { attachments: shown('Sunny day', 'Rainy day') },
  ],
  [
    'MediaCollection',
    'Open day in pictures',
    'Four hundred visitors, one lost scarf.',
    'Greta Lindholm',
    showroom,
    { attachments: shown('Sunny day', 'Ice cream: today?', 'Noodle week') },
  ],
  [
    'Text',
    'Cheap watches, write to me',
    'Real ones, nearly.',
    'Chidi Eze',
    welcome,
    { article: '<p>My account was used by somebody else. Please ignore this.</p>' },
  ],
  [
    'Story',
    'R&D: a glaze without lead',
    'Two hundred tiles later.',
    'Ana Ilić',
    researchTopic,
    {
      article:
        '<p>The green took longest.</p><p><img src="blob:https://pellandry.example/1f2e" alt="A green tile"></p>',
      tags: ['R&D', 'Ceramics'],
      attachments: offered('Glaze tests'),
    },
  ],
  ['Page', 'Minutes of March', 'Overtime, bicycles and the third kettle.', 'Ivan Petrov', worksCouncil],
  ['Page', 'Parking at the mill', 'Not settled yet.', 'Hannah Vogt', welcome, { status: 'Draft' }],
  [
    'Text',
    'The tram stops at the gate again',
    'Line 4, from Monday on.',
    'Joost van der Meulen',
    gettingHere,
    pictured('Line 4 stops at the gate'),
  ],
  [
    'Page',
    'Where the first-aid boxes hang',
    'One on each floor, beside the lift.',
    'Hannah Vogt',
    firstAid,
    pictured('First aid on each floor'),
  ],
  [
    'Text',
    'New in the window: the blue bowls',
    'Léa stacked them herself.',
    'Léa Fontaine',
    showroom,
    pictured('Blue bowls, back again'),
  ],
  ['Event', 'Fire drill', 'Ten minutes. Leave your tea.', 'Hannah Vogt', safetyTopic, meeting(6, '10:30', '10:45')],
  ['Question', 'A fourth for Thursday?', 'We play something with trains.', 'Mei Tanaka', boardGames],
  ['Text', 'Chestnut soup is back', 'Until the chestnuts are gone.', 'Emre Yıldız', lunch, { tags: ['Canteen'] }],
  ['Praise', 'A calm voice', 'For a long day on the phones.', 'Zainab Sesay', welcome, praise('Daniel Hughes')],
  ['Story', 'How a handle is pulled', 'Wet hands, one movement.', 'Henrik Dahl', craftTopic, { tags: ['Ceramics'] }],
  ['Text', 'Lost: one grey glove', 'Left hand. Last seen on the roof.', 'Nadia Rahman', welcome],
  [
    'Event',
    'Carving spoons',
    'Knives and plasters are there.',
    'Haruto Sakamoto',
    craftTopic,
    meeting(9, '16:00', '18:00'),
  ],
  ['Text', 'Lift in Mill Yard rests today', 'A new cable. Stairs are good for you.', 'Björn Ångström', welcome],
  ['Image', 'Basket of the month', 'Woven in Huế, carried by Tuyết.', 'Đặng Thị Ánh Tuyết', showroom],
  [
    'Page',
    'Bicycles and where they sleep',
    'Forty hooks, a pump and a key.',
    'Hannah Vogt',
    gettingHere,
    pictured('Where the bicycles sleep'),
  ],
  ['Text', 'Payslips come a day early', 'Because of the holiday.', 'Nadia Rahman', welcome],
  ['Text', 'Trail shoes: a swap', 'Sizes 38 to 46 on the table.', 'Thandi Dlamini', runners, { tags: ['Sport'] }],
  ['Question', 'Which oak for the long table?', 'Samples are in the workshop.', 'Kofi Mensah', craftTopic],
  ['Story', 'From river clay to plate', 'A day with the pit crew.', 'Rosa Quispe', craftTopic],
  ['Text', 'Lift with your knees', 'Olga shows how, at nine.', 'Olga Marchenko', safetyTopic, { tags: ['Safety'] }],
  [
    'Text',
    'The coffee machine has a name',
    'It’s Doris. She needs descaling.',
    'Anneli Tamm',
    welcome,
    pictured('Coffee at three'),
  ],
  [
    'Event',
    'Payroll questions, answered',
    'Bring the odd ones.',
    'Nadia Rahman',
    welcome,
    meeting(1, '13:00', '13:30'),
  ],
  ['Text', 'Fish on Friday, as ever', 'Hake, if the boat comes in.', 'Gift Banda', lunch, { tags: ['Canteen'] }],
  [
    'Praise',
    'Great idea, Amara',
    'The glaze that hides fingerprints.',
    'Ingrid Solberg',
    researchTopic,
    praise('Amara Nwosu'),
  ],
  [
    'Video',
    'How we pack a teapot',
    'Nothing rattles.',
    'Leila Moradi',
    craftTopic,
    { attachments: shown('Kiln opening') },
  ],
  ['Text', 'Printer on two has moved', 'It now faces the sea.', 'Yusuf Abdi', welcome],
  ['Page', 'Travelling for work', 'Trains first. Keep the receipts.', 'Esther Adeyemi', welcome],
  ['Text', 'Snow: who opens the gate?', 'Ivan does. Thank Ivan.', 'Rhys Morgan', gettingHere],
  ['Text', 'Half marathon: we have nine', 'We need a tenth, and a flag.', 'Priya Raman', runners, { tags: ['Sport'] }],
  ['Text', 'Recipe: Sofia’s lemon cake', 'It’s the yoghurt.', 'Sofia Rinaldi', lunch, { tags: ['Canteen', 'Recipes'] }],
  ['Story', 'Thirty years of one lid', 'Zoë has found the first drawing.', 'Clara Nyström', craftTopic],
  [
    'Text',
    'Quiet room is quiet again',
    'The pump next door is fixed.',
    'Björn Ångström',
    welcome,
    pictured('New lamps in the lounge'),
  ],
  ['Question', 'Does the mill have mice?', 'Asking for a sandwich.', 'Arjun Gill', welcome],
  ['Text', 'Stocktaking on Saturday', 'Breakfast is on the house.', 'Luis Ortega', welcome],
  ['Text', 'Goggles, also for a minute', 'Especially for a minute.', 'Kofi Mensah', safetyTopic, { tags: ['Safety'] }],
  ['Event', 'Choir, first rehearsal', 'No notes needed.', 'Dilan Kaya', welcome, meeting(12, '17:15', '18:15')],
  ['Text', 'Rules for the new game shelf', 'Count the pieces. Please.', 'Jin Park', boardGames],
  ['Text', 'Postcards from Porto', 'On the wall by reception.', 'Mateus Brandão', showroom],
  ['Text', 'A prototype that floats', 'Not on purpose, but still.', 'Arjun Gill', researchTopic, { tags: ['R&D'] }],
  ['Page', 'Who repairs what', 'A list that Joost keeps.', 'Joost van der Meulen', welcome],
  [
    'Text',
    'Umbrellas: take one, bring one',
    'There are eleven left.',
    'Anneli Tamm',
    gettingHere,
    pictured('Umbrellas to borrow'),
  ],
  [
    'Praise',
    'Well done, apprentices',
    'Noah’s stool holds three people.',
    'Kofi Mensah',
    craftTopic,
    praise('Noah Whitfield'),
  ],
  ['Text', 'Chairs for the terrace', 'Twelve, slightly different on purpose.', 'Ottoline Pike', craftTopic],
  // Written before there was an editor with blocks.
  [
    'Text',
    'What to pack for the relay',
    'Shoes, a second shirt, and something for the others.',
    'Jonas Lindqvist',
    runners,
    {
      article:
        '<h2>What to pack</h2><p>We start <strong>at eight</strong>, so pack the evening before:</p>' +
        '<ul><li>shoes that have met you</li><li>a second shirt<ul><li>dry</li></ul></li><li>something for the others</li></ul>' +
        '<p>The route is <a href="https://routes.example/harbour">here</a>. Questions to <em>Thandi</em>.</p>',
      tags: ['Sport'],
    },
  ],
  [
    'Event',
    'Relay round the harbour',
    'Four runners, one baton, no hurry.',
    'Jonas Lindqvist',
    runners,
    {
      article:
        '<p>Four runners each, <strong>one baton</strong>.</p><ol><li>Quay</li><li>Bridge</li><li>Lighthouse</li><li>Soup</li></ol>',
      tags: ['Sport'],
      ...meeting(15, '08:00', '11:00'),
    },
  ],
  ['Text', 'Good to have you here', 'Where everything is, in one minute.', 'Maya Okafor', welcome, { tags: ['House'] }],
]

function meeting(day: number, from: string, to: string): Partial<Post> {
  return {
    postSettings: { startAt: onDay(day, from), endAt: onDay(day, to), timeZone: 'Europe/London', isRsvpEnabled: true },
  }
}

function praise(name: string): Partial<Post> {
  return { praise: { praiseType: 'ThankYou', personIds: people(name) } }
}
