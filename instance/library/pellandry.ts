import type { Organisation } from '../core/data'
import { RAZEnums, type ContentType } from '~/platform/enums/raz-enums'
import { idOf, numberOf } from '../core/ids'
import { newAccount, ownAccount } from '../accounts/pellandry'
import { planContents } from '../maps/pellandry-plans'
import { displayContents } from '../posts/pellandry-displays'
import { libraryFiles } from '../posts/pellandry-library-files'
import { aylin, canteenLibrary, hannah, houseLibrary, maya, zainab } from '../people/pellandry'
import { madeDaysAgo } from '../core/times'
import { photographers } from '../user-groups/pellandry'
import { communityContents, communityFolders, communityLibraries } from './pellandry-communities'
import { playlistContents, playlistFolders } from './pellandry-playlists'
import { photoInstead } from './pellandry-photos'
import { fillShelves, millYardLibrary, shelfFolders } from './pellandry-shelves'
import { lunchMenu } from '../cards/pellandry-menu'
import { type Library, type Folder, type Content, type CardTemplate, attachedFiles } from './content'

const kilnsideLibrary = idOf('library Kilnside')

export const libraries: Library[] = [
  { id: houseLibrary, name: 'House', ...madeDaysAgo(1500) },
  { id: canteenLibrary, name: 'Canteen', ...madeDaysAgo(900) },
  { id: millYardLibrary, name: 'Mill Yard', ...madeDaysAgo(800) },
  { id: photographers, name: 'Photographers', ...madeDaysAgo(300) },
  { id: kilnsideLibrary, name: 'Kilnside', accountId: newAccount.id, ...madeDaysAgo(1) },
  ...communityLibraries,
]

const noticeboards = folder('Noticeboards')
const weeks = Array.from({ length: 250 }, (_, index) => folder(`Week ${index + 1}`, noticeboards.id))
const summer = folder('Summer', noticeboards.id)

export const folders: Folder[] = [
  noticeboards,
  ...weeks,
  // Folders of the same name are fine here, though not in an archive.
  summer,
  { ...folder('Summer', noticeboards.id), id: idOf('folder Summer again') },
  { ...folder('Old server'), isDamaged: true },
  ...shelfFolders,
  ...communityFolders,
  ...playlistFolders,
]

const { Audio, Card, Dynamic_Media, External_Content, HTML_Text, Image, PDF, Video, Web_Page } = RAZEnums.ContentType

/** Made on the days before, from what the library offers. */
const cards = [
  ['Parcels are in the hall', 'Notice', 'orvanti.card.notice'],
  ['The lift is slow today', 'Notice', 'orvanti.card.notice'],
  ['Bicycles go to the back', 'Notice', 'orvanti.card.notice'],
  ['Window cleaning', 'Notice', 'orvanti.card.notice'],
  ['News of the week', 'House news', 'orvanti.card.news'],
  ['News from Porto', 'House news', 'orvanti.card.news'],
  ['Birch today', 'Room, dark', 'orvanti.card.room'],
].map(([name = '', template, templateType], index): Content => ({
  ...content(name, Card, houseLibrary, 'slides/safety.svg'),
  templateId: idOf(`card template ${template}`),
  templateType,
  ...madeDaysAgo(2 + index * 5),
}))

const singleContents: Content[] = [
  ...cards,
  {
    ...content('Lunch menu', Card, canteenLibrary, 'slides/menu.svg'),
    templateId: idOf('card template Chalk board'),
    templateType: 'orvanti.card.menu',
    model: lunchMenu,
    metadata: [
      { key: 'card.name', value: 'Chalk board' },
      { key: 'card.version', value: '2.1' },
    ],
  },
  content('Noodle week', Image, canteenLibrary, 'lunch.svg'),
  { ...content('Low tide at six', Image, photographers, 'harbour.svg'), size: 2_400_000 },
  { ...content('Kiln shelf', Image, photographers, 'workshop.svg'), size: 1_900_000 },
  content('Welcome', Card, houseLibrary, 'slides/welcome.svg'),
  {
    ...content('Roof terrace', Image, houseLibrary, 'terrace.svg'),
    description: 'The terrace opens at noon.',
    article: '<p>The terrace opens at noon.</p><p>Bring a hat, since the awning comes in June.</p>',
  },
  {
    ...content('Harbour tides', Web_Page, houseLibrary, 'harbour.svg'),
    fileName: 'harbour-tides.wpg',
    url: 'https://tides.example/harbour?days=3,4',
  },
  {
    ...content('Ferry times', External_Content, houseLibrary, 'tram.svg'),
    externalContentType: 'Link',
    externalContentUrl: 'https://ferries.example/mill-quay',
  },
  {
    ...content('House rules', HTML_Text, houseLibrary, 'keys.svg'),
    fileName: 'house-rules.html',
    // It was copied from a page elsewhere, with all that was in it.
    text: '<h1>House rules</h1><p>The last one turns off the lights.</p><script>document.body.textContent = "Gone"</script>',
  },
  {
    ...content('Harbour camera', Dynamic_Media, houseLibrary, 'boathouse.svg'),
    dynamicContentType: 'Image',
    dynamicContentUrl: 'https://cameras.example/harbour.jpg',
    updateFrequencyDuration: '00:01:30',
    isAuthenticationRequired: true,
    userName: 'pellandry',
    password: 'low tide',
  },
  {
    ...content('Lunch for everybody', Image, houseLibrary, 'canteen.svg'),
    fileName: 'lunch-for-everybody.jpg',
    storedFile: 'canteen-photo.jpg',
    size: 64_775,
    width: 1600,
    height: 1067,
  },
  {
    ...content('Opening the kiln', Video, houseLibrary, 'workshop.svg'),
    fileName: 'opening-the-kiln.webm',
    storedFile: 'kiln-opening.webm',
    size: 16_966,
    width: 640,
    height: 360,
    metadata: [
      { key: 'Content_Video_Codec', value: 'VP9' },
      { key: 'Content_Video_Fps', value: '25' },
      { key: 'Content_Video_Bitrate', value: '68' },
      { key: 'Content_Video_Duration', value: '2000' },
    ],
  },
  { ...content('Sunny day', Image, houseLibrary, 'meadow.svg'), folderId: weeks[0]?.id },
  { ...content('Rainy day', Image, houseLibrary, 'umbrellas.svg'), folderId: weeks[249]?.id },
  { ...content('Ice cream: today?', Image, houseLibrary, 'lake.svg'), folderId: summer.id },
  {
    ...content('Ice cream: today?', Image, houseLibrary, 'balloons.svg'),
    id: idOf('content Ice cream again'),
    folderId: summer.id,
  },
  { ...content('Ice cream_ today_(1)', Image, houseLibrary, 'market.svg'), folderId: summer.id },
  content('Pellandry logo', Image, houseLibrary, 'logo.svg'),
  content('The old mill', Image, houseLibrary, 'mill-wide.svg'),
  posted('Kiln opening', Video, 'kiln-opening.webm', 16_966, 'workshop.svg'),
  posted('Moving plan', PDF, 'moving-plan.pdf', 21_128),
  posted('Glaze tests', PDF, 'glaze-tests.pdf', 17_874),
  { ...posted('Clay recipes', PDF, 'glaze-tests.pdf', 17_874), fileName: 'clay-recipes.pdf' },
  posted('Narration', Audio, 'narration.wav', 16_044),
  { ...content('Shop front', Image, kilnsideLibrary, 'lounge.svg'), accountId: newAccount.id, ...madeDaysAgo(1) },
  { ...content('Opening hours', Card, kilnsideLibrary, 'workbench.svg'), accountId: newAccount.id, ...madeDaysAgo(1) },
  ...libraryFiles,
  ...displayContents,
  ...planContents,
]

