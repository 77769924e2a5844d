import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { OverlayAnswer } from './overlay-windows'
import { equipFrame, offerOverlays } from './overlay-library'

/** An older page in a frame, with the functions that it calls by name. */
function openPage(id = 'list') {
  const frame = document.createElement('iframe')
  frame.id = id
  document.body.append(frame)
  return { page: equip(frame), frame }
}

function equip(frame: HTMLIFrameElement | null | undefined) {
  if (!frame?.contentWindow) throw new Error('There is no such frame')
  equipFrame(frame)
  return frame.contentWindow as Window & Record<string, (...given: unknown[]) => unknown>
}
const frameIn = (boxId: string) => document.querySelector<HTMLIFrameElement>(`#${boxId} iframe`)

let stop: () => void
beforeEach(() => {
  vi.spyOn(window, 'scrollTo').mockReturnValue()
  stop = offerOverlays()
})
afterEach(() => {
  stop()
  document.body.innerHTML = ''
})

test('each dialog answers the page that has opened it', () => {
  const { page } = openPage()
  const answers: unknown[] = []
  const take = (who: string) => (answer: OverlayAnswer) => answers.push([who, answer.res])
  Object.assign(page, { calendar: { take: take('page') } })
  expect(page.GetCurrentOverlayID?.()).toBe('root.list')
  // Editors and hidden uploads have frames without an id.
  page.document.body.innerHTML = '<iframe sandbox="allow-same-origin"></iframe>'
  expect(page.GetContentWindowNodeById?.('root.list.')).toBe(page)

  page.MyOverlay?.('about:blank', {})
  expect(frameIn('OverlayBox_1')).toBeNull()

  page.MyOverlay?.('/app/first.aspx', { callback: 'calendar.take' })
  const first = equip(frameIn('OverlayBox_1'))
  Object.assign(first, { take: take('first') })
  expect([first.GetCurrentOverlayID?.(), first.GetPreviousOverlayID?.()]).toEqual(['OverlayBox_1.', 'root.list'])

  first.MyOverlay?.('/app/second.aspx', { callback: 'take' })
  const second = equip(frameIn('OverlayBox_2'))
  second.TriggerParentCallback?.('Zainab')
  second.CloseWindow?.()
  first.TriggerParentCallback?.('done')
  first.CloseWindow?.()
  expect(answers).toEqual([
    ['first', 'Zainab'],
    ['page', 'done'],
  ])
  expect(document.querySelectorAll('.OverlayBox, .slickBoxOverlay')).toHaveLength(0)
})

test('frames are as large as asked for, but no larger than the window; masks lie between the dialogs', () => {
  const { page } = openPage()
  for (const width of [2000, 0, 300]) page.MyOverlay?.('/app/any.aspx', { width, zIndex: 50, overlayId: 'OwnMask' })
  const widths = [1, 2, 3].map((number) => frameIn(`OverlayBox_${number}`)?.style.width)
  expect(widths).toEqual([`${window.innerWidth}px`, '1024px', '300px'])
  const masks = [...document.querySelectorAll<HTMLElement>('.slickBoxOverlay')]
  expect(masks.map(({ id, style }) => [id, style.zIndex])).toEqual([
    ['OwnMask_1', '49'],
    ['OwnMask_2', '51'],
    ['OwnMask_3', '53'],
  ])
})

test('messages stand in their own page, without scripts', async () => {
  const { page } = openPage()
  page.SetControlText?.('Verstanden', 'OK')
  page.SetControlText?.('', 'ok')
  page.MyAlert?.('<img src=x onerror=alert(1)>Saved', { title: '<b>Good</b><script>alert(1)</script>' })
  await vi.waitFor(() => expect(page.document.getElementById('MessageBox')).not.toBeNull())
  expect(page.document.querySelector('.msgHeader')?.innerHTML).toBe('<b>Good</b>')
  expect(page.document.getElementById('MessageBox_label')?.innerHTML).toBe('<img src="x">Saved')
  expect(page.document.getElementById('btn_OK')?.textContent).toBe('Verstanden')
  page.document.getElementById('btn_OK')?.click()
  expect(page.document.getElementById('MessageBox')).toBeNull()

  page.MyAlert?.('Saved', null)
  await vi.waitFor(() => expect(page.document.getElementById('MessageBox_label')?.innerHTML).toBe('Saved'))
})

test.each([
  ['TRUE', true],
  ['False', false],
  ['later', 'later'],
])('the answer “%s” arrives as %s, once', (given, arrived) => {
  const { page } = openPage()
  const take = vi.fn<(answer: OverlayAnswer) => void>()
  Object.assign(page, { take, CALLBACK_NAME: 'take' })
  page.slickBox?.(page.document.createElement('div'))
  page.ConfirmClick?.(null, given)
  page.ConfirmClick?.(null, given)
  expect(take.mock.calls).toEqual([[{ res: arrived, param: undefined }]])
})

test('a question answers whoever asked it, not the page dialog before it', () => {
  const { page } = openPage()
  const refresh = vi.fn<() => void>()
  const decide = vi.fn<() => void>()
  Object.assign(page, { refresh, decide, CALLBACK_NAME: 'decide' })
  page.MyOverlay?.('/app/any.aspx', { callback: 'refresh' })
  page.MyOverlayClose?.()
  page.slickBox?.(page.document.createElement('div'))
  page.ConfirmClick?.(null, true)
  expect([refresh, decide].map(({ mock }) => mock.calls.length)).toEqual([0, 1])
})
