/*
 * Describes shelves, each a path of folders with named pictures, and makes of them the folders and
 * any number of contents. shelfFolders turns each path into a chain of folders, and fillShelves
 * deals contents out to the innermost ones. The two agree only because both get their ids from
 * folderIdOf. Apart from the dates, which count back from now, a content follows from its index
 * alone, so the same index gives the same content.
 */
import { RAZEnums, type ContentType } from '~/platform/enums/raz-enums'
import { idOf } from '../core/ids'
import { fromNow, madeDaysAgo } from '../core/times'
import { aylin, canteenLibrary, houseLibrary } from '../people/pellandry'
import { folder, type Content, type Folder } from './content'
import { photoInstead } from './pellandry-photos'

/** What was there before the canteen moved. Aylin has one folder of it. */
export const millYardLibrary = idOf('library Mill Yard')

interface Shelf {
  libraryId: string
  /** The folder, and those around it. */
  path: string
  /** Names of pictures, with the drawing that they show. */
  pictures: Record<string, string>
  /**
   * These go to the innermost folder of the path and not to those around it.
   */
  grants?: Folder['grants']
}

/**
 * fillShelves deals by position in this list, so adding or moving a shelf gives most contents
 * another place and name.
 */
const shelves: Shelf[] = [
  {
    libraryId: houseLibrary,
    path: 'Brand/Logos',
    pictures: { 'Pellandry on white': 'logo', 'Pellandry on blue': 'logo' },
  },
  {
    libraryId: houseLibrary,
    path: 'Brand/Photographs/Buildings/Mill Yard/Roof',
    pictures: { 'Roof terrace': 'terrace', 'View to the harbour': 'harbour', 'View to the old town': 'old-town' },
  },
  {
    libraryId: houseLibrary,
    path: 'Brand/Photographs/Around us',
    pictures: { 'The lake': 'lake', 'Tram 4': 'tram', Woods: 'woods', Meadow: 'meadow', 'The city from above': 'city' },
  },
  {
    libraryId: houseLibrary,
    path: 'Communities',
    pictures: {
      'Five a side': 'football',
      'Climbing wall': 'climbing',
      'Book swap': 'books',
      'Choir practice': 'music',
    },
  },
  {
    libraryId: houseLibrary,
    path: 'R&D',
    pictures: { 'Glaze tests': 'workshop', 'Kiln 3': 'workbench', Rack: 'servers' },
  },
  { libraryId: houseLibrary, path: 'Safety', pictures: { 'Helmets on': 'helmet', 'First aid': 'first-aid' } },
  {
    libraryId: houseLibrary,
    path: 'Welcome',
    pictures: { 'Your keys': 'keys', 'Your desk': 'desk', Lounge: 'lounge' },
  },
  {
    libraryId: canteenLibrary,
    path: 'Menus',
    pictures: { 'Noodle week': 'lunch', 'Monday’s market': 'market', 'Lunch on the roof': 'terrace' },
  },
  { libraryId: canteenLibrary, path: 'Recipes', pictures: { 'Two-day broth': 'lunch', 'Lemon cake': 'cake' } },
  {
    libraryId: canteenLibrary,
    path: 'People',
    pictures: { 'Coffee round': 'coffee', Birthday: 'cake', Delivery: 'bicycle', 'Busy at noon': 'canteen' },
  },
  { libraryId: millYardLibrary, path: 'Building site', pictures: { 'The old mill': 'mill', 'Sail loft': 'sail-loft' } },
  {
    libraryId: millYardLibrary,
    path: 'Canteen opens',
    pictures: { 'First guests': 'canteen', Balloons: 'balloons', 'Rain at the door': 'umbrellas' },
    grants: [{ targetId: aylin.id, targetType: 'User', permission: 'rw' }],
  },
]

/**
 * The id comes from the library and the whole path, so that folders of the same name in different
 * places stay apart.
 */
const folderIdOf = ({ libraryId }: Shelf, path: string) => idOf(`folder ${libraryId} ${path}`)

/**
 * "Brand/Logos" gives two folders, Brand and Logos. A beginning that several shelves share comes
 * up once for each of them, with the same id: Brand appears three times.
 */
export const shelfFolders: Folder[] = shelves.flatMap((shelf) => {
  const names = shelf.path.split('/')
  return names.map((name, depth) => {
    const path = names.slice(0, depth + 1).join('/')
    // The path without its last name leads to the parent; the first name has none and lies at the
    // top.
    const parentId = depth === 0 ? null : folderIdOf(shelf, names.slice(0, depth).join('/'))
    // Either false or the grants themselves; without grants nothing is spread into the folder
    // below.
    const isShared = path === shelf.path && shelf.grants
    const { libraryId, grants } = shelf
    return folder({
      id: folderIdOf(shelf, path),
      name,
      libraryId,
      parentId,
      ...(isShared && { grants }),
      ...madeDaysAgo(300),
    })
  })
})