/** So many that nobody finds anything without searching. */
const libraryContents = 1204
const isListed = ({ libraryId, accountId }: Content) => libraryId !== attachedFiles && !accountId

/** The last of them has left, and nobody knows the name any more. */
const authors = [zainab.id, aylin.id, maya.id, zainab.id, hannah.id, idOf('person who left')]

export const contents: Content[] = [
  ...singleContents,
  ...fillShelves(libraryContents - singleContents.filter(isListed).length),
  ...playlistContents,
  ...communityContents,
].map((one) => ({
  createdById: authors[numberOf(one.id, authors.length)],
  ...(one.type === Card && { templateId: idOf('card template Notice'), templateType: 'orvanti.card.notice' }),
  ...one,
}))

const room = { id: idOf('card type room'), key: 'orvanti.card.room', name: 'Room' }
const board = { id: idOf('card type board'), key: 'orvanti.card.schedule.board', name: 'Schedule board' }
const menu = { id: idOf('card type menu'), key: 'orvanti.card.menu', name: 'Menu' }
const notice = { id: idOf('card type notice'), key: 'orvanti.card.notice', name: 'Notice' }
const news = { id: idOf('card type news'), key: 'orvanti.card.news', name: 'News' }

export const cardTemplates: CardTemplate[] = [
  template('Dark-Room', 'Room, dark', room, { category: 'Rooms', tags: ['dark'], picture: 'slides/numbers.svg' }),
  template('Base-Theme', 'Room', room, { category: 'Rooms', tags: ['light'], picture: 'slides/event.svg' }),
  template('Board', 'Rooms today', board, { category: 'Rooms', tags: ['light'], picture: 'slides/directions.svg' }),
  template('Chalk', 'Chalk board', menu, { category: 'Food', tags: ['dark', 'table'], picture: 'slides/menu.svg' }),
  template('Notice', 'Notice', notice, { category: 'Messaging', tags: ['light'], picture: 'slides/safety.svg' }),
  template('House-News', 'House news', news, { category: 'Messaging', tags: ['feed'], picture: 'slides/welcome.svg' }),
]

const librarySettings: Organisation['librarySettings'] = {
  permissionType: 'CustomAccess',
  customAccess: [{ targetId: ownAccount.id, targetType: 'Account', targetName: 'Pellandry', permission: 'r' }],
}

export const records: Organisation = { libraries, folders, contents, cardTemplates, librarySettings }

function folder(name: string, parentId: string | null = null): Folder {
  return { id: idOf(`folder ${name}`), name, libraryId: houseLibrary, parentId, ...madeDaysAgo(400) }
}

function content(name: string, type: ContentType, libraryId: string, picture: string): Content {
  const fileName = picture.split('/').at(-1) ?? ''
  const photo = type === Image ? photoInstead(picture) : {}
  return {
    id: idOf(`content ${name}`),
    name,
    type,
    libraryId,
    tags: [],
    fileName,
    picture,
    ...photo,
    ...madeDaysAgo(120),
  }
}

/** What people attached to posts lies in no library. */
function posted(name: string, type: ContentType, storedFile: string, size: number, picture?: string): Content {
  const id = idOf(`content ${name}`)
  const shared = { id, name, type, libraryId: attachedFiles, tags: [], fileName: storedFile, storedFile, size }
  return { ...shared, ...(picture && { picture }), ...madeDaysAgo(30) }
}

function template(
  key: string,
  name: string,
  cardTemplateType: CardTemplate['cardTemplateType'],
  details: Pick<CardTemplate, 'category' | 'tags' | 'picture'>,
): CardTemplate {
  return { id: idOf(`card template ${name}`), key, name, cardTemplateType, ...details, ...madeDaysAgo(700) }
}
