import type { SectionMenuEntry } from '~/data/navigation/section-menu'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { UniversalSearchEnums } from '~/platform/enums/universal-search-enums'
import { featureService } from '~/platform/features/feature-service'

const { SectionMenu } = ConsoleEnums
const { Types } = UniversalSearchEnums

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
