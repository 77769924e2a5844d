import type { ServerApplication } from '~/data/passports/passport'
import type { CalendarContents } from '../calendar-providers/calendar-provider'
import type { Passport } from '../passports/passport'

/** What an account brings that somebody has just signed in with. Sites and intranets are the same for all. */
export function accountContents(
  { name = '', categoryType }: ServerApplication,
  accountName = '',
): Pick<Passport, 'chats' | 'calendar'> {
  const place = accountName.split('@')[0] ?? ''
  if (categoryType === 'Publishing')
    return { chats: ['general', 'kitchen', 'news'].map((chat) => ({ id: `${name} ${place} ${chat}`, name: chat })) }
  if (categoryType === 'Calendar') return { calendar: roomsOf(place) }
  return {}
}

const roomsOf = (place: string): CalendarContents => ({
  syncType: 'Resource',
  buildings: [
    { id: 'pier', name: `Pier house of ${place}`, floors: [{ id: 'pier-0', name: 'Waiting hall', number: 0 }] },
  ],
  rooms: ['Bollard', 'Gangway', 'Wheelhouse'].map((name) => ({
    id: name,
    name,
    email: `${name.toLowerCase()}@${place}.example`,
    buildingId: 'pier',
    floorId: 'pier-0',
    capacity: 6,
  })),
})
