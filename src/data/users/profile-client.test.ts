import { expect, test } from 'vitest'
import { userAttribute } from '~instance/user-groups/user-attribute'
import { startInstance } from '~/testing/instance'
import { jonas, locations, maya, ownAccount } from '~/testing/people'
import { passwordClient } from './password-client'
import { profileClient } from './profile-client'
import { userService } from './user-service'

const languages = userAttribute({ propertyName: 'languages', displayName: 'Languages' })
const designer = { ...jonas, department: 'Design', jobTitle: 'Product designer' }

test('people say something about themselves, and keep colleagues at hand', async () => {
  const { signInAs } = await startInstance({ locations, people: [maya], userAttributes: [languages], as: designer })
  await profileClient.patchProfileUser({
    displayName: 'Jonas L.',
    customAttributes: [{ id: languages.id, values: ['Swedish', 'English'] }],
  })
  expect(await profileClient.getMyProfile()).toMatchObject({
    displayName: 'Jonas L.',
    customAttributes: [{ values: ['Swedish', 'English'] }],
  })
  const countFavourites = async () => (await userService.getProfilesUsers({ isFavoriteUsers: true })).size
  await profileClient.markUsersAsFavorites([maya.id])
  expect(await countFavourites()).toBe(1)
  await profileClient.unmarkUsersAsFavorites([maya.id])
  expect(await countFavourites()).toBe(0)

  expect(await profileClient.getDepartments({ keyword: 'des' })).toMatchObject({ items: [{ name: 'Design' }] })
  expect(await profileClient.getJobTitles({ keyword: 'potter' })).toMatchObject({ items: [] })

  const dateRanges = [{ startDate: new Date('2000-01-01'), endDate: new Date('2999-01-01') }]
  const countPeople = () => profileClient.getUserRegistrationReport({ accountId: ownAccount.id, dateRanges })
  await expect(countPeople()).rejects.toMatchObject({ error: { status: 403 } })
  await signInAs(maya)
  expect(await countPeople()).toMatchObject([{ totalCount: 2, items: [{ name: 'active', count: 2 }] }])
})

test('a password has to be long enough, and administrators have a link sent to those who forgot theirs', async () => {
  const { data } = await startInstance({ locations, people: [jonas], as: maya })
  expect(await passwordClient.getUserAuthenticationType()).toBe('Off')
  expect(await passwordClient.getPasswordPolicy()).toBeDefined()
  await passwordClient.validatePassword('long enough')
  await expect(passwordClient.changePassword('pellandry', 'short')).rejects.toMatchObject({ error: { status: 400 } })
  await passwordClient.resetPassword(jonas.id)
  expect(data.mails.all()).toMatchObject([{ recipients: [jonas.email] }])
})
