/*
 * Makes the contents that fill playlists: a picture for each meal of the canteen, three years of
 * photos and one film. Names, drawings and dates follow from positions in the lists, so a change
 * in the order or length of a list changes the contents made from it. Folders are made first,
 * because the contents refer to them by id.
 */
import { RAZEnums } from '~/platform/enums/raz-enums'
import { idOf } from '../core/ids'
import { fromNow, madeDaysAgo } from '../core/times'
import { canteenLibrary, houseLibrary } from '../people/pellandry'
import { content, folder, type Content, type Folder } from './content'

const meals = folder({ name: 'Meals', libraryId: canteenLibrary, ...madeDaysAgo(30) })

/** What the canteen shows through a week, with the hours at which it is on the table. */
export const meal = {
  breakfast: ['Porridge with plums', 'Eggs and greens', 'Rye and herring', 'Pancakes', 'Warm figs'],
  lunch: [
    'Two-day broth',
    'Leek pie',
    'Noodles with sesame',
    'Baked trout',
    'Barley and beets',
    'Stuffed cabbage',
    'Pea soup',
    'Lentils and lemon',
    'Fish on a roll',
    'Mushroom dumplings',
  ],
  cake: [
    'Lemon cake',
    'Plum crumble',
    'Poppy-seed rolls',
    'Carrot cake',
    'Cheesecake',
    'Almond tart',
    'Cinnamon buns',
    'Apple cake',
    'Walnut slice',
    'Honey cake',
  ],
} as const

/**
 * Needs the same keys as `meal`. The drawings take turns: "Two-day broth" gets lunch.svg, "Leek
 * pie" canteen.svg and "Noodles with sesame" lunch.svg again.
 */
const pictures = { breakfast: ['coffee', 'market'], lunch: ['lunch', 'canteen'], cake: ['cake'] }

/**
 * Object.keys answers plain strings, hence the cast. The time of day becomes the tag of the meal.
 */
const mealContents = (Object.keys(meal) as (keyof typeof meal)[]).flatMap((time) =>
  meal[time].map((name, index) =>
    content({
      name,
      libraryId: canteenLibrary,
      folderId: meals.id,
      tags: [time],
      picture: `${pictures[time][index % pictures[time].length]}.svg`,
      ...madeDaysAgo(25 - index),
    }),
  ),
)

const years = [2024, 2025, 2026]
/**
 * One photo a day. With more than 365, the days of one folder would run into those of the next
 * older one.
 */
const photosAYear = 350
const motifs: [name: string, picture: string][] = [
  ['Boats at the quay', 'harbour'],
  ['Roof terrace', 'terrace'],
  ['Old town', 'old-town'],
  ['Tram 4', 'tram'],
  ['Kiln 3', 'workshop'],
  ['Sail loft', 'sail-loft'],
  ['The lake', 'lake'],
  ['Meadow', 'meadow'],
  ['Boathouse', 'boathouse'],
]

/**
 * The folder of 2026 is 365 days old and that of 2024 is 1095, which is older than the photos in
 * them.
 */
export const photoYears: Folder[] = years.map((year) =>
  folder({ name: `Photos of ${year}`, libraryId: houseLibrary, ...madeDaysAgo((2027 - year) * 365) }),
)

/** More than anybody looks at, day after day. */
const photos = photoYears.flatMap(({ id: folderId, name: year }, yearIndex) =>
  Array.from({ length: photosAYear }, (_, index): Content => {
    // Each year starts one motif further on: the first photo of 2024 shows the quay, that of 2025
    // the roof terrace.
    const [motif = '', picture] = motifs[(index + yearIndex) % motifs.length] ?? []
    // Counts back from today: the last folder covers days 0 to 349, the one before it 365 to 714,
    // the first 730 to 1079.
    const day = fromNow({ days: -index - (years.length - 1 - yearIndex) * 365 })
    // `year` holds the whole name of the folder, so the ids are made from texts such as "Photos of
    // 2024, number 0".
    return {
      ...content({ name: `${motif}, ${day.slice(0, 10)}`, libraryId: houseLibrary, folderId }),
      id: idOf(`${year}, number ${index}`),
      picture: `${picture}.svg`,
      createdAt: day,
      updatedAt: day,
    }
  }),
)

export const harbourFilm: Content = content({
  name: 'A day at the harbour',
  type: RAZEnums.ContentType.Video,
  libraryId: houseLibrary,
  fileName: 'harbour-film.webm',
  storedFile: 'harbour-film.webm',
  picture: 'harbour.svg',
  nativeDuration: 95_000,
  width: 640,
  height: 360,
  ...madeDaysAgo(12),
})

export const playlistFolders: Folder[] = [meals, ...photoYears]
export const playlistContents: Content[] = [...mealContents, harbourFilm, ...photos]
