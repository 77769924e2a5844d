/*
 * Tests downloads from the choice of folders to the saved file. The archive tests run
 * `processDownloadContents` against an instance that is started afresh each time with the folders
 * and contents below. The naming tests call `findPaths` and `contentToFileListing` directly with
 * small records of their own. The last two catch the click on the download link, which shows what
 * would be saved without saving it.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { content, folder, library } from '~instance/library/content'
import { clmMapper } from '~/data/library/clm-mapper'
import { libraryService } from '~/data/library/library-service'
import { workspaceService } from '~/data/uploads/workspace-service'
import type { Content } from '~/data/library/content'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { downloadService } from './download-service'
import { contentToFileListing, findPaths } from './file-listing'

const { id: libraryId } = library({ name: 'House' })
const noticeboards = folder({ name: 'Noticeboards', libraryId })
const within = (name: string) => folder({ name, libraryId, parentId: noticeboards.id })
/** More than a page of them. */
const weeks = Array.from({ length: 250 }, (_, index) => within(`Week ${index + 1}`))
const summer = within('Summer')
// Folders of the same name are fine here, though not in an archive.
const again = { ...summer, id: 'summer again' }
const folders = [noticeboards, ...weeks, summer, again, folder({ name: 'Old server', libraryId, isDamaged: true })]

const drawing = (name: string, folderId?: string) => content({ name, libraryId, folderId, picture: 'lake.svg' })
/**
 * Three files in "Summer" compete for names once ":" and "?" have become "_": two want "Ice cream_
 * today_", and the third already bears the "(1)" that the second of them would get. The other two
 * lie in the first and the last week, so both turn up only if the folders are read beyond one
 * page.
 */
const contents = [
  drawing('Sunny day', weeks[0]?.id),
  drawing('Rainy day', weeks[249]?.id),
  drawing('Ice cream: today?', summer.id),
  { ...drawing('Ice cream: today?', summer.id), id: 'ice cream again' },
  drawing('Ice cream_ today_(1)', summer.id),
]

let data: Awaited<ReturnType<typeof startInstance>>['data']

beforeEach(async () => {
  ;({ data } = await startInstance({ folders, contents, as: maya }))
})

/**
 * A name that the instance doesn't know fails the test here, before any download starts.
 */
const find = async (name: string) => {
  const id = data.folders.all().find((one) => one.name === name)?.id ?? expect.fail(name)
  return libraryService.getFolder(id)
}

/** The names in an archive, out of its directory. */
function namesIn(archive: Buffer): string[] {
  const names: string[] = []
  // In a zip's directory, each entry starts with this signature and 46 fixed bytes. The length of
  // the name is a 16-bit number at offset 28, and the name itself follows at 46. `indexOf` answers
  // -1 after the last entry, which ends the loop.
  for (let at = archive.indexOf('PK\u0001\u0002'); at >= 0; at = archive.indexOf('PK\u0001\u0002', at + 46)) {
    names.push(archive.toString('utf8', at + 46, at + 46 + archive.readUInt16LE(at + 28)))
  }
  return names.toSorted()
}

test('the archive of a large folder holds every file under a name of its own', async () => {
  const counts: number[] = []
  const preparing = downloadService.processDownloadContents([await find('Noticeboards')])
  // `onProgress` gives back the task, so it can be listened to and awaited in one go.
  const { workspace, task } = await preparing.onProgress(({ loaded }) => counts.push(loaded))
  const readTask = () => workspaceService.getZipTaskStatus(workspace.id, task.id)
  // The task resolves when packing has begun, not when it is done, so the address of the file is
  // read only after the status says "Success".
  await expect.poll(async () => (await readTask()).status).toBe('Success')
  const { fileUrl = '' } = await readTask()
  const archive = await (await fetch(fileUrl)).arrayBuffer()
  expect(namesIn(Buffer.from(archive))).toEqual(
    [
      'Noticeboards/Summer/Ice cream_ today_(1).svg',
      'Noticeboards/Summer/Ice cream_ today_(1)(1).svg',
      'Noticeboards/Summer/Ice cream_ today_.svg',
      'Noticeboards/Week 1/Sunny day.svg',
      'Noticeboards/Week 250/Rainy day.svg',
    ].toSorted(),
  )
  // `loaded` counts files, and the last report has to match the five contents above.
  expect(counts.at(-1)).toBe(5)
})

// "Week 1" has a file, but the damaged folder beside it fails the whole listing. "Week 7" can be
// read and is empty.
test.each([
  [['Week 1', 'Old server'], 'Error generating the download file listing'],
  [['Week 7'], 'You can not download a folder that has no files'],
])('%j isn’t packed, and people hear why', async (names, complaint) => {
  const chosen = await Promise.all(names.map(find))
  await expect(downloadService.processDownloadContents(chosen)).rejects.toThrow(complaint)
})

