import { expect, test } from 'vitest'
import { userGroup } from '~instance/user-groups/user-group'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, locations, maya } from '~/testing/people'
import { readSpaceSettings, saveSpaceSettings } from './space-settings'
import { spacesHelper } from './spaces-helper'

const swimmers = userGroup({ name: 'Swimmers' })
const publisher = { ...hannah, rights: [`network.${hannah.homeNetworkId}.channels.#`] }
const swimmer = { ...jonas, groupIds: [swimmers.id] }
const named = (id: string, type: string) => [null, { id, type }]

test.each([
  ['everybody', jonas, { minimumRole: 'None', users: [] }, true],
  ['publishers', publisher, { minimumRole: 'Publisher', users: [] }, true],
  ['not those who only read', jonas, { minimumRole: 'Publisher', users: [] }, false],
  ['who is named', jonas, { minimumRole: 'Owner', users: named(jonas.id, 'User') }, true],
  [
    'who is in a group that is named',
    swimmer,
    { minimumRole: 'Publisher', users: named(swimmers.id, 'UserGroup') },
    true,
  ],
  ['not publishers, where only owners may', publisher, { minimumRole: 'Owner', users: [] }, false],
  ['owners', maya, { minimumRole: 'Owner', users: [] }, true],
])('communities are started by %s', async (_, as, createPermission, communities) => {
  const contentFeedConfiguration = { community: { createPermission } }
  await startInstance({ as, locations, userGroups: [swimmers], contentFeedConfiguration })
  const isPublisher = as !== jonas && as !== swimmer
  // What is known from before answers at once, and is read again.
  await expect.poll(spacesHelper.canCreateSpaces).toEqual({ channels: isPublisher, topics: isPublisher, communities })
})

test('two owners change the settings at the same time, and both changes stand', async () => {
  const createPermission = { minimumRole: 'Publisher', users: named(jonas.id, 'User') }
  const { data } = await startInstance({
    as: maya,
    people: [jonas, hannah],
    contentFeedConfiguration: { community: { createPermission } },
  })
  const before = await readSpaceSettings()
  expect(before.publicUsers).toEqual([{ id: jonas.id, name: 'Jonas Lindqvist', tagType: 'user' }])

  const addedHannah = [...before.publicUsers, { id: hannah.id, name: 'Hannah Vogt', tagType: 'user' }]
  await saveSpaceSettings({ before, after: { ...before, publicUsers: addedHannah, reportOptionThreshold: 4 } })
  const saved = await saveSpaceSettings({ before, after: { ...before, privateRoles: 'None', publicUsers: [] } })
  expect(saved).toMatchObject({ reportOptionThreshold: 4, privateRoles: 'None' })
  expect(data.settings.contentFeedConfiguration).toMatchObject({
    community: {
      createPermission: { minimumRole: 'Publisher', users: [{ id: hannah.id, type: 'User' }] },
      privacyPermission: { minimumRole: 'None', users: [] },
    },
    reportedPost: { postReportThreshold: 4, postReportWorkflow: 'FlagPost' },
    engagementNotification: { type: 'NewPosts', notificationTime: '09:00' },
  })
})
