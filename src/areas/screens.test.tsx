import { screen } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { ScreenBundleHost } from '~/parts/screens/screen-bundle-host'
import type { ScreenName, Screens } from '~/parts/screens/screen-registry'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes } from '~/platform/router/router'
import { startInstance } from '~/testing/instance'
import { drawWithTexts } from '~/testing/texts'
import { jonas, locations, maya } from '~/testing/people'

import.meta.glob('./**/{routes,dialogs,screens}.ts', { eager: true })

registerRoutes(definedRoutes)
beforeEach(async () => void (await startInstance({ locations, people: [maya, jonas], as: maya })))

const onClose = vi.fn<() => void>()
const screens: { [Name in ScreenName]?: [props: Screens[Name], said: string] } = {
  visitorDirectory: [{}, 'Nobody was invited yet'],
  watchlist: [{}, 'Nobody is on the watchlist'],
  passportsPage: [{}, 'Passports'],
  delegatesSettings: [{}, 'Delegates'],
  reservationServices: [{}, 'Services'],
  myDelegators: [{}, 'Nobody has asked you to book for them'],
  userSettingsModal: [{ show: true, initialTab: 'location', onClose }, 'Settings'],
}

test.each(Object.entries(screens))('%s stands on any page that knows its name', async (name, [props, said]) => {
  drawWithTexts(<ScreenBundleHost name={name as 'userSettingsModal'} props={props as Screens['userSettingsModal']} />)
  await screen.findAllByText(said)
  expect(onClose).not.toHaveBeenCalled()
})

test('the field of the sign-in page asks for what people may type', async () => {
  drawWithTexts(<ScreenBundleHost name="loginPreviewWidget" props={{ allowedTypes: ['email', 'username'] }} />)
  await screen.findByPlaceholderText('Your email address / Your user name')
})
