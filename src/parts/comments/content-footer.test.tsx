import { act, fireEvent, screen, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { createRef } from 'react'
import { flushSync } from 'react-dom'
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { asStored } from '~instance/core/rich-text'
import { post } from '~instance/posts/post'
import type { Comment } from '~instance/posts/post-responses'
import { postClient } from '~/data/posts/post-client'
import { readPostPlace } from '~/data/posts/post-viewer'
import { unsentComments } from '~/data/posts/unsent-comments'
import { richTextEditor } from '~/kit/rich-text/rich-text-field'
import { PlacedScreen } from '~/parts/screens/placed-screen'
import { ovQueryClient } from '~/parts/screens/query-client'
import { type RichTextContent, readRichText } from '~/platform/texts/rich-text'
import { startInstance, whenAnswered } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import type { CommentSectionHandle } from './comment-section'
import { ContentFooter } from './content-footer'

const news = post({ title: 'We are moving', authorIds: [maya.id] })
const question = post({ title: 'Who has the ladder?', postType: 'Question', authorIds: [jonas.id] })

const remark = (postId: string, index: number): Comment => {
  const moment = new Date(Date.UTC(2026, 0, 1, 0, -index)).toISOString()
  const body = asStored(`Remark ${index}`)
  return { id: `${postId}-${index}`, postId, personId: maya.id, body, createdAt: moment, updatedAt: moment }
}
const remarksBelow = ({ id }: { id: string }) => Array.from({ length: 45 }, (_, index) => remark(id, index))

// It comes when the page is calm, which it never is here.
beforeAll(() => richTextEditor.load())

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  const comments = [...remarksBelow(news), ...remarksBelow(question)]
  instance = await startInstance({ posts: [news, question], comments, people: [maya], as: jonas })
})
afterEach(() => {
  ovQueryClient.clear()
  unsentComments.of(news.id).forEach(({ commentId }) => unsentComments.discard(commentId))
  vi.restoreAllMocks()
})

const draw = async (id: string, properties: Partial<Parameters<typeof ContentFooter>[0]> = {}) =>
  drawWithTexts(
    <PlacedScreen Screen={ContentFooter} properties={{ post: await postClient.getPost(id), ...properties }} />,
  )
const entryOf = async (text: string) => {
  const entry = (await screen.findByText(text)).closest('li')
  if (!entry) throw new Error(`"${text}" stands in no list`)
  return within(entry)
}
const linesIn = (field: HTMLElement | null) =>
  [...(field?.children ?? [])].map(({ textContent }) => textContent).join('\n')
const bodies = () => instance.data.comments.all().map(({ body }) => body)

test('a reply names its addressee, and what is written outlives the page', async () => {
  const page = await draw(news.id)
  await userEvent.click((await entryOf('Remark 1')).getByRole('button', { name: 'Reply' }))
  await userEvent.keyboard('Me too{Enter}Really')
  page.unmount()

  await draw(news.id)
  expect(screen.getByText('Replying to', { exact: false }).textContent).toBe('Replying to Maya Okafor')
  expect(linesIn(screen.getByRole('textbox'))).toBe('Me too\nReally')
  await userEvent.click(screen.getByRole('button', { name: 'Send' }))
  await expect.poll(() => bodies().some((body) => body.includes('@Maya Okafor Me too'))).toBe(true)
  expect(linesIn(screen.getByRole('textbox'))).toBe('')
})

test('what a phone shows below the field stays until "Send" is released, which would move otherwise', async () => {
  await draw(news.id)
  const user = userEvent.setup()
  await user.click(screen.getByRole('textbox'))
  await user.keyboard('Me too')
  const tool = await screen.findByRole('button', { name: 'Bold' })
  await user.pointer({ keys: '[MouseLeft>]', target: screen.getByRole('button', { name: 'Send' }) })
  await whenAnswered()
  expect(tool.isConnected).toBe(true)
  await user.pointer('[/MouseLeft]')
  await expect.poll(() => tool.isConnected).toBe(false)
})

test('who stops replying goes on writing', async () => {
  await draw(news.id)
  await userEvent.click((await entryOf('Remark 1')).getByRole('button', { name: 'Reply' }))
  await userEvent.click(screen.getByRole('button', { name: 'Stop replying' }))
  expect(document.activeElement).toBe(screen.getByRole('textbox'))
})

test('a comment that couldn’t be sent waits for another try, or is given up', async () => {
  await draw(news.id)
  await screen.findByText('Remark 1')
  instance.data.posts.remove(news.id)
  await userEvent.type(screen.getByRole('textbox'), 'Hello?')
  await userEvent.click(screen.getByRole('button', { name: 'Send' }))
  expect((await screen.findByRole('alert')).textContent).toBe('Not sent This post isn’t there anymore.')

  instance.data.posts.add(news)
  await userEvent.click(screen.getByRole('button', { name: 'Try again' }))
  await expect.poll(() => bodies().filter((body) => body.includes('Hello?')).length).toBe(1)
  await expect.poll(() => screen.queryByText('Not sent')).toBeNull()
})

