import { act, fireEvent, screen } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { post } from '~instance/posts/post'
import { conversationalHelper } from '~/data/ai/conversational-helper'
import { ovQueryClient } from '~/parts/screens/query-client'
import { registerRoutes, router, routerService } from '~/platform/router/router'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { jonas } from '~/testing/people'
import { sectionMenuHelper } from '~/data/navigation/section-menu-helper'
import { universalSearchService } from '~/data/search/universal-search-service'
import { drawWithTexts } from '~/testing/texts'
import GlobalSearchField from './global-search-field'
import { focusFindings } from './arrow-keys'
import { SearchFilterBar } from './search-filter-bar'
import { SearchPanel } from './search-panel'
import { searchQuestion } from './search-question'

const component = async () => ({ default: () => null })
registerRoutes([
  { name: 'browse', url: '/browse', component },
  { name: 'browse.search', url: '/search?keyword&tag&types&author&date', component, hasQuietQuery: true },
])
let data: Awaited<ReturnType<typeof startInstance>>['data']

beforeEach(async () => {
  // What one test was told about rights may be there for another moment.
  ovQueryClient.clear()
  ;({ data } = await startInstance({ as: jonas }))
  searchQuestion.clear()
  await act(() => routerService.navigate('browse'))
})
const addressSays = (keyword: string) => vi.waitFor(() => expect(routerService.getParameter('keyword')).toBe(keyword))

test('letters typed on the way to the page arrive there, blanks stay, and a link asks anew', async () => {
  searchQuestion.openPage()
  searchQuestion.type('cla')
  await addressSays('cla')
  searchQuestion.type('clay ')
  await addressSays('clay')
  expect(searchQuestion.keyword).toBe('clay ')

  vi.useFakeTimers()
  searchQuestion.type('clay pot')
  await routerService.navigate('browse')
  await vi.advanceTimersByTimeAsync(1000)
  vi.useRealTimers()
  await routerService.navigate('browse.search', { tag: 'kiln', types: 'story,unheard-of' })
  expect(searchQuestion.keyword).toBe('')
  expect(searchQuestion.filters).toMatchObject({ tags: ['kiln'], types: ['story'] })
})

test('the field has the focus with the tap, and only an Enter that ends no word searches', async () => {
  drawWithTexts(<GlobalSearchField isOpen isOnSearchPage={false} onChange={() => {}} />)
  const field = screen.getByRole('searchbox')
  expect(document.activeElement).toBe(field)
  await vi.waitFor(() => expect(router.globals.current.name).toBe('browse.search'))

  const searches = () => data.recentSearches.all().map(({ query }) => query)
  fireEvent.change(field, { target: { value: 'とうげい' } })
  fireEvent.keyDown(field, { key: 'Enter', keyCode: 229 })
  await addressSays('とうげい')
  expect(searches()).toEqual([])
  fireEvent.keyDown(field, { key: 'Enter' })
  await vi.waitFor(() => expect(searches()).toEqual(['とうげい']))
})

test('arrow keys reach what people have looked for, and each of it can be forgotten alone', async () => {
  for (const query of ['kiln', 'clay']) await universalSearchService.addRecentResults([{ query }])
  drawWithTexts(<SearchPanel onClose={() => {}} />)
  await screen.findByRole('button', { name: 'clay' })
  focusFindings()
  const press = (key: string) => fireEvent.keyDown(document.activeElement!, { key })
  expect(document.activeElement?.textContent).toBe('clay')
  press('ArrowDown')
  expect(document.activeElement?.textContent).toBe('kiln')
  press('ArrowRight')
  fireEvent.click(document.activeElement!)
  await vi.waitFor(() => expect(data.recentSearches.all().map(({ query }) => query)).toEqual(['clay']))
  expect(screen.queryByRole('button', { name: 'kiln' })).toBeNull()
})

test('the arrow key leads to the first result, not to what stands below while that is on its way', async () => {
  pretendDesk()
  vi.spyOn(conversationalHelper, 'checkFeatureSupported').mockResolvedValue(true)
  data.posts.add(post({ title: 'The kiln is warm' }))
  drawWithTexts(<GlobalSearchField isOpen isOnSearchPage={false} onChange={() => {}} />)
  const field = screen.getByRole('searchbox')
  fireEvent.change(field, { target: { value: 'kiln' } })
  await screen.findByRole('button', { name: /Ask the assistant/ })
  fireEvent.change(field, { target: { value: 'kiln is' } })
  fireEvent.keyDown(field, { key: 'ArrowDown' })
  await vi.waitFor(() => expect(document.activeElement?.textContent).toContain('The kiln is warm'))
})

test('who finds no colleagues isn’t shown them either, and can take out the author of a link', async () => {
  vi.spyOn(sectionMenuHelper, 'hasAccessToSection').mockResolvedValue(false)
  await act(() => routerService.navigate('browse.search', { author: jonas.id }))
  drawWithTexts(<SearchFilterBar />)
  expect(screen.getByText('1 author').closest('[aria-haspopup]')).toBeNull()
  fireEvent.click(screen.getByRole('button', { name: /Remove/ }))
  await vi.waitFor(() => expect(screen.queryByText('1 author')).toBeNull())
  expect(screen.getAllByRole('button').map(({ textContent }) => textContent)).toEqual(['Date'])
})
