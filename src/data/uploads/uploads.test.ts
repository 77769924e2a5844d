import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { folder, library } from '~instance/library/content'
import { setGlobalConfigData } from '~/platform/environment'
import { openPanes, registerPanes } from '~/platform/panes'
import { configurationService } from '~/platform/requests/configuration-service'
import { authenticationService } from '~/platform/session/authentication-service'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { openPort } from '~/testing/port'
import { isFileTypeAccepted } from './file-checks'
import { uploadList } from './upload-list'
import { uploadService } from './upload-service'
import { createUploadWorkspaces } from './upload-workspaces'
import { readWorkspaceItem, type UploadedFile, type UploadOptions } from './uploaded-file'
import type { UploadAddress } from './uploader'
import type { Workspace } from './workspace'
import { workspaceService } from './workspace-service'

type Instance = Awaited<ReturnType<typeof startInstance>>

const house = library({ name: 'House' })
const plans = folder({ name: 'Plans', libraryId: house.id })
const listen = openPort(() => road)
/** Chunks wait for it. */
let road = Promise.resolve()
let workspace: Workspace
let data: Instance['data']
let network: Instance['network']

beforeAll(() => registerPanes({ uploadPane: async () => ({ default: () => null }) }))
beforeEach(async () => {
  ;({ data, network } = await startInstance({ libraries: [house], folders: [plans], as: maya }))
  await listen()
  workspace = (await workspaceService.createWorkspace()) ?? expect.fail('no workspace')
})

const megabyte = 1024 * 1024
// Not called pictures, since jsdom never says that one has loaded.
const file = (name: string, size = 10) => new File(['x'.repeat(size)], name, { type: 'application/octet-stream' })
const namesOf = (files: UploadedFile[]) => files.map(({ name }) => name)
const pane = () => openPanes.map(({ props }) => props.model).find((model) => 'onPaneEvent' in model)
const paneFiles = () => namesOf([...(pane()?.files ?? [])])

function holdUploads(): () => void {
  let open = () => {}
  road = new Promise((resolve) => (open = resolve))
  return () => open()
}

/** An element of a screen, and what its screen hears. */
function uploader(options: UploadOptions = {}, target: UploadAddress = workspace.uploadUrl) {
  const heard: string[] = []
  const all: UploadedFile[] = []
  const element = document.createElement('button')
  uploadService.registerBrowseButton(element, {
    onFilesAdded: ({ files }) => heard.push(`batch ${namesOf(files)}`),
    onFileAdded: ({ file: added }) => void all.push(added),
    onFileError: ({ name }, message) => heard.push(`${name}: ${message}`),
    onFilesUploadComplete: (good, bad) => heard.push(`end ${namesOf(good)} | ${namesOf(bad)}`),
    ...options,
  })
  uploadService.updateUploadTargetByUrl(element, target)
  const send = (...files: File[]) => uploadService.addFiles(element, files)
  return { heard, all, element, send }
}

test('a large file arrives whole, each chunk with the token of its moment', async () => {
  const tokens = vi.spyOn(authenticationService, 'getHeaderToken')
  const { heard, all, send } = uploader()
  send(file('plan.png', 3.5 * megabyte))
  await expect.poll(() => heard).toEqual(['batch plan.png', 'end plan.png | '])
  expect(tokens).toHaveBeenCalledTimes(4)

  const [{ remoteUrl } = { remoteUrl: '' }] = all.map(readWorkspaceItem)
  expect((await (await fetch(remoteUrl)).blob()).size).toBe(3.5 * megabyte)
  expect(await workspaceService.getWorkspaceFileListing(workspace.id)).toMatchObject({ items: [{ remoteUrl }] })
})

test('a file waits while a hotel’s network answers for the server', async () => {
  const { all, heard, send } = uploader()
  const reachServer = globalThis.fetch
  globalThis.fetch = async () => new Response('<!doctype html><title>Welcome to Hotel Seeblick</title>')
  send(file('plan.png'))
  await expect.poll(() => all[0]?.isWaiting).toBe(true)
  globalThis.fetch = reachServer
  await expect.poll(() => heard.at(-1)).toBe('end plan.png | ')
})

