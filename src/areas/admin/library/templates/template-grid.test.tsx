import { screen, waitFor } from '@testing-library/react'
import { userEvent } from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { cardTemplate, content, type Content, library } from '~instance/library/content'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { featureService } from '~/platform/features/feature-service'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import type { Beginning } from './beginnings'
import { ClmCardTemplateGrid } from './template-grid'

const house = library({ name: 'House' })
const template = (name: string, type: string, category: string, tags: string[]) => ({
  ...cardTemplate({ name, type }),
  category,
  tags,
})
const chalk = template('Chalk board', 'Menu', 'Food', ['dark'])
const notice = template('Notice', 'Notice', 'messaging', ['light'])
const news = template('House news', 'News', 'messaging', ['feed'])
const card = (name: string, templateId: string, updatedAt: string) =>
  content({ name, type: 'Card', libraryId: house.id, templateId, updatedAt })

const onItemClick = vi.fn<(beginning: Beginning) => void>()

async function open(options?: { contentTypes: string[] }, contents: Content[] = []) {
  vi.spyOn(window, 'scrollTo').mockReturnValue()
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(900)
  vi.spyOn(HTMLElement.prototype, 'clientWidth', 'get').mockReturnValue(900)
  await startInstance({ libraries: [house], cardTemplates: [chalk, notice, news], contents, as: maya })
  drawWithTexts(<ClmCardTemplateGrid options={options} onItemClick={onItemClick} />)
  return userEvent.setup()
}

const names = () => screen.queryAllByRole('row').map((row) => row.getAttribute('aria-label'))
const shows = (...wanted: string[]) => waitFor(() => expect(names()).toEqual(wanted))
const older = ['Dynamic media', 'External content', 'Rich text', 'Web page']

beforeEach(() => onItemClick.mockClear())

test('templates used last come first, the newest before the others', async () => {
  const used = [card('Lunch', chalk.id, '2026-01-02'), card('Fire drill', notice.id, '2026-03-04')]
  const user = await open(undefined, used)
  await shows('Notice', 'Chalk board')
  await user.click(screen.getByRole('button', { name: 'All Templates' }))
  await shows('Your own files', 'Chalk board', 'Notice', 'House news', ...older)
  await user.type(screen.getByRole('searchbox'), 'NO{Enter}')
  await shows('Notice')
})

test('messages come first for whoever has made no card yet, and tags narrow the choice', async () => {
  const user = await open(undefined)
  await shows('Notice', 'House news')
  await user.click(await screen.findByRole('button', { name: 'feed' }))
  await shows('House news')
  await user.click(screen.getByRole('button', { name: 'All Templates' }))
  await user.click(await screen.findByRole('button', { name: 'dark' }))
  await shows('Chalk board')
  await user.click(screen.getByRole('row', { name: 'Chalk board' }))
  expect(onItemClick.mock.lastCall?.[0]).toMatchObject({ id: chalk.id, tags: ['dark'] })
})

test.each([
  [['image', 'video'], ['Your own files']],
  [
    ['web', 'dynamic'],
    ['Web page', 'Dynamic media'],
  ],
])('where only %j fit, nothing else is offered', async (contentTypes, offered) => {
  await open({ contentTypes })
  await shows(...offered)
})

test('an account that may use only some types of cards is offered no others', async () => {
  featureService.getFeatures()[FeatureEnums.Feature.LibraryContentCardTypes] = `${notice.cardTemplateType.key}, other`
  await open(undefined, [card('Lunch', chalk.id, '2026-01-02')])
  await userEvent.click(await screen.findByRole('button', { name: 'All Templates' }))
  await shows('Your own files', 'Notice', ...older)
  featureService.clearFeatures()
})
