import { screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { place } from '~instance/places/place'
import { resourceClient } from '~/data/reservations/places/resource-client'
import { reservationSettings } from '~/data/reservations/settings/reservation-settings'
import type { Resource } from '~/data/reservations/places/resource'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'
import { startInstance } from '~/testing/instance'
import { harbourHouse, locations, maya, ownAccount } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { createCodeLinks } from './code-links'
import { createSheetPrinter } from './code-printing'
import { isReadableCode, loadPrintStyle, savePrintStyle } from './print-style'
import { QrCodeSection } from './qr-code-section'
import { divideIntoSheets, layOutSheet } from './sheet-layout'

const desks = Array.from({ length: 25 }, (_, index) =>
  place({ name: `Desk ${index}`, type: 'Space', subType: 'Desk', locationId: harbourHouse.id }),
)
const readDesks = async (): Promise<Resource[]> =>
  (await resourceClient.getResources({ limit: 25, filters: [{ key: 'types', value: 'space' }] })).items

test.each([
  ['small', '', false, undefined, [24, 1], 'portrait'],
  ['small', 'Scan me', false, undefined, [10, 10, 5], 'portrait'],
  ['small', ' ', true, undefined, [10, 10, 5], 'portrait'],
  ['medium', '', false, undefined, [12, 12, 1], 'portrait'],
  ['large', '', false, undefined, [6, 6, 6, 6, 1], 'portrait'],
  ['large', '', true, undefined, [4, 4, 4, 4, 4, 4, 1], 'landscape'],
  ['large', '', false, 8, [8, 8, 8, 1], 'portrait'],
] as const)(
  '%s codes with the text “%s” (logo: %s, own count: %s)',
  (size, text, hasLogo, count, sizes, orientation) => {
    const style = { ...loadPrintStyle(), size, callToActionText: text, codesPerPage: count }
    const layout = layOutSheet(style, hasLogo)
    const sheets = divideIntoSheets(desks as unknown as Resource[], layout.pageItemCount)
    expect(sheets.map(({ resources }) => resources.length)).toEqual(sizes)
    expect(layout.pageOrientation).toBe(orientation)
    expect(layout.columns * layout.rows).toBeGreaterThanOrEqual(layout.pageItemCount)
  },
)

test.each([
  ['#000000', '#ffffff', true],
  ['#0a5beb', '#f0f6fe', true],
  ['#ffd400', '#ffffff', false],
  ['#c4cede', '#ffffff', false],
  ['#ffffff', '#000000', false],
])('cameras read %s on %s: %s', (barcodeColor, backgroundColor, isReadable) => {
  expect(isReadableCode({ barcodeColor, backgroundColor })).toBe(isReadable)
})

test('the style comes back as people left it, as far as it can be used', async () => {
  await startInstance({ locations, as: maya })
  const style = { ...loadPrintStyle(), size: 'large' as const, callToActionText: 'Scan me' }
  savePrintStyle(style)
  expect(loadPrintStyle()).toEqual(style)
  const light = { barcodeColor: '#ffff00', backgroundColor: '#ffffff' }
  for (const stored of ['{', '[]', JSON.stringify({ size: 'vast', callToAction: 'left', qrcode: light })]) {
    userPreferencesService.setPreference('reservations.resources.qrcode.print', stored)
    expect(loadPrintStyle()).toEqual({ ...style, size: 'medium', callToActionText: '' })
  }
})

test('the organisation can switch off the codes of all places', async () => {
  const reservations = { resourceQRCode: 'AlwaysDisabled' }
  await startInstance({ accounts: [{ ...ownAccount, reservations }], locations, places: desks, as: maya })
  const settings = (await readDesks()).map(({ currentQRCodeSettings }) => currentQRCodeSettings)
  expect(new Set(settings)).toEqual(new Set(['Disabled']))
})

test('sheets are drawn one after the other, and none with gaps', async () => {
  const { network } = await startInstance({ locations, places: desks, as: maya })
  const printer = createSheetPrinter(createCodeLinks())
  const sheets = divideIntoSheets(await readDesks(), 20)
  const messages: string[] = []
  const describe = (index: number) => {
    messages.push(`${index} of ${sheets.length}`)
    return messages.at(-1) ?? ''
  }
  network.troubles = [{ request: 'links/batch', effect: 'fails' }]
  expect(await printer.draw(sheets, describe)).toEqual({ isDone: false, missing: sheets[0] })
  expect([printer.state.sheets, printer.isDrawing()]).toEqual([[], false])

  network.troubles = []
  messages.length = 0
  const first = printer.draw(sheets, describe)
  const second = printer.draw(sheets, describe)
  expect(await first).toEqual({ isDone: false })
  expect(await second).toEqual({ isDone: true })
  expect(printer.state.sheets).toEqual(sheets)
  expect(messages).toEqual(['1 of 2', '1 of 2', '2 of 2'])
})

const resource = (fields: Partial<Resource>) =>
  ({ id: 'birch', name: 'Birch', type: 'Room', qrCodeSettings: 'Inherit', ...fields }) as Resource

test.each([
  ['DefaultEnabled', resource({ type: 'Building' }), 'Inherit (Enabled)', false],
  ['AlwaysDisabled', resource({ type: 'Building' }), 'Inherit (Disabled)', true],
  [undefined, resource({ currentQRCodeSettings: 'Disabled' }), 'Inherit (Disabled)', false],
  [undefined, resource({ currentQRCodeSettings: 'Undefined' }), 'Inherit', false],
  ['AlwaysDisabled', resource({ currentQRCodeSettings: 'Disabled', qrCodeSettings: 'Reservation' }), 'Disabled', true],
])('with the account’s %s, a place says what it inherits', async (resourceQRCode, shown, label, isFixed) => {
  await startInstance({ accounts: [{ ...ownAccount, reservations: { resourceQRCode } }], as: maya })
  await reservationSettings.refreshReservationConfiguration()
  const onChange = vi.fn<() => void>()
  drawWithTexts(<QrCodeSection place={shown} onChange={onChange} />)
  const [first] = await screen.findAllByRole<HTMLInputElement>('radio', { hidden: true })
  expect(first?.closest('label')?.textContent).toBe(label)
  expect([first?.checked, first?.disabled]).toEqual([true, isFixed])
  expect(onChange).not.toHaveBeenCalled()
})

test('a place for which nobody has chosen has a code', async () => {
  await startInstance({ as: maya })
  await reservationSettings.refreshReservationConfiguration()
  drawWithTexts(<QrCodeSection place={resource({ qrCodeSettings: undefined })} onChange={() => {}} />)
  expect((await screen.findByRole<HTMLInputElement>('radio', { name: 'Enabled', hidden: true })).checked).toBe(true)
})
