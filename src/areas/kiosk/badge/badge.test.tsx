import { act, screen } from '@testing-library/react'
import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { newRecord } from '~instance/core/table'
import { fromNow } from '~instance/core/times'
import { visit } from '~instance/visitors/visit'
import { visitor } from '~instance/visitors/visitor'
import { badgeJobKey } from '~/data/visitors/badge-job'
import { visitClient } from '~/data/visitors/visit-client'
import type { KioskHost, Listener } from '~/platform/hosts/kiosk-host'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { startInstance } from '~/testing/instance'
import { harbourHouse, jonas, locations } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '../dialogs'
import '../routes'
import { createBadgePrinter } from './badge-printer'

const guests = ['Elif', 'Samir'].map((firstName) =>
  visitor({ firstName, lastName: 'Sarı', email: `${firstName}@x.example`, visitorType: 'weaver' }),
)
const weaver = { ...newRecord(), key: 'weaver', label: 'Weaver of wool', isDisabled: false, order: 1 }
const visits = guests.map(({ id }) =>
  visit({ hostId: jonas.id, resourceId: harbourHouse.id, visitorIds: [id], endAt: fromNow({ days: 2 }) }),
)

beforeAll(() => registerRoutes(definedRoutes))
afterEach(() => {
  delete window.orvantiKiosk
  vi.useRealTimers()
})

test('a badge waits for the photo’s setting, comes from its own frame only, and is given up after a while', () => {
  vi.useFakeTimers()
  const settings: { mode?: Listener<string>; photo?: Listener<boolean> } = {}
  const print = vi.fn<NonNullable<KioskHost['printBadge']>>()
  window.orvantiKiosk = {
    printBadge: print,
    subscribeToPrintBadge: (listener) => (settings.mode = listener),
    subscribeToPrintBadgePhoto: (listener) => (settings.photo = listener),
  }
  const frame = document.body.appendChild(document.createElement('iframe'))
  const say = (source: Window | null, content: string) =>
    window.dispatchEvent(new MessageEvent('message', { source, data: { message: 'PrintBadge', content } }))

  const { printer, printBadge, start } = createBadgePrinter('visit', 'guest')
  const stop = start(() => frame)
  settings.mode?.('AUTO')
  expect(printer).toMatchObject({ isPrinting: true, frameAddress: undefined })
  settings.photo?.(false)
  expect(printer.frameAddress).toContain(
    '?skipload=true#!/print/visitor-badge?inviteid=visit&visitorid=guest&showphoto=false',
  )
  expect(printer.frameAddress).not.toContain('token')

  say(window, 'base64://another')
  say(frame.contentWindow, '')
  expect(print).not.toHaveBeenCalled()
  say(frame.contentWindow, 'base64://badge')
  expect(print).toHaveBeenCalledExactlyOnceWith('base64://badge')
  expect(printer).toMatchObject({ isPrinting: false, isPrinted: true, frameAddress: undefined })

  printBadge()
  vi.advanceTimersByTime(20_000)
  expect(printer).toMatchObject({ isPrinting: false, isPrinted: false, hasFailed: true })
  stop()
  expect(vi.getTimerCount()).toBe(0)
})

test('a job is printed once, all badges together, and an old one not at all', async () => {
  await startInstance({ as: jonas, locations, visitors: guests, visits, visitorTypes: [weaver] })
  const { items } = await visitClient.getEvents()
  const print = vi.spyOn(window, 'print').mockReturnValue()
  vi.spyOn(window, 'focus').mockReturnValue()
  vi.spyOn(console, 'warn').mockReturnValue()
  const open = async (age?: number) => {
    const badges = items.map((invite) => ({ invite, visitor: invite.visitors[0], showPhoto: true }))
    if (age !== undefined) sessionStorage.setItem(badgeJobKey, JSON.stringify({ badges, timestamp: Date.now() - age }))
    await act(() => routerService.navigate('guests.visitors'))
    await act(() => routerService.navigate('print.visitorbadge'))
    return drawScreens()
  }
  const page = await open(29_000)
  const shown = await screen.findAllByRole('article')
  expect(shown).toHaveLength(2)
  // Whoever reads it at the door must see that it still holds tomorrow.
  expect(shown[0]?.textContent).toMatch(/Weaver of wool.*, until \w+ \d+, \d{4}, \d/)
  expect(screen.getAllByRole('img', { name: 'Code for leaving' })).toHaveLength(2)
  await vi.waitFor(() => expect(print).toHaveBeenCalledOnce())
  page.unmount()
  for (const age of [undefined, 31_000]) {
    const { unmount } = await open(age)
    await screen.findByText('No valid print job found')
    unmount()
  }
  expect(print).toHaveBeenCalledOnce()
})
