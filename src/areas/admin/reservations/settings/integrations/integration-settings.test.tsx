/*
 * Plays one save of the integration page against a pretended server whose data changes behind the
 * page's back. The account begins with a Zoom host and a calendar passport that no longer exists.
 * The page must draw both without counting as changed, then save a newly picked Webex account next
 * to a Zoom account that was swapped in the meantime.
 */
import { act, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { account } from '~instance/accounts/account'
import { newRecord } from '~instance/core/table'
import '~/kit/dialogs'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { locations, maya, ownAccount } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import '../../routes'

const { ReservationConferencingWebex, ReservationZoomConference } = PlatformEnums.Features
const host = (name: string, applicationName: string) => ({
  ...newRecord(),
  name,
  applicationName,
  category: 'conference',
  isForNotifications: false,
})
/**
 * Two of them share the type zoom, so that the swap further down replaces one account by another
 * of the same host.
 */
const [webex, zoom, otherZoom] = [host('Webex', 'webex'), host('Zoom', 'zoom'), host('Second Zoom', 'zoom')] as const

test('an account for one host leaves what somebody else has chosen for another, and a passport that is gone', async () => {
  pretendDesk()
  registerRoutes(definedRoutes)
  const { data } = await startInstance({
    accounts: [
      account({
        ...ownAccount,
        features: { [ReservationConferencingWebex.name]: true, [ReservationZoomConference.name]: true },
        reservations: {
          isConferencingEnabled: true,
          conferencePassports: [{ id: zoom.id, type: 'Zoom' }],
          pluginPassports: [{ id: 'gone' }],
        },
      }),
    ],
    locations,
    passports: [webex, zoom, otherZoom],
    as: maya,
  })
  await featureService.refreshFeatures()
  await act(() => routerService.navigate('reservations.settings.integrations'))
  drawScreens()
  await screen.findByText(/isn’t there anymore/)
  // A missing passport is shown but isn't a change, so there is nothing to save yet.
  expect(screen.queryByRole('button', { name: 'Save' })).toBeNull()

  await userEvent.click(screen.getByRole('combobox', { name: 'Account at Webex' }))
  await userEvent.click(await screen.findByRole('option', { name: /Webex/ }))
  // Goes straight into the stored data, past the page, whose draft still holds the first Zoom
  // account.
  const { reservations } = data.accounts.get(ownAccount.id)
  data.accounts.change(ownAccount.id, {
    reservations: { ...reservations, conferencePassports: [{ id: otherZoom.id, type: 'Zoom' }] },
  })
  await userEvent.click(await screen.findByRole('button', { name: 'Save' }))
  // Had the page sent its own list, the first Zoom account would be back. The swapped one comes
  // first because Webex is added to the list read at saving.
  await waitFor(() =>
    expect(data.accounts.get(ownAccount.id).reservations).toMatchObject({
      conferencePassports: [{ id: otherZoom.id }, { id: webex.id }],
      pluginPassports: [{ id: 'gone' }],
    }),
  )
})
