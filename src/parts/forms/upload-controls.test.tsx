/*
 * Tests the file and photo controls through the whole form. `draw` starts the instance and the
 * port before it renders, then gives back `host`, where the latest answer and the form's api land,
 * and `choose`, which puts files into the file input. Uploads wait for `road`, which the second
 * test swaps for a promise of its own to hold one halfway.
 */
import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { openPort } from '~/testing/port'
import { drawWithTexts } from '~/testing/texts'
import type { FormField } from './form-field'
import { type FormApi, OvFormRenderer } from './form-renderer'
// Here already, so that no test waits for a control's code.
import './upload-controls'

let road = Promise.resolve()
/**
 * The function reads `road` at each call, so a test can replace it after the port is open.
 */
const listen = openPort(() => road)

async function draw(field: FormField) {
  await startInstance({ as: maya })
  await listen()
  const host: { api?: FormApi; answer?: unknown } = {}
  const { container, unmount } = drawWithTexts(
    <OvFormRenderer
      model={[field]}
      onChange={({ value }) => (host.answer = value[0]?.model?.value)}
      onApiReady={(api) => (host.api = api)}
    />,
  )
  const choose = async (...files: File[]) => {
    const chooser = container.querySelector<HTMLInputElement>('input[type=file]')
    if (!chooser) throw new Error('Nothing takes files here.')
    // By default user-event drops files that don't match `accept`, and the control's own check
    // would never see them.
    await userEvent.setup({ applyAccept: false }).upload(chooser, files)
  }
  return { host, choose, unmount }
}
/**
 * Each `x` is one byte, so `large.pdf` with 30 is over the limit of 20.
 */
const file = (name: string, size = 10) => new File(['x'.repeat(size)], name, { type: 'application/pdf' })

test('adds files to those that are there, and says why others aren’t taken', async () => {
  const options = { maxFiles: 3, maxFileSize: 20, supportedFileTypes: ['pdf'] }
  const before = ['https://files.example/1/Floor%20plan.pdf']
  const { host, choose } = await draw({
    id: 'plans',
    type: 'FileUpload',
    options,
    model: { id: 'plans', value: before },
  })
  await screen.findByText('Floor plan.pdf')

  await choose(file('poster.pdf'), file('large.pdf', 30))
  await screen.findByText('Files can be up to 20 B.')
  // One refused file doesn't hold up the other of the same choice, and the stored path comes back
  // unchanged.
  await expect.poll(() => host.answer).toEqual([...before, expect.stringMatching(/\/poster\.pdf$/)])
  expect(host.api?.checkError()).toBe(false)

  await userEvent.click(screen.getByRole('button', { name: 'Remove Floor plan.pdf' }))
  expect(host.answer).toEqual([expect.stringMatching(/\/poster\.pdf$/)])
})

test('a form isn’t complete while its photo is on the way', async () => {
  const { host, choose } = await draw({ id: 'photo', type: 'Photo', options: { supportedFileTypes: ['pdf'] } })
  await screen.findByRole('button', { name: 'Choose a photo' })
  let letGo = () => {}
  // Set before `choose`, or the upload would run through on the resolved promise.
  road = new Promise((resolve) => (letGo = resolve))
  await choose(file('me.pdf'))
  await screen.findByRole('progressbar')
  // The photo isn't required here: the upload under way is what counts as an error.
  expect(host.api?.checkError()).toBe(true)
  letGo()
  await expect.poll(() => host.answer).toEqual({ photoContentUrl: expect.stringMatching(/\/me\.pdf$/) })
  expect(host.api?.checkError()).toBe(false)

  await userEvent.click(screen.getByRole('button', { name: 'Remove Photo' }))
  expect(host.answer).toEqual({ photoContentUrl: null })
})
