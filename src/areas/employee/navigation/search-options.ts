import type { SectionMenuEntry } from '~/data/navigation/section-menu'
import type { SearchOptions } from '~/parts/search/search-autocomplete'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { UniversalSearchEnums } from '~/platform/enums/universal-search-enums'
import { featureService } from '~/platform/features/feature-service'
import { isInMobileIntegration } from '~/platform/session/surroundings'
import { t } from '~/platform/texts/texts'

const { SectionMenu } = ConsoleEnums
const { Types } = UniversalSearchEnums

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

/** What the global search field may find. Places, reservations and visitors need their sections in the menu. */
export function generateGlobalSearchOptions(menu: readonly Pick<SectionMenuEntry, 'key'>[] = []): string[] {
  const { EmployeeAppStories, EmployeeAppCommunities } = PlatformEnums.Features
  return [
    Types.QuickAction,
    Types.Post,
    Types.People,
    Types.Attachment,
    Types.App,
    Types.Event,
    Types.Channel,
    Types.ChannelGroup,
    Types.Topic,
    Types.Page,
    ...(featureService.isFeatureSupported(EmployeeAppStories) ? [Types.Story] : []),
    ...(featureService.isFeatureSupported(EmployeeAppCommunities) ? [Types.Community] : []),
    ...menu.flatMap(({ key }) => typesOfSections[key] ?? []),
  ]
}

const typesOfSections: Record<string, string | undefined> = {
  [SectionMenu.Places]: Types.Place,
  [SectionMenu.Reservations]: Types.Reservation,
  [SectionMenu.Visitors]: Types.Visitor,
}
