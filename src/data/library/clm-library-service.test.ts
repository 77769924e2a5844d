import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { folder, library as libraryOf } from '~instance/library/content'
import { workspaceService } from '~/data/uploads/workspace-service'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { openPort } from '~/testing/port'
import { clmLibraryService as library } from './clm-library-service'
import type { LibraryEvent } from './library-events'

type Instance = Awaited<ReturnType<typeof startInstance>>

const house = libraryOf({ name: 'House' })
const menus = folder({ name: 'Menus', libraryId: house.id })
let data: Instance['data']
let network: Instance['network']
const listen = openPort()
const heard: LibraryEvent[] = []
const hear = (event: LibraryEvent) => void heard.push(event)
const states = () => heard.map(({ state }) => state)

beforeEach(async () => {
  ;({ data, network } = await startInstance({ libraries: [house], folders: [menus], as: maya }))
  await listen()
  heard.length = 0
  library.subscribe(hear)
})
afterEach(() => {
  library.unsubscribe(hear)
  vi.restoreAllMocks()
})

const file = (name: string) => new File(['12345'], name, { type: 'application/octet-stream' })

test('chosen files go to a workspace, and screens that show uploads hear of it', async () => {
  const chosen = [file('menu.txt'), file('trap.exe')]
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function choose(this: HTMLInputElement) {
    Object.defineProperty(this, 'files', { value: chosen })
    this.dispatchEvent(new Event('change'))
  })
  const options = { acceptedExt: ['.txt'] }
  const files = await library.openFileBrowser(options)
  expect(files.map(({ invalidFileType = false }) => invalidFileType)).toEqual([false, true])
  await expect(library.openFileBrowser({ ...options, strictExtCheck: true })).rejects.toContain(
    'Choose a file that ends in .txt.',
  )

  const workspace = { uploadUrl: '', ...(await workspaceService.createWorkspace()) }
  const { filesUploaded, filesFailed } = await library.uploadFileToWorkspace(workspace, files, options)
  expect(filesUploaded).toMatchObject([
    { name: 'menu.txt', workspaceItem: { remoteUrl: expect.stringMatching(/^http/) } },
  ])
  expect(filesFailed).toMatchObject([{ name: 'trap.exe' }])
  expect(states()).toEqual(['submitted', 'success', 'complete'])
  await expect(library.uploadFileToWorkspace(workspace, [file('b.exe')], options)).rejects.toThrow(
    'No file has arrived.',
  )
})

test('files become contents of a folder one by one, each once, and say why they don’t', async () => {
  network.troubles.push({ request: 'POST /api/v3/libraries/contents', effect: 'is done, but its answer is lost' })
  const created: string[] = []
  const upload = library.uploadFilesToLibrary(
    [file('lake.jpg'), file('Plan.PDF'), new File([' '], 'minutes.docx'), new File([], 'photo.jpg'), file('trap.exe')],
    { onContentCreated: ({ content, file: sent }) => void created.push(`${content.name} from ${sent.name}`) },
    { libraryId: house.id, folderId: menus.id, tags: ['summer'] },
  )
  const { filesUploaded, filesFailed } = await upload
  expect(filesUploaded.map(({ name }) => name)).toEqual(['lake.jpg', 'Plan.PDF'])
  expect(filesFailed.map(({ name, error, errorProcess }) => [name, error, errorProcess])).toEqual([
    ['minutes.docx', 'This document is empty.', true],
    ['photo.jpg', 'There is nothing in this file.', undefined],
    ['trap.exe', 'Pellandry takes no programs.', false],
  ])
  // Nothing can be done about that file.
  expect(filesFailed.find(({ name }) => name === 'trap.exe')?.tryAgain).toBeUndefined()
  expect(created.toSorted()).toEqual(['Plan from Plan.PDF', 'lake from lake.jpg'])
  const place = { libraryId: house.id, folderId: menus.id, tags: ['summer'] }
  expect(data.contents.all()).toMatchObject([
    { ...place, name: 'lake', type: 'Image', fileName: 'lake.jpg', size: 5 },
    { ...place, name: 'Plan', type: 'PDF', fileName: 'Plan.pdf' },
  ])
  // Lists show them where they lie.
  const news = heard.filter(({ type }) => type === ConsoleEventEnums.Library.ContentCreate)
  expect(news).toMatchObject([{ items: [{ folderId: menus.id }] }, { items: [{ folderId: menus.id }] }])
})

test('nobody has to choose a file', async () => {
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function leave(this: HTMLInputElement) {
    this.dispatchEvent(new Event('cancel'))
  })
  expect(await library.openFileBrowser()).toEqual([])
})

test('whoever opens a content learns how the editor ended, and so do the lists', async () => {
  registerDialogs({ clmContentEditor: async () => ({ default: () => null }) })
  const content = { id: '7' }
  const dialog = () => openDialogs.at(-1)?.props

  const saved = library.openContentEditor({ content })
  dialog()?.close({ content: [content] })
  expect(await saved).toEqual({ content: [content] })
  const left = library.openContentEditor({ content })
  void dialog()?.dismiss('transition')
  expect(await left).toBe('transition')
  const cancelled = library.openContentEditor({ content })
  void dialog()?.dismiss('escape key press')
  expect(await cancelled).toBe('cancel')
  expect(states()).toEqual(['open', 'close', 'open', 'transition', 'open', 'cancel'])
})