test('a download that is given up leaves no workspace behind', async () => {
  const preparing = downloadService.processDownloadContents([await find('Noticeboards')])
  await new Promise<void>((resolve) => {
    preparing.onProgress(() => {
      // Cancelling waits until a workspace exists. Otherwise the list could be empty because none
      // was made yet, and the test would pass without a deletion.
      if (data.workspaces.all().length === 0) return
      preparing.cancel()
      resolve()
    })
  })
  // `cancel` doesn't wait for the deletion, hence the polling.
  await expect.poll(() => data.workspaces.all()).toHaveLength(0)
})

test('folders of one name lie beside each other, and none leads out of the archive', () => {
  // The position serves as the id. The second "a" becomes "a(1)", which pushes the folder really
  // called "a(1)" to "a(1)(1)". The "a" inside the first one keeps its name, since names only have
  // to differ within one parent.
  const top = ['a', 'a', 'a(1)', '..', 'x/y'].map((name, id) => ({ id: `${id}`, name }))
  const below = [
    { id: 'in a', name: 'a', parentId: '0' },
    { id: 'lost', name: 'b', parentId: 'elsewhere' },
  ]
  // "lost" has no entry, because its parent is in neither list.
  expect(Object.fromEntries(findPaths(top, below))).toEqual({
    0: 'a/',
    1: 'a(1)/',
    2: 'a(1)(1)/',
    3: '_./',
    4: 'x_y/',
    'in a': 'a/a/',
  })
})

test('a file is named for its content, and a card comes packed', () => {
  const sent = (name: string, type: Content['type'], contentUrl: string, folderId?: string) =>
    clmMapper.mapContent({ id: name, name, type, contentUrl, folderId })
  // The card's ".html" turns into ".zip" while the folder "my.html/" stays as it is. The last
  // "menu" finds "menu" and "menu(1)" taken and gets "(2)", and its extension comes from the path,
  // not from the ".gif" in the query.
  const listing = contentToFileListing(
    [
      sent('menu', 'Card', 'https://a.example/menu.html', 'pages'),
      sent('menu', 'Image', 'https://a.example/1.png'),
      sent('menu(1)', 'Image', 'https://a.example/2.png'),
      sent('menu', 'Image', 'https://a.example/3.png?x=1.gif'),
      sent('price: 1/2', 'PDF', 'https://a.example/p.pdf'),
    ],
    new Map([['pages', 'my.html/']]),
  )
  expect(listing.map(({ destinationPath }) => destinationPath)).toEqual([
    'my.html/menu.zip',
    'menu.png',
    'menu(1).png',
    'menu(2).png',
    'price_ 1_2.pdf',
  ])
  expect(listing[1]?.sourcePath).toMatch(/\/contents\/menu$/)
  // The slash in this id has to arrive encoded, or it would read as part of the address. The final
  // dot asks for a token that isn't empty.
  expect(listing[4]?.sourcePath).toMatch(/\/app\/download\.aspx\?id=price%3A%201%2F2&t=./)
})

// Browsers ignore `download` for files of another origin and would open them in place of the
// client, so such a link gets a tab of its own.
test.each([
  ['/console/samples/people.xlsx', ''],
  ['data:text/json;charset=utf-8,%7B%7D', ''],
  ['https://elsewhere.example/plan.pdf', '_blank'],
])('saving %s doesn’t take the place of the client', async (address, target) => {
  const clicked = vi.fn((event: Event) => event.preventDefault())
  document.addEventListener('click', clicked, { once: true })
  await downloadService.downloadFile(address, 'file')
  expect(clicked.mock.lastCall?.[0].target).toMatchObject({ download: 'file', target })
})

// A spreadsheet is a zip and starts with "PK". In the text, "007" keeps its zeros, and 40,000
// letters are cut to 32,767.
test.each([
  [undefined, 'Connector Logs.xlsx', /^PK/],
  ['.csv', 'Connector Logs.csv', /^\uFEFF"code","log"\r\n"007","x{32767}"$/],
])('a table with the extension %s is saved as %s', async (extension, name, content) => {
  let saved = new Blob()
  URL.createObjectURL = (blob: Blob) => {
    saved = blob
    return '#'
  }
  URL.revokeObjectURL = () => {}
  const clicked = vi.fn((event: Event) => event.preventDefault())
  document.addEventListener('click', clicked, { once: true })
  await downloadService.downloadXLSX([{ code: '007', log: 'x'.repeat(40_000) }], 'Connector Logs', extension)
  expect(clicked.mock.lastCall?.[0].target).toMatchObject({ download: name })
  // `Buffer` keeps the byte order mark that the pattern looks for, whereas `text()` of the blob
  // would drop it.
  expect(Buffer.from(await saved.arrayBuffer()).toString()).toMatch(content)
})