test('a file goes up with the login, also to a host that has only files, and ends when that one takes no login', async () => {
  setGlobalConfigData({ apiUrl: window.location.origin, instanceUrl: window.location.origin })
  configurationService.refreshUrls()
  const { all, heard, send } = uploader()
  send(file('plan.png'))
  await expect.poll(() => heard.at(-1)).toBe('end plan.png | ')

  const reachServer = globalThis.fetch
  const refuse = () => new Response('', { status: 401, headers: { 'Access-Control-Allow-Origin': '*' } })
  globalThis.fetch = async (input, init) =>
    input instanceof Request && input.method === 'POST' ? refuse() : reachServer(input, init)
  send(file('menu.png'))
  await expect.poll(() => heard.at(-1)).toBe('end  | menu.png')
  expect(all[1]?.error).toMatch(/sign in again/)

  // Whoever has been signed out may come back.
  globalThis.fetch = async () => refuse()
  send(file('roof.png'))
  await expect.poll(() => all[2]?.isWaiting).toBe(true)
  all[2]?.cancel()
  globalThis.fetch = reachServer
})

test('chunks and answers that get lost only delay a file', async () => {
  network.troubles.push({ request: `${workspace.id}/files`, effect: 'gets lost every third time' })
  const { all, heard, send } = uploader()
  send(file('film.webm', 2.5 * megabyte))
  await expect.poll(() => heard.at(-1)).toBe('end film.webm | ')
  // Here the answer to its last chunk.
  network.troubles = [{ request: `${workspace.id}/files`, effect: 'is done, but its answer is lost' }]
  send(file('plan.png'))
  await expect.poll(() => all[1]?.isWaiting).toBe(true)
  network.troubles = []
  await expect.poll(() => heard.at(-1)).toBe('end plan.png | ')

  const { items } = await workspaceService.getWorkspaceFileListing(workspace.id)
  expect(items).toEqual(all.map(readWorkspaceItem))
  const sizes = items.map(async ({ remoteUrl }) => (await (await fetch(remoteUrl)).blob()).size)
  expect(await Promise.all(sizes)).toEqual([2.5 * megabyte, 10])
})

test('what failed since its workspace was gone arrives with another try', async () => {
  const { findTarget } = createUploadWorkspaces()
  const { all, heard, send } = uploader({}, findTarget)
  send(file('first.png'))
  await expect.poll(() => heard.at(-1)).toBe('end first.png | ')
  data.workspaces.all().forEach(({ id }) => data.workspaces.remove(id))
  send(file('second.png'))
  await expect.poll(() => heard.at(-1)).toBe('end  | second.png')
  all[1]?.tryAgain?.()
  await expect.poll(() => heard.at(-1)).toBe('end second.png | ')
  expect(all[1]).toMatchObject({ status: 'success', error: undefined, tryAgain: undefined })
})

test('a file for a library becomes a content of its folder', async () => {
  const { all, element, heard, send } = uploader()
  uploadService.updateUploadTarget(element, plans.id, plans.libraryId)
  send(file('Roof_plan.png'))
  await expect.poll(() => heard.at(-1)).toBe('end Roof_plan.png | ')
  expect(data.contents.find(all[0]?.contentId)).toMatchObject({ name: 'Roof_plan', folderId: plans.id })
})

test('every batch ends once, with its own files, whatever became of them', async () => {
  const { heard, all, send } = uploader({ acceptedExt: ['.PNG', '.exe'], onFilesAdded: undefined })
  send(file('a.png'), file('setup.exe'), file('notes.txt'))
  await expect.poll(() => heard.at(-1)).toBe('end a.png | setup.exe,notes.txt')
  send(file('more.txt'))
  await expect.poll(() => heard.at(-1)).toBe('end  | more.txt')
  const letGo = holdUploads()
  send(file('b.png'))
  await expect.poll(() => all.at(-1)?.name).toBe('b.png')
  all.at(-1)?.cancel()
  letGo()
  await expect
    .poll(() => heard)
    .toEqual([
      'setup.exe: Pellandry takes no programs.',
      'end a.png | setup.exe,notes.txt',
      'end  | more.txt',
      'end  | ',
    ])
  expect(all.find(({ name }) => name === 'notes.txt')?.error).toContain('notes.txt')
})

test.each(['onFilesAdded', 'onFilesSubmitted'] as const)(
  'a file that is cancelled in %s doesn’t go up, and the next one does',
  async (moment) => {
    const { heard, send } = uploader({ onFilesAdded: undefined, [moment]: cancelFirst })
    send(file('a.png'), file('b.png'))
    await expect.poll(() => heard).toEqual(['end b.png | '])
    expect(await workspaceService.getWorkspaceFileListing(workspace.id)).toMatchObject({ size: 1 })
  },
)
const cancelFirst = ({ files }: { files: UploadedFile[] }) => files[0]?.cancel()

