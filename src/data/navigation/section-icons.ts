import { ConsoleEnums } from '~/platform/enums/console-enums'
import { isExploreSupported } from '~/platform/session/platform-version'

const { SectionMenu } = ConsoleEnums

/** The icon of a section of the employee app. Active sections are filled. */
export function sectionMenuIcon(section: string, isActive = false): string {
  const isExplore = section === SectionMenu.Channels && isExploreSupported()
  const [plain, filled] = (isExplore ? explore : icons[section]) ?? generic
  return `icon-${isActive ? filled : plain}`
}

const generic = ['menu-generic-line', 'menu-generic-filled'] as const
const explore = ['menu-explore-line', 'menu-explore-filled'] as const
const people = ['menu-users-line', 'menu-users-filled'] as const

const icons: Readonly<Record<string, readonly [plain: string, filled: string]>> = {
  [SectionMenu.Home]: ['menu-home-line', 'menu-home-filled'],
  [SectionMenu.Videos]: ['portal-videos', 'portal-videos-filled'],
  [SectionMenu.Channels]: ['menu-channels-line', 'menu-channels-filled'],
  [SectionMenu.Events]: ['menu-library-line', 'menu-library-filled'],
  [SectionMenu.Places]: ['portal-places', 'portal-places-filled'],
  [SectionMenu.Reservations]: ['menu-reservations-line', 'menu-reservations-filled'],
  [SectionMenu.Visitors]: people,
  [SectionMenu.Concierge]: people,
  [SectionMenu.People]: people,
  [SectionMenu.Apps]: ['menu-apps-line', 'menu-apps-filled'],
  [SectionMenu.TopicDirectory]: ['topics', 'menu-topics-filled'],
  // The icon font spells it so.
  [SectionMenu.CommunityDirectory]: ['communites', 'menu-communities-filled'],
  [SectionMenu.ChannelsDirectory]: ['portal-feed', 'portal-feed-filled'],
}
