import { act, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { drawWithTexts } from '~/testing/texts'
import { SideNavi, SideNaviTab } from './side-navigation'
import { Tab, TabList, TabPanel, TabPanels, Tabs } from './tabs'
import { countTabsThatFit } from './visible-tabs'

const days = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday']

function Week(properties: Omit<Parameters<typeof Tabs>[0], 'children'>) {
  return (
    <Tabs {...properties}>
      <TabList>
        {days.map((day) => (
          <Tab key={day}>{day}</Tab>
        ))}
      </TabList>
      <TabPanels>
        {days.map((day) => (
          <TabPanel key={day}>Lunch on {day}</TabPanel>
        ))}
      </TabPanels>
    </Tabs>
  )
}

const openTab = (name: string) => userEvent.click(screen.getByRole('tab', { name }))
const panel = () => screen.getByRole('tabpanel').textContent

test.each([
  { case: 'all fit', widths: [90, 90, 90], room: 286, chosen: 0, count: 3 },
  {
    case: 'six, of which four fit: one makes room for the menu',
    widths: Array(6).fill(90),
    room: 380,
    chosen: 0,
    count: 3,
  },
  { case: 'the menu’s button carries a long name', widths: [90, 90, 90, 90, 170], room: 380, chosen: 4, count: 1 },
  { case: 'not even the first fits', widths: [500, 90], room: 300, chosen: 0, count: 1 },
  { case: 'laid out nowhere', widths: [0, 0, 0], room: 0, chosen: 0, count: 3 },
])('$case', ({ widths, room, chosen, count }) => {
  expect(countTabsThatFit(widths, room, chosen)).toBe(count)
})

describe('with room for three and the menu', () => {
  beforeEach(() => {
    vi.stubGlobal(
      'ResizeObserver',
      class {
        report: () => void
        constructor(report: () => void) {
          this.report = report
        }
        observe = () => queueMicrotask(() => act(this.report))
        disconnect() {}
      },
    )
    vi.spyOn(Element.prototype, 'getBoundingClientRect').mockImplementation(function (this: Element) {
      return new DOMRect(0, 0, this.role === 'tab' ? 90 : 380, 44)
    })
  })
  afterEach(() => {
    vi.unstubAllGlobals()
    vi.restoreAllMocks()
  })

  test('a tab from the menu opens its own panel', async () => {
    const onChange = vi.fn<(index: number) => void>()
    drawWithTexts(<Week onChange={onChange} />)
    await vi.waitFor(() => expect(screen.getAllByRole('tab')).toHaveLength(3))

    await userEvent.click(screen.getByRole('button', { name: /More tabs/ }))
    await userEvent.click(await screen.findByRole('menuitemradio', { name: 'Friday' }))
    expect(onChange).toHaveBeenCalledExactlyOnceWith(4)
    expect(screen.getByText('Lunch on Friday')).toBeTruthy()
  })
})

describe('a page that is asked first', () => {
  test.each([
    { answer: 'false', canSwitchTo: () => false, shown: 'Monday' },
    { answer: 'a promise that rejects', canSwitchTo: () => Promise.reject<void>(), shown: 'Monday' },
    { answer: 'a promise of false', canSwitchTo: () => Promise.resolve(false), shown: 'Monday' },
    { answer: 'true', canSwitchTo: () => true, shown: 'Tuesday' },
    { answer: 'a promise that resolves', canSwitchTo: () => Promise.resolve(), shown: 'Tuesday' },
  ])('answers $answer: $shown stays or opens', async ({ canSwitchTo, shown }) => {
    drawWithTexts(<Week canSwitchTo={canSwitchTo} />)
    await openTab('Tuesday')
    expect(panel()).toBe(`Lunch on ${shown}`)
  })

  test('of two clicks while it thinks, the last one counts', async () => {
    const answers: (() => void)[] = []
    drawWithTexts(<Week canSwitchTo={() => new Promise<void>((resolve) => answers.push(resolve))} />)
    await openTab('Tuesday')
    await openTab('Thursday')
    await act(async () => answers.toReversed().forEach((resolve) => resolve()))
    expect(panel()).toBe('Lunch on Thursday')
  })
})

test('arrows lead from tab to tab, and Enter opens one', async () => {
  drawWithTexts(<Week />)
  await userEvent.tab()
  await userEvent.keyboard('{ArrowRight}{ArrowRight}{ArrowLeft}')
  expect(panel()).toBe('Lunch on Monday')
  await userEvent.keyboard('{Enter}')
  expect(panel()).toBe('Lunch on Tuesday')
  await userEvent.keyboard('{End}{Enter}')
  expect(panel()).toBe('Lunch on Saturday')
})

test('a tab that only acts leaves the choice alone', async () => {
  const onClick = vi.fn<() => void>()
  const onChange = vi.fn<(index: number) => void>()
  drawWithTexts(
    <Tabs onChange={onChange}>
      <TabList>
        <Tab>Posts</Tab>
        <Tab disableSelect onClick={onClick}>
          New
        </Tab>
      </TabList>
    </Tabs>,
  )
  await openTab('New')
  expect(onClick).toHaveBeenCalledOnce()
  expect(onChange).not.toHaveBeenCalled()
  expect(screen.getByRole('tab', { name: 'Posts', selected: true })).toBeTruthy()
})

test('side navigation as tabs follows the page, which may refuse a click', async () => {
  drawWithTexts(
    <SideNavi>
      <SideNaviTab onClick={() => {}}>Look</SideNaviTab>
      <li aria-hidden />
      <SideNaviTab isActive>Visitors</SideNaviTab>
    </SideNavi>,
  )
  await openTab('Look')
  expect(screen.getAllByRole('tab')).toHaveLength(2)
  expect(screen.getByRole('tab', { name: 'Visitors', selected: true })).toBeTruthy()
})
