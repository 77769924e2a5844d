import { expect, it } from 'vitest'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { holdAccessToken } from '~/testing/access-token'
import { publishTo } from './publish-to'

const { Account, Channel, Device, DeviceGroup, Network, Portal, User, UserGroup } = RAZEnums.ResourceType
const someone = '0d4f1c4e-7a0b-4a51-9a56-0f3b1e0f8a11'

it('names and orders whom a channel is for, the most general first', () => {
  holdAccessToken({ id: someone, accountId: 7 })
  const targets = [
    { targetType: Channel, targetId: someone, name: 'News' },
    { targetType: Account, targetId: '8', name: 'Neighbours' },
    { targetType: User, targetId: 5, name: 'Maya' },
    { targetType: DeviceGroup, targetId: someone, name: 'Lifts' },
    { targetType: UserGroup, targetId: someone, name: 'Cooks' },
    { targetType: Network, targetId: someone, name: 'Mill Yard' },
    { targetType: Device, targetId: '-1', name: '' },
    { targetType: User, targetId: RAZEnums.Guid.Empty, name: '' },
    { targetType: User, targetId: someone, name: 'Jonas' },
    { targetType: Account, targetId: '7', name: 'Pellandry' },
    { targetType: Portal, name: '' },
  ]
  expect(publishTo({ publishTo: targets }).map(({ name }) => name)).toEqual([
    'Public',
    'My Organization',
    'Jonas',
    'All Users',
    'All displays',
    'Mill Yard',
    'Cooks',
    'Lifts',
    'Maya',
    'News',
    'Neighbours',
  ])
  expect(targets.at(-1)?.name).toBe('')
})