test('a comment that arrived although nobody heard so stands there once', async () => {
  instance.data.comments.add({ ...remark(news.id, -1), personId: jonas.id, body: asStored('Anyone?') })
  const unsent = { commentId: 'optimistic-1', postId: news.id, isAnswer: false, body: asStored('Anyone?') }
  unsentComments.add({ ...unsent, created: '', state: 'failed', mayHaveArrived: true, earlierIds: [] })
  await draw(news.id)
  await screen.findByText('Remark 1')
  expect(screen.getAllByText('Anyone?').length).toBe(1)
  expect(unsentComments.of(news.id)).toEqual([])
})

test('only its author changes a comment, and new words stay in the field until they have arrived', async () => {
  const mine = instance.data.comments.add({ ...remark(news.id, -1), personId: jonas.id, body: asStored('Mine') })
  const page = await draw(news.id)
  expect((await entryOf('Remark 1')).queryByRole('button', { name: /More actions/ })).toBeNull()
  await userEvent.click((await entryOf('Mine')).getByRole('button', { name: /More actions/ }))
  await userEvent.click(await screen.findByRole('menuitem', { name: 'Edit' }))
  const save = async () => {
    await userEvent.click(screen.getByRole('button', { name: 'Save' }))
    await expect.poll(() => screen.queryByRole('button', { name: 'Save' })?.ariaBusy).not.toBe('true')
  }
  const field = () => screen.queryByRole('textbox', { name: 'Your comment' })
  await expect.poll(() => document.activeElement).toBe(field())
  await userEvent.keyboard(' alone')
  instance.data.comments.change(mine.id, { personId: maya.id })
  await save()
  expect(linesIn(field())).toBe('Mine alone')

  instance.data.comments.change(mine.id, { personId: jonas.id })
  // They come back to it another day.
  page.unmount()
  ovQueryClient.clear()
  await draw(news.id)
  await userEvent.click((await entryOf('Mine')).getByRole('button', { name: /More actions/ }))
  await userEvent.click(await screen.findByRole('menuitem', { name: 'Edit' }))
  expect(linesIn(field())).toBe('Mine alone')
  await save()
  await expect.poll(field).toBeNull()
  expect(await screen.findByText('Mine alone')).toBeDefined()
})

test('a changed comment keeps its mentions and the looks of its words', async () => {
  const content: RichTextContent = {
    blocks: [
      {
        key: 'a',
        text: '@Maya Okafor knows',
        inlineStyleRanges: [{ offset: 13, length: 5, style: 'BOLD' }],
        entityRanges: [{ offset: 0, length: 12, key: 0 }],
      },
    ],
    entityMap: { 0: { type: 'mention', mutability: 'SEGMENTED', data: { mention: { id: maya.id } } } },
  }
  const mine = { ...remark(news.id, -1), personId: jonas.id, body: JSON.stringify(content) }
  instance.data.comments.add(mine)
  await draw(news.id)
  await userEvent.click((await entryOf('knows')).getByRole('button', { name: /More actions/ }))
  await userEvent.click(await screen.findByRole('menuitem', { name: 'Edit' }))
  await expect.poll(() => document.activeElement?.getAttribute('contenteditable')).toBe('true')
  await userEvent.keyboard('!')
  await userEvent.click(screen.getByRole('button', { name: 'Save' }))
  await expect.poll(() => instance.data.comments.get(mine.id).body).toContain('knows!')
  expect(readRichText(instance.data.comments.get(mine.id).body)).toMatchObject({
    blocks: [{ inlineStyleRanges: [{ offset: 13, length: 6 }], entityRanges: [{ length: 12 }] }],
    entityMap: content.entityMap,
  })
})

test('a link to a comment, and "Go to answer", read on until it is there', async () => {
  const scrolled = vi.spyOn(Element.prototype, 'scrollIntoView')
  const last = () => scrolled.mock.contexts.findLast((element) => element instanceof Element)
  await draw(news.id, { commentId: `${news.id}-41` })
  await screen.findByText('Remark 41')
  await expect.poll(() => last()?.textContent).toContain('Remark 41')

  const footer = createRef<CommentSectionHandle>()
  await draw(question.id, { ref: footer })
  act(() => footer.current?.show('gone meanwhile'))
  await expect.poll(() => last()?.getAttribute('aria-label')).toBe('Answers')
})

test('"comment=open" begins in the field', async () => {
  await draw(news.id, { scrollTo: readPostPlace({ comment: 'open' }) })
  expect(document.activeElement).toBe(screen.getByRole('textbox'))
})

test('the comments come right after the words, and at once for whoever wants to write', async () => {
  const properties = { post: await postClient.getPost(news.id) }
  act(() => {
    flushSync(() => drawWithTexts(<PlacedScreen Screen={ContentFooter} properties={properties} />))
    expect(screen.queryByRole('textbox')).toBeNull()
    fireEvent.click(screen.getByRole('button', { name: 'Comment' }))
    expect(document.activeElement).toBe(screen.getByRole('textbox'))
  })
})
