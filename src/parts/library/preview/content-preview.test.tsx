import { QueryClientProvider } from '@tanstack/react-query'
import { fireEvent, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { content } from '~instance/library/content'
import { ovQueryClient } from '~/parts/screens/query-client'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { ClmContentPreview } from './content-preview'

const draw = (shown: Parameters<typeof ClmContentPreview>[0]) => (
  <QueryClientProvider client={ovQueryClient}>
    <ClmContentPreview {...shown} />
  </QueryClientProvider>
)

const film = (name: string) => ({ id: name, name, typeString: 'video', contentUrl: `/contents/${name}.webm` })

test('whoever leafs past a film never loads it', async () => {
  await startInstance({ as: jonas })
  const { rerender } = drawWithTexts(draw({ content: film('Kiln') }))
  rerender(draw({ content: film('Wheel') }))
  await screen.findByLabelText('Wheel')
  expect(screen.queryByLabelText('Kiln')).toBeNull()
})

test('a film that doesn’t play leaves its picture, and is ready once', async () => {
  await startInstance({ as: jonas })
  const onLoad = vi.fn()
  const onError = vi.fn()
  drawWithTexts(draw({ content: film('Kiln'), onLoad, onError }))
  const player = await screen.findByLabelText('Kiln')
  // A complaint without a reason means nothing.
  fireEvent.error(player)
  expect(onLoad).not.toHaveBeenCalled()
  Object.defineProperty(player, 'error', { value: { code: 4 } })
  fireEvent.error(player)
  await screen.findByRole('img', { name: 'Kiln' })
  expect(onLoad).toHaveBeenCalledTimes(1)
  expect(onError).not.toHaveBeenCalled()
})

test.each([
  ['a document', { typeString: 'document' }, undefined],
  ['what the server can’t show', { typeString: 'image', errorCode: 'UnableToPreview' as const }, /file size/],
])('%s says what it is and can be opened', async (_, details, note) => {
  await startInstance({ as: jonas })
  drawWithTexts(draw({ content: { id: 'list', contentUrl: '/contents/100%25%20wool.docx', ...details } }))
  await screen.findByText('100% wool.docx')
  screen.getByRole('button', { name: 'Open' })
  if (note) screen.getByText(note)
})

test.each([
  { name: 'Tides', type: 'Web_Page' as const, url: 'https://tides.example/harbour' },
  { name: 'Ferries', type: 'External_Content' as const, externalContentUrl: 'https://ferries.example/mill' },
])('$name is shown where it lies, though the library has no file of it', async (details) => {
  const page = content(details)
  await startInstance({ as: maya, contents: [page] })
  const contentUrl = `${window.location.origin}/contents/${page.libraryId}/${page.id}/${page.fileName}`
  drawWithTexts(draw({ content: { id: page.id, name: page.name, type: page.type, contentUrl } }))
  const frame = await screen.findByTitle(details.name)
  expect(frame.getAttribute('src')).toBe(details.url ?? details.externalContentUrl)
})

test('pasted markup runs without our origin', async () => {
  const tip = content({ name: 'Tip', type: 'HTML_Text', file: '<p>Soak the clay</p>' })
  await startInstance({ as: jonas, contents: [tip] })
  const contentUrl = `${window.location.origin}/contents/${tip.libraryId}/${tip.id}/tip.html`
  drawWithTexts(draw({ content: { id: tip.id, name: 'Tip', type: tip.type, contentUrl } }))
  const frame = await screen.findByTitle('Tip')
  expect(frame.getAttribute('srcdoc')).toContain('Soak the clay')
  expect(frame.getAttribute('sandbox')).not.toContain('allow-same-origin')
})

test.each([
  ['Notice', 'orvanti.card.notice', 'img', 'Card thumbnail'],
  ['Lunch', 'orvanti.card.menu', 'iframe', 'Card'],
])('a card that never moves is a picture, any other its page: %s', async (name, templateType, tag, label) => {
  const card = content({ name, type: 'Card', templateType, picture: 'lake.svg' })
  await startInstance({ as: jonas, contents: [card] })
  const contentUrl = `${window.location.origin}/contents/${card.libraryId}/${card.id}/index.html`
  const options = { useImagePreviewForStaticCard: true }
  drawWithTexts(draw({ content: { id: card.id, name, type: card.type, contentUrl }, options }))
  const shown = await (tag === 'img' ? screen.findByAltText(label) : screen.findByTitle(label))
  expect(shown.tagName.toLowerCase()).toBe(tag)
})