const {
  Audio,
  Card,
  Document,
  Dynamic_Media,
  External_Content,
  Flash,
  Other,
  PDF,
  PowerPoint,
  Script,
  Spreadsheet,
  Video,
} = RAZEnums.ContentType

/** What the library has written down about cards that were made from the template "Notice". */
const noticeMetadata = [
  { key: 'card.name', value: 'Notice' },
  { key: 'card.version', value: '1.4' },
]

/** Every so many contents, one isn't a picture. */
const otherKinds: [every: number, type: ContentType, details: Partial<Content>][] = [
  [409, Flash, { fileName: 'welcome.swf' }],
  [401, Script, { fileName: 'clock.js', file: 'setInterval(tick, 1000)' }],
  [397, Other, { fileName: 'mill.step', file: 'ISO-10303-21;' }],
  [307, PowerPoint, { fileName: 'safety-talk.pptx' }],
  [301, Dynamic_Media, { dynamicContentType: 'Image', dynamicContentUrl: 'https://cameras.example/mill.jpg' }],
  [211, External_Content, { externalContentType: 'Link', externalContentUrl: 'https://ferries.example/film' }],
  [97, Spreadsheet, { fileName: 'allergens.csv', file: 'dish,contains\r\nNoodles,wheat\r\nBroth,celery\r\n' }],
  [53, Audio, { fileName: 'narration.wav', storedFile: 'narration.wav', nativeDuration: 4000, size: 640_000 }],
  [41, Document, { fileName: 'packing-list.docx', storedFile: 'packing-list.docx', size: 12_000 }],
  [23, Card, { fileName: 'index.html', metadata: noticeMetadata }],
  [17, PDF, { fileName: 'glaze-tests.pdf', storedFile: 'glaze-tests.pdf', size: 180_000 }],
  [
    11,
    Video,
    {
      fileName: 'kiln-opening.webm',
      storedFile: 'kiln-opening.webm',
      nativeDuration: 2000,
      width: 1920,
      height: 1080,
      size: 48_000_000,
    },
  ],
]

/** Of photos from cameras, phones, posters and banners. */
const shapes: [width: number, height: number][] = [
  [6000, 4000],
  [4032, 3024],
  [3024, 4032],
  [1080, 1080],
  [1920, 1080],
  [1080, 1920],
  [5300, 4000],
  [2480, 3508],
  [3000, 1000],
]

/** So many contents, spread over the shelves. They came one after the other, the first one last. */
export const fillShelves = (count: number): Content[] =>
  Array.from({ length: count }, (_, index): Content => {
    // Contents go round the twelve shelves by turns. Index 37 falls on the second shelf, the one
    // of the roof, in round 3.
    const shelf = shelves[index % shelves.length]
    const round = Math.floor(index / shelves.length)
    const pictures = Object.entries(shelf?.pictures ?? {})
    // Each round takes the next picture of the shelf. The roof has three, so round 3 is back at
    // "Roof terrace".
    const [title = '', picture = ''] = pictures[round % pictures.length] ?? []
    // Counts how often the pictures have been gone through: round 3 of three pictures gives 2, and
    // the name "Roof terrace 2". The first time no number is shown.
    const number = Math.floor(round / pictures.length) + 1
    // 7 and 9 have no common divisor, so nine contents in a row get nine different shapes.
    const [width, height] = shapes[(index * 7) % shapes.length] ?? []
    // The first match wins, which is why the rare kinds stand first. Index 10 is a Video, being
    // the last of eleven. Index 186 fits both 17 and 11 and becomes a PDF, as 17 stands higher in
    // the list.
    const [, type, details] = otherKinds.find(([every]) => index % every === every - 1) ?? []
    // Each content is 407 minutes older than the one before it, and the newest is a day old.
    const createdAt = fromNow({ days: -1, minutes: -index * 407 })
    // The order of the spreads matters. Only pictures get a shape and a size, and photoInstead may
    // then replace the shape and the file. The details of other kinds come later, so their file
    // name wins over the drawing, which stays as `picture`. An expiry date can lie on either side
    // of today: index 5 ran out 35 days ago, index 222 has two days left.
    return {
      id: idOf(`content on a shelf ${index}`),
      name: number > 1 ? `${title} ${number}` : title,
      type: type ?? RAZEnums.ContentType.Image,
      libraryId: shelf?.libraryId ?? houseLibrary,
      folderId: shelf && folderIdOf(shelf, shelf.path),
      tags: [...(index % 9 === 0 ? ['summer sale'] : []), ...(index % 4 === 0 ? ['Mill Yard'] : [])],
      fileName: `${picture}.svg`,
      picture: `${picture}.svg`,
      ...(type ? {} : { width, height, size: 900_000 + ((index * 7919) % 80) * 100_000, ...photoInstead(picture) }),
      // Some have had their day.
      ...(index % 31 === 5 && { expiryDate: fromNow({ days: (index % 60) - 40 }) }),
      ...details,
      createdAt,
      updatedAt: createdAt,
    }
  })
