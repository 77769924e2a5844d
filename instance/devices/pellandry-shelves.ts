import { idOf } from '../core/ids'
import { millYard } from '../locations/pellandry'
import { device, deviceGroup, type Device } from './device'

/** Ten small displays at the shelves of the workshop. Their administrators have given three of them a channel each. */
export const workshopShelves = deviceGroup({ name: 'Workshop shelves', networkId: millYard })

const ownChannels: Readonly<Record<string, string>> = {
  Glazes: 'Showroom',
  Brushes: 'Lunch',
  'Lost and found': 'Welcome',
}

export const shelfDisplays: Device[] = [
  'Clay',
  'Glazes',
  'Plaster',
  'Brushes',
  'Moulds',
  'Kiln furniture',
  'Aprons',
  'Buckets',
  'Packing paper',
  'Lost and found',
].map((name) => {
  const channel = ownChannels[name]
  return device({
    name: `Shelf: ${name}`,
    networkId: millYard,
    groupId: workshopShelves.id,
    ...(channel && {
      config: { channelConfiguration: { publishMode: 'Single', channelId: idOf(`channel ${channel}`) } },
    }),
  })
})
