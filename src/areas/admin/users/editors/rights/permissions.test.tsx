import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { folder, library } from '~instance/library/content'
import { userGroup } from '~instance/user-groups/user-group'
import { userAdminService } from '~/data/users/user-admin-service'
import { userService } from '~/data/users/user-service'
import { startInstance } from '~/testing/instance'
import { jonas, locations, maya, top } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { UmEditUserPermissions } from './permissions'

test('an administrator sees what somebody or a group can use, and not what they can use themselves', async () => {
  const tides = channel({ name: 'Tides' })
  const shelf = library({ name: 'Shelf' })
  const readers = userGroup({ name: 'Readers', networkId: top.id, rights: [`channels.channel.${tides.id}.r`] })
  const grants = [{ targetId: jonas.id, targetType: 'User', permission: 'rw' }]
  await startInstance({
    locations,
    channels: [tides, channel({ name: 'Gates' })],
    libraries: [shelf],
    folders: [
      folder({ name: 'Noticeboards', libraryId: shelf.id, grants }),
      folder({ name: 'Old', libraryId: shelf.id }),
    ],
    userGroups: [readers],
    people: [{ ...jonas, groupIds: [readers.id] }],
    as: maya,
  })
  const { unmount } = drawWithTexts(<UmEditUserPermissions user={await userAdminService.getUser(jonas.id)} />)
  await screen.findByRole('button', { name: 'Channels · 1' })
  await screen.findByRole('button', { name: 'Folders · 1' })
  expect(screen.getByText('Noticeboards').closest('[role=row]')?.textContent).toContain('Can read & write')
  unmount()

  const group = await userService.getUserGroup(readers.id)
  drawWithTexts(group && <UmEditUserPermissions user={group} />)
  await screen.findByText('Tides')
  await screen.findByRole('button', { name: 'Folders · 0' })
})
