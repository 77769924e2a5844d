import type { SearchOptions } from '~/parts/search/search-autocomplete'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { isInMobileIntegration } from '~/platform/session/surroundings'
import { t } from '~/platform/texts/texts'

const { SectionMenu } = ConsoleEnums

/** What the search field offers in a section of the app. Nothing where there is nothing to search. */
export function findSearchOptions(section?: string): SearchOptions | undefined {
  // Programs that frame the app on a phone have one search for everything.
  const purpose = isInMobileIntegration() ? 'contents' : (purposes[section ?? ''] ?? 'contents')
  if (purpose === 'none') return undefined
  return purpose === 'places'
    ? {
        placeholder: t('EMPLOYEEAPP.SEARCH.LABELS.PLACES_PLACEHOLDER', 'Search rooms, desks, reservations'),
        searchTypes: 'reservation',
      }
    : {
        placeholder: t('EMPLOYEEAPP.SEARCH.LABELS.PLACEHOLDER', 'Search news, rooms, reservations'),
        searchTypes: 'reservation, content, channel, channelgroup',
      }
}

const purposes: Record<string, 'places' | 'none' | undefined> = {
  [SectionMenu.Places]: 'places',
  [SectionMenu.Reservations]: 'places',
  [SectionMenu.Concierge]: 'places',
  [SectionMenu.Apps]: 'none',
  [SectionMenu.Visitors]: 'none',
}
