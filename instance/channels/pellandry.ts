import type { Organisation } from '../core/data'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { idOf } from '../core/ids'
import { newAccount, ownAccount } from '../accounts/pellandry'
import { harbourHouse, kilnsideShop, millYard, oldTown, pellandry } from '../locations/pellandry'
import { madeDaysAgo } from '../core/times'
import { firstAiders, houseTeam } from '../user-groups/pellandry'
import type { Channel, ChannelGroup, Target } from './channel'

const { Account, DeviceGroup, Network, UserGroup } = RAZEnums.ResourceType

const everybody: Target = { targetId: ownAccount.id, targetType: Account, name: 'Pellandry' }
const lunch = idOf('channel Lunch')
const gettingHere = idOf('channel Getting here')

export const channels: Channel[] = [
  {
    ...channel('Welcome', 'Good to see you here.', pellandry, 'lounge.svg'),
    publishTo: [{ targetId: idOf('device group Entrances'), targetType: DeviceGroup, name: 'Entrances' }],
  },
  {
    ...channel('Lunch', 'What Aylin cooks today.', harbourHouse, 'canteen.svg'),
    publishTo: [everybody, { targetId: harbourHouse, targetType: Network, name: 'Harbour House' }],
  },
  {
    ...channel('First aid', 'Who can help, and where the boxes hang.', pellandry, 'first-aid.svg'),
    publishTo: [{ targetId: firstAiders, targetType: UserGroup, name: 'First aiders' }],
  },
  channel('Getting here', 'Trams, bicycles and the gate code.', millYard, 'tram.svg'),
  channel('Showroom', 'What is in the window this month.', oldTown, 'plants.svg'),
  {
    ...channel('Shop window', 'Mugs, bowls and opening hours.', kilnsideShop, 'workbench.svg'),
    accountId: newAccount.id,
    subscriberIds: [idOf('person Ottilie Brandt'), idOf('person Léa Fontaine')],
    ...madeDaysAgo(1),
  },
]

export const channelGroups: ChannelGroup[] = [
  {
    id: idOf('channel group House news'),
    name: 'House news',
    networkId: pellandry,
    channelIds: [lunch, gettingHere],
    publishTo: [{ targetId: houseTeam, targetType: UserGroup, name: 'House team' }],
    ...madeDaysAgo(500),
  },
]

export const records: Organisation = { channels, channelGroups }

function channel(name: string, caption: string, networkId: string, picture: string): Channel {
  const { Playlist } = RAZEnums.ChannelType
  return {
    id: idOf(`channel ${name}`),
    name,
    caption,
    type: Playlist,
    networkId,
    picture,
    publishTo: [],
    ...madeDaysAgo(600),
  }
}
