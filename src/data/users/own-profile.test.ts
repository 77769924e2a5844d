import { expect, test, vi } from 'vitest'
import { createInstance } from '~instance/instance'
import { setGlobalConfigData } from '~/platform/environment'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { configurationService } from '~/platform/requests/configuration-service'
import { storeLoginDetails } from '~/platform/session/login-details'
import '~/start/connections'
import { signInOnPage, startPhone } from '~/testing/phone'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { ownProfile } from './own-profile'
import { phonePeople } from './phone-people'

test('whoever signs in on a phone is put on its list once', async () => {
  const server = 'https://mill.example'
  const phone = await startPhone({ [server]: createInstance({ people: [maya] }) })
  const login = mobileAppHelper.cloudLogin(server, maya.email)
  await vi.waitFor(() => expect(phone.state.window?.url).toContain(server))
  await signInOnPage(maya)
  await storeLoginDetails(await login)
  // As the page's next start does.
  setGlobalConfigData({ apiUrl: server, instanceUrl: server })
  configurationService.refreshUrls()

  const register = vi.spyOn(mobileAppHelper, 'registerUserProfile')
  await Promise.all([ownProfile.registerOnPhone(), ownProfile.registerOnPhone()])
  await ownProfile.registerOnPhone()
  expect(register).toHaveBeenCalledOnce()
  expect(mobileAppHelper.getUsers()).toMatchObject([{ name: 'Maya Okafor', serverUrl: server, isSelected: true }])
  expect(phonePeople.getOthers()).toEqual([])
})

test('a new picture doesn’t take back how somebody has corrected the person’s name', async () => {
  const { data } = await startInstance({ as: jonas })
  await ownProfile.getUser()
  data.people.change(jonas.id, { lastName: 'Lind' })
  await ownProfile.saveAvatar('')
  expect(data.people.get(jonas.id).lastName).toBe('Lind')
})
