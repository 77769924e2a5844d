/*
 * Makes the libraries of two communities, with the folders and files in them, as sample data. The
 * libraries come first, then the folders that need their ids, then the contents that need both.
 * The kiln gets a long run of generated pictures and a few papers, the runners just three pictures
 * at the top of their library.
 */
import { RAZEnums } from '~/platform/enums/raz-enums'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import { content, folder, library, type Content, type Folder, type Library } from './content'

const kiln = library({
  name: 'Friends of the kiln',
  communityId: idOf('community Friends of the kiln'),
  membersMay: 'Read',
  ...madeDaysAgo(200),
})
const runners = library({
  name: 'Harbour runners',
  communityId: idOf('community Harbour runners'),
  membersMay: 'Write',
  ...madeDaysAgo(90),
})
export const communityLibraries: Library[] = [kiln, runners]

/**
 * A folder is made before its library's contents, since they refer to it by id.
 */
const firings = folder({ name: 'Firings', libraryId: kiln.id, ...madeDaysAgo(190) })
const guides = folder({ name: 'How to', libraryId: kiln.id, ...madeDaysAgo(190) })
export const communityFolders: Folder[] = [firings, guides]

const { Audio, PDF, Video } = RAZEnums.ContentType

/**
 * Names and drawings are paired by position, and both lists are walked with `index % 8`, so they
 * must stay eight long. Index 9 gives "Glaze, firing 2" with workbench.svg. As 9 can be divided by
 * 3, that picture lies at the top of the library and not in Firings.
 */
const motifs = ['Bowls', 'Glaze', 'Kiln door', 'First light', 'Shelves', 'The old kiln', 'Market day', 'Tall vases']
const pictures = ['workshop', 'workbench', 'market', 'mill', 'coffee', 'harbour', 'balloons', 'lounge']

/** The kiln has forty files, more than come with one page. */
const firingPictures = Array.from({ length: 34 }, (_, index): Content => ({
  ...content({ name: `${motifs[index % 8]}, firing ${Math.floor(index / 8) + 1}`, libraryId: kiln.id }),
  ...(index % 3 > 0 && { folderId: firings.id }),
  picture: `${pictures[index % 8]}.svg`,
  fileName: `${pictures[index % 8]}.svg`,
  size: 800_000 + index * 70_000,
  width: [1600, 1200, 2400][index % 3],
  height: [1067, 1600, 1350][index % 3],
  ...madeDaysAgo(10 + index * 5),
}))

/**
 * The details come last and win over what stands before them: "Opening the door" starts as a PDF
 * of 180,000 bytes and ends as a Video of 16,966.
 */
const paper = (name: string, storedFile: string, details: Partial<Content> = {}): Content => ({
  ...content({ name, libraryId: kiln.id, type: PDF, fileName: storedFile, size: 180_000, ...madeDaysAgo(60) }),
  storedFile,
  ...details,
})

/**
 * 34 pictures and six papers make the forty files of the kiln. The three of the runners are 3, 10
 * and 17 days old.
 */
export const communityContents: Content[] = [
  ...firingPictures,
  paper('What a kiln costs', 'glaze-tests.pdf'),
  paper('Glazes that hold', 'glaze-tests.pdf', { folderId: guides.id }),
  paper('Packing bowls', 'moving-plan.pdf', { folderId: guides.id }),
  paper('Safe at the kiln', 'moving-plan.pdf', { folderId: guides.id }),
  paper('Opening the door', 'kiln-opening.webm', { type: Video, picture: 'workshop.svg', size: 16_966 }),
  paper('How a good bowl sounds', 'narration.wav', { type: Audio, size: 16_044 }),
  ...['Round the quay', 'Over the bridge', 'Finish line'].map((name, index) =>
    content({
      name,
      libraryId: runners.id,
      picture: ['track.svg', 'old-town.svg', 'harbour.svg'][index],
      size: 1_200_000,
      ...madeDaysAgo(7 * index + 3),
    }),
  ),
]
