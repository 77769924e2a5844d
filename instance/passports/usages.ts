import type { PassportUsage } from '~/data/passports/passport'
import type { Data } from '../core/data'
import type { Passport } from './passport'

const goesOnWithout = ['AllowDeletePassport']

/** All that works through a passport. Connectors and calendars would stop without it. */
export function usagesOf({ id, usages = [] }: Passport, data: Data): PassportUsage[] {
  const uses = ({ passportId }: { passportId?: string }) => passportId === id
  return [
    ...data.connectors
      .all()
      .filter(({ configuration }) => configuration?.passportId === id)
      .map((connector) => usage('Connector', connector.id, connector.name ?? 'Untitled')),
    ...data.calendarProviders
      .all()
      .filter(uses)
      .map((provider) => usage('Calendar', provider.id, provider.name ?? '')),
    ...data.channelChats
      .all()
      .filter(({ appId }) => appId === id)
      .map((chat) => usage('Chat', chat.channelId, chat.targetName, goesOnWithout)),
    ...data.connectionGroups
      .all()
      .filter(uses)
      .map((group) => usage('Search', group.id, group.name, goesOnWithout)),
    ...usages,
  ]
}

const usage = (
  sourceType: PassportUsage['sourceType'],
  sourceId: string,
  sourceName: string,
  optionTypes: string[] = [],
): PassportUsage => ({ sourceType, sourceId, sourceName, optionTypes })
