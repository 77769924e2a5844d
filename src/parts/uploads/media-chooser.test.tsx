import { screen, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { expect, test } from 'vitest'
import type { MediaFile } from '~/data/uploads/media-file'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { openPort } from '~/testing/port'
import { drawWithTexts } from '~/testing/texts'
import { MediaChooser } from './media-chooser'
import { ClmImageUploader } from './picture-field'

let road = Promise.resolve()
const listen = openPort(() => road)

const font = (name: string) => new File(['glyphs'], name)
const held = (name: string): MediaFile => ({ id: name, file: name, source: 'upload', path: `assets/${name}` })

async function draw(given: MediaFile[], maxFiles?: number) {
  await startInstance({ as: maya })
  await listen()
  const host: { files: MediaFile[]; isBusy: boolean; replace(files: MediaFile[]): void } = {
    files: given,
    isBusy: false,
    replace: () => {},
  }
  function Host() {
    const [files, setFiles] = useState(given)
    host.replace = setFiles
    host.files = files
    return (
      <MediaChooser
        label="Fonts"
        value={files}
        onChange={setFiles}
        onProcessing={(isBusy) => (host.isBusy = isBusy)}
        maxFiles={maxFiles}
        fileExtensions={['.ttf', '.woff']}
      />
    )
  }
  const { container } = drawWithTexts(<Host />)
  const choose = async (...files: File[]) => {
    const chooser = container.querySelector<HTMLInputElement>('input[type=file]')
    if (!chooser) throw new Error('Nothing takes files here.')
    await userEvent.setup({ applyAccept: false }).upload(chooser, files)
  }
  const names = () => host.files.map(({ file }) => file)
  return { host, choose, names }
}

test('files come in their order up to the limit, and can be moved and taken out', async () => {
  const { host, choose, names } = await draw([held('old.ttf')], 3)
  await choose(font('one.ttf'), font('two.woff'), font('three.ttf'))
  await expect.poll(names).toEqual(['old.ttf', 'one.ttf', 'two.woff'])
  expect(host.files[1]).toMatchObject({ source: 'upload', path: expect.stringMatching(/^http.*one\.ttf$/) })
  await expect.poll(() => host.isBusy).toBe(false)

  screen.getByRole('button', { name: 'Move old.ttf with the arrow keys' }).focus()
  await userEvent.keyboard('{ArrowDown}')
  expect(names()).toEqual(['one.ttf', 'old.ttf', 'two.woff'])
  await userEvent.click(screen.getByRole('button', { name: 'Remove old.ttf' }))
  expect(names()).toEqual(['one.ttf', 'two.woff'])
})

test('one file makes way for the next, but not for one that is refused', async () => {
  const { choose, names } = await draw([held('old.ttf')], 1)
  await choose(font('poster.pdf'))
  await within(screen.getByRole('group', { name: 'Fonts' })).findByText(/can’t be taken/)
  expect(names()).toEqual(['old.ttf'])
  await choose(font('new.ttf'))
  await expect.poll(names).toEqual(['new.ttf'])
})

test('a file on its way doesn’t come into what its host has put back', async () => {
  const { host, choose, names } = await draw([held('old.ttf')])
  let letGo = () => {}
  road = new Promise((resolve) => (letGo = resolve))
  await choose(font('new.ttf'))
  await screen.findByRole('progressbar')
  expect(host.isBusy).toBe(true)
  host.replace([held('stored.ttf')])
  await expect.poll(() => host.isBusy).toBe(false)
  letGo()
  expect(names()).toEqual(['stored.ttf'])
})

test('a picture stays until the next one has arrived', async () => {
  road = Promise.resolve()
  await startInstance({ as: maya })
  await listen()
  const heard: string[] = []
  const { container } = drawWithTexts(
    <ClmImageUploader
      label="Thumbnail"
      contentUrl="images/logo.png"
      onStart={() => heard.push('start')}
      onSuccess={({ contentUrl }) => heard.push(contentUrl?.split('/').at(-1) ?? '')}
      onError={() => heard.push('error')}
      onDelete={() => heard.push('delete')}
      onBeforeDelete={() => Promise.reject()}
    />,
  )
  const chooser = container.querySelector<HTMLInputElement>('input[type=file]')!
  const user = userEvent.setup({ applyAccept: false })
  await user.upload(chooser, new File(['soup'], 'menu.pdf', { type: 'application/pdf' }))
  await screen.findByText(/can’t be taken/)
  await user.click(screen.getByRole('button', { name: 'Remove Thumbnail' }))
  expect(heard).toEqual([])
  screen.getByRole('img', { name: 'Thumbnail' })
  await user.upload(chooser, new File(['soup'], 'soup.svg', { type: 'image/svg+xml' }))
  await expect.poll(() => heard).toEqual(['start', 'soup.svg'])
})
