import { CalendarDate } from '@internationalized/date'
import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { type ReactNode, useState } from 'react'
import { I18nProvider } from 'react-aria-components/I18nProvider'
import { afterEach, expect, test, vi } from 'vitest'
import { AdminPage } from '~/kit/layout/admin-page'
import { MenuButtonContext } from '~/kit/layout/menu-button'
import DialogHost from '~/kit/overlays/dialog-host'
import { ModalHeader } from '~/kit/overlays/dialog-parts'
import { DateField } from '~/kit/pickers/date-field'
import { drawWithTexts } from '~/testing/texts'
import { modalService, registerDialogs } from '~/platform/dialogs'
import { setLanguage } from '~/platform/texts/texts'
// Here already, so that no test waits for it.
import './placed-screen'
import { loadScreenBundle, registerScreens } from './load-screen'
import { ScreenBundleHost } from './screen-bundle-host'

declare module './screen-registry' {
  interface Screens {
    weather: { place: string }
    tides: { place: string }
    ferryPage: object
    ferryDialog: object
    ferryField: object
  }
}
declare module '~/platform/dialogs' {
  interface Dialogs {
    ferryModal: { resolve: object; result: void }
  }
}

const Weather = ({ place }: { place: string }) => <p>Sun in {place}</p>
afterEach(() => vi.restoreAllMocks())

const drawOnPage = (page: ReactNode) =>
  drawWithTexts(
    <I18nProvider locale="de">
      <MenuButtonContext value={<button>Menu</button>}>{page}</MenuButtonContext>
    </I18nProvider>,
  )

test('a screen is fetched once for all its places, and each has its own properties', async () => {
  const load = vi.fn(() => Promise.resolve({ default: Weather }))
  registerScreens({ weather: load })

  const both = (first: string) => (
    <>
      <ScreenBundleHost name="weather" props={{ place: first }} />
      <ScreenBundleHost name="weather" props={{ place: 'Leeds' }} />
    </>
  )
  const { rerender } = render(both('York'))
  await screen.findByText('Sun in York')
  await screen.findByText('Sun in Leeds')
  rerender(both('Hull'))
  await screen.findByText('Sun in Hull')
  expect(screen.queryByText('Sun in York')).toBeNull()
  expect(load).toHaveBeenCalledOnce()
})

test('one that didn’t load, or that throws, says so in its place, and can be tried again', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  const load = vi.fn<() => Promise<{ default: typeof Weather }>>()
  load.mockRejectedValueOnce(new Error('offline'))
  load.mockResolvedValueOnce({
    default({ place }) {
      if (place === 'Hull') throw new Error('No such weather')
      return <p>High water in {place}</p>
    },
  })
  registerScreens({ tides: load })

  const page = (place: string) => (
    <>
      Tides: <ScreenBundleHost name="tides" props={{ place }} />
    </>
  )
  const { rerender } = drawWithTexts(page('Hull'))
  await screen.findByRole('alert')
  expect(log).toHaveBeenCalledExactlyOnceWith('The screen "tides" didn\'t load', new Error('offline'))

  await userEvent.click(screen.getByRole('button', { name: 'Try again' }))
  await expect.poll(() => log.mock.calls.length).toBeGreaterThan(1)
  await screen.findByRole('alert')
  screen.getByText(/^Tides/)

  rerender(page('Whitby'))
  await screen.findByText('High water in Whitby')
})

function FerryDate() {
  const [day, setDay] = useState<CalendarDate | null>(new CalendarDate(2027, 7, 8))
  return (
    <>
      <DateField label="Crossing" value={day} onChange={setDay} />
      <output>{String(day)}</output>
    </>
  )
}
async function typeFirstOfFebruary() {
  await userEvent.click((await screen.findAllByRole('spinbutton'))[0] ?? document.body)
  await userEvent.keyboard('1.2.')
  expect(screen.getByRole('status').textContent).toBe('2027-02-01')
}

test('on a page it has the page’s language and menu', async () => {
  registerScreens({
    ferryPage: async () => ({
      default: () => (
        <AdminPage title="Ferry">
          <FerryDate />
        </AdminPage>
      ),
    }),
  })
  drawOnPage(<ScreenBundleHost name="ferryPage" props={{}} />)
  await typeFirstOfFebruary()
  screen.getByRole('button', { name: 'Menu' })
})

test('in a dialog it can name and leave it', async () => {
  registerScreens({
    ferryDialog: async () => ({
      default: () => (
        <>
          <ModalHeader>Ferry</ModalHeader>
          <FerryDate />
        </>
      ),
    }),
  })
  registerDialogs({ ferryModal: async () => ({ default: () => <ScreenBundleHost name="ferryDialog" props={{}} /> }) })
  drawOnPage(<DialogHost />)
  const answer = modalService.ask({ component: 'ferryModal', resolve: {} })
  await screen.findByRole('dialog', { name: 'Ferry' })
  await typeFirstOfFebruary()
  await userEvent.click(screen.getByRole('button', { name: 'Close' }))
  expect(await answer).toBeUndefined()
})

test('in an element of its own it still speaks the person’s language', async () => {
  await setLanguage('de')
  registerScreens({ ferryField: async () => ({ default: FerryDate }) })
  const element = document.body.appendChild(document.createElement('div'))
  await loadScreenBundle('ferryField', element, {})
  await typeFirstOfFebruary()
  window.ovScreenUnmounts?.ferryField?.(element)
  await setLanguage('en')
})
