import type { AppLink } from '~/data/app-links/app-link'
import { appLinksUIService } from '~/data/app-links/app-links-ui-service'
import type { ReservationConfiguration } from '~/data/reservations/settings/reservation-configuration'
import { conciergeClient } from '~/data/reservations/people/concierge-client'
import { reservationSettings } from '~/data/reservations/settings/reservation-settings'
import type { AccountPortal } from '~/data/theme/theme'
import { themeService } from '~/data/theme/theme-service'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { featureService } from '~/platform/features/feature-service'
import { isInMobileIntegration } from '~/platform/session/surroundings'
import { translatedText } from '~/platform/texts/variations'
import { searchEntry } from './search-entry'
import { sectionMenuIcon } from './section-icons'
import type { SectionMenuEntry } from './section-menu'
import { findSection } from './sections'

const { SectionMenu, SectionMenuType } = ConsoleEnums
const { PortalModuleContent, ModuleReservations } = FeatureEnums.Feature

/** What decides about the menu of an organisation that hasn't set up one. */
export interface MenubarGround {
  sections: AccountPortal['sections']
  reservations?: ReservationConfiguration['resourceReservationConfiguration']
  /** The person looks after other people's reservations somewhere. */
  isConcierge: boolean
  /** Those promoted to the menu. */
  appLinks: AppLink[]
}

/**
 * The employee app's menu for servers that can't set it up: what the account has switched on, in a fixed order. Entries
 * have small names such as "home", and links "browse.applinks.app." with their id. Rejects when nobody can tell what is
 * switched on; whatever else is missing is left out.
 */
export async function loadMenubarEntries(): Promise<SectionMenuEntry[]> {
  const { sections } = (await themeService.getAccountTheme()).portal
  const [configuration, isConcierge, appLinks] = await Promise.all([
    reservationSettings.getReservationConfiguration() ?? reservationSettings.refreshReservationConfiguration(),
    sections.concierge.isEnabled && hasConciergeGrants(),
    sections.appLinks.isEnabled ? appLinksUIService.getPrimaryNavigationAppLinks().catch(() => []) : [],
  ])
  return listMenubarEntries({
    sections,
    reservations: configuration?.resourceReservationConfiguration,
    isConcierge,
    appLinks,
  })
}

const hasConciergeGrants = () =>
  conciergeClient.getMyConciergePermissions().then(
    ({ items }) => items.length > 0,
    () => false,
  )

export function listMenubarEntries({
  sections,
  reservations,
  isConcierge,
  appLinks,
}: MenubarGround): SectionMenuEntry[] {
  const hasContent = featureService.getFeature(PortalModuleContent) !== false
  const hasReservations = featureService.getFeature(ModuleReservations) !== false && sections.reservations.isEnabled
  const hasVisitors = reservations?.isVisitorReservationEnabled
  const hasPlaces = reservations?.isWorkspaceReservationEnabled || reservations?.isBuildingReservationEnabled

  const all: [isOffered: boolean | undefined, ...entries: SectionMenuEntry[]][] = [
    [hasContent && sections.home.isEnabled, sectionEntry(SectionMenu.Home)],
    [hasReservations && hasPlaces, sectionEntry(SectionMenu.Places), sectionEntry(SectionMenu.Reservations)],
    [sections.visitors.isEnabled && hasVisitors, sectionEntry(SectionMenu.Visitors)],
    [sections.concierge.isEnabled && isConcierge && (hasPlaces || hasVisitors), sectionEntry(SectionMenu.Concierge)],
    // These servers know nothing to explore, however new the client is.
    [hasContent && sections.channels.isEnabled, sectionEntry(SectionMenu.Channels, SectionMenu.ChannelsDirectory)],
    [sections.events.isEnabled, sectionEntry(SectionMenu.Events)],
    [hasContent && sections.videos.isEnabled, sectionEntry(SectionMenu.Videos)],
    [true, ...appLinks.map(linkEntry)],
    [isInMobileIntegration(), searchEntry()],
    [sections.appLinks.isEnabled, sectionEntry(SectionMenu.Apps)],
  ]
  return all.flatMap(([isOffered, ...entries]) => (isOffered ? entries : []))
}

/** The entry that people are in, by the state on show and its `id`. Pages that belong to no entry belong to home. */
export function findMenubarEntry(
  entries: readonly SectionMenuEntry[],
  state: string,
  id?: string,
): SectionMenuEntry | undefined {
  const named = (name: string) => entries.find((entry) => entry.name === name)
  if (state.startsWith('browse.applinks')) return named(`${linkPrefix}${id}`) ?? named('apps')
  const [name = 'home'] = families.find(([, pattern]) => pattern.test(state)) ?? []
  return named(name)
}

const families: [name: string, states: RegExp][] = [
  ['channels', /^browse\.(channels|channel|group)$/],
  // Nobody offers this list in the menu, but it isn't the home page either.
  ['mychannels', /^browse\.mychannels$/],
  ['videos', /^browse\.videos$/],
  ['search', /^browse\.search$/],
  ['reservations', /^browse\.reservations/],
  ['places', /^browse\.places/],
  ['events', /^browse\.event/],
  ['visitors', /^browse\.visitors/],
  ['concierge', /^browse\.concierge/],
]

const linkPrefix = 'browse.applinks.app.'

/** `like` names the section whose label and state it has, where that is another one. */
const sectionEntry = (key: string, like = key): SectionMenuEntry => ({
  id: key,
  key,
  name: key.toLowerCase(),
  variations: [],
  type: SectionMenuType.Module,
  get label() {
    return findSection(like).label
  },
  icon: sectionMenuIcon(like),
  iconSelected: sectionMenuIcon(like, true),
  state: findSection(like).state,
})

const linkEntry = (appLink: AppLink): SectionMenuEntry => ({
  id: appLink.id,
  key: appLink.id,
  name: `${linkPrefix}${appLink.id}`,
  variations: appLink.variations,
  type: SectionMenuType.AppLinks,
  get label() {
    return translatedText(appLink, 'name')
  },
  icon: appLink.iconClass,
  iconSelected: appLink.iconClassFilled,
  state: 'browse.applinks.inline',
  appLink,
})