test('no more and no larger files than there may be', async () => {
  const none = uploader({ maxFiles: 0 })
  none.send(file('a.png'))
  await expect.poll(() => none.all[0]?.error).toBe('Max file upload limit reached.')
  const small = uploader({ maxFileSize: 5 })
  small.send(file('a.png'))
  await expect.poll(() => small.all[0]?.error).toBe('Files can be up to 5 B.')
  const two = uploader({ maxFiles: 2 })
  two.send(file('a.png'), file('b.png'), file('c.png'))
  await expect.poll(() => two.heard.at(-1)).toBe('end a.png,b.png | c.png')
})

test('the pane holds the files of those who want it, and closing it ends only these', async () => {
  const [shown, hidden] = [uploader({ showUploadPanel: true }), uploader()]
  const letGo = holdUploads()
  hidden.send(file('hidden.png'))
  shown.send(file('one.png'), file('two.png'))
  await expect.poll(() => paneFiles()).toEqual(['one.png', 'two.png'])
  await expect.poll(uploadList.countActive).toBe(3)

  pane()?.onPaneEvent({ type: 'close' })
  expect(openPanes).toHaveLength(0)
  await expect.poll(() => shown.heard.at(-1)).toBe('end  | ')
  letGo()
  await expect.poll(() => hidden.heard.at(-1)).toBe('end hidden.png | ')

  shown.send(file('later.png'))
  await expect.poll(() => paneFiles()).toEqual(['later.png'])
  await expect.poll(() => shown.heard.at(-1)).toBe('end later.png | ')
  uploadService.closeUploadNotificationPane()
  expect(openPanes).toHaveLength(0)
})

test('the pane stays for failures, and while a file is being made a content of', async () => {
  let finish = () => {}
  const isMade = new Promise<void>((resolve) => (finish = resolve))
  const { heard, send } = uploader({ showUploadPanel: true, processFileCallback: () => isMade })
  send(file('a.png'), file('setup.exe'))
  send(file('b.msi'))
  await expect.poll(() => heard.at(-1)).toBe('end  | b.msi')
  uploadService.closeUploadNotificationPane()
  expect([paneFiles(), uploadList.countActive()]).toEqual([['a.png', 'setup.exe', 'b.msi'], 1])

  const closing = new Event('beforeunload', { cancelable: true })
  window.dispatchEvent(closing)
  expect(closing.defaultPrevented).toBe(true)

  finish()
  await expect.poll(() => heard.at(-1)).toBe('end a.png | setup.exe')
  uploadService.closeUploadNotificationPane()
  expect(paneFiles()).toEqual(['setup.exe', 'b.msi'])
  pane()?.files.forEach((one) => one.cancel())
  expect(openPanes).toHaveLength(0)
})

test.each<[string, string, UploadOptions, boolean]>([
  ['photo.PNG', '', { acceptedExt: ['.png'], acceptedFileTypes: ['video'] }, true],
  ['film.mp4', 'video/mp4', { acceptedExt: ['.png'], acceptedFileTypes: ['video'] }, false],
  ['a.pdf', 'application/pdf', { acceptedFileTypes: ['pdf'] }, true],
  ['a.png', 'image/png', { acceptedFileTypes: ['Image'] }, true],
  ['a.jpg', 'img/jpeg', { acceptedFileTypes: ['image'] }, true],
  ['a.png', 'image/png', { acceptedFileTypes: ['video'] }, false],
  ['a.png', '', { acceptedFileTypes: ['image'] }, false],
  ['a.anything', '', {}, true],
])('accepts %s of type "%s" for %j: %s', (name, type, options, isAccepted) => {
  expect(isFileTypeAccepted({ name, type }, options)).toBe(isAccepted)
})

test('a workspace is done with a deletion, and knows its address whole', async () => {
  expect(workspace.uploadUrl).toBe(`${configurationService.getWorkspaceUrl()}/${workspace.id}/files`)
  await workspaceService.deleteWorkspace(workspace.id)
  await expect(workspaceService.getWorkspace(workspace.id)).rejects.toMatchObject({ error: { status: 404 } })
})
