import { ConsoleEnums } from '~/platform/enums/console-enums'
import { isExploreSupported } from '~/platform/session/platform-version'
import type { StateName } from '~/platform/router/states'
import { t } from '~/platform/texts/texts'
import type { Section } from './section-menu'

const { SectionMenu } = ConsoleEnums

/** Where people read. Whichever section the menu has for it takes them. */
const feeds = ['browse.channel', 'browse.group', 'browse.mychannels']
/** All that has begun in "Explore", as long as the menu has nothing closer. */
const explored = [
  ...feeds,
  'browse.topic',
  'browse.community',
  'browse.communities',
  'browse.featured',
  'browse.videos',
]

/** The sections of the employee app, labelled in the user's language. Of two with one screen the first has it. */
export const listSections = (): Section[] => [
  section(SectionMenu.Home, 'browse.home', 'Home', t('EMPLOYEEAPP.SECTIONS.HOME', 'Home')),
  section(SectionMenu.Videos, 'browse.videos', 'Videos', t('EMPLOYEEAPP.SECTIONS.VIDEOS', 'Videos')),
  section(SectionMenu.Events, 'browse.eventdirectory', 'Events', t('EMPLOYEEAPP.SECTIONS.EVENTS', 'Events'), [
    'browse.event',
  ]),
  section(SectionMenu.Places, 'browse.places', 'Places', t('EMPLOYEEAPP.SECTIONS.PLACES', 'Places')),
  section(
    SectionMenu.Reservations,
    'browse.reservations',
    'Reservations',
    t('EMPLOYEEAPP.SECTIONS.RESERVATIONS', 'Reservations'),
  ),
  section(SectionMenu.Visitors, 'browse.visitors', 'Visitors', t('EMPLOYEEAPP.SECTIONS.VISITORS', 'Visitors')),
  section(SectionMenu.Concierge, 'browse.concierge', 'Concierge', t('EMPLOYEEAPP.SECTIONS.CONCIERGE', 'Concierge')),
  section(SectionMenu.Apps, 'browse.applinks', 'Apps', t('EMPLOYEEAPP.SECTIONS.APPS', 'Apps')),
  section(SectionMenu.People, 'browse.people', 'People', t('EMPLOYEEAPP.SECTIONS.PEOPLE', 'People'), [
    'browse.userprofile',
  ]),
  section(SectionMenu.TopicDirectory, 'browse.topics', 'Topics', t('EMPLOYEEAPP.SECTIONS.TOPICS', 'Topics'), [
    'browse.topic',
  ]),
  section(
    SectionMenu.CommunityDirectory,
    'browse.communities',
    'Communities',
    t('EMPLOYEEAPP.SECTIONS.COMMUNITIES', 'Communities'),
    ['browse.community'],
  ),
  section(SectionMenu.ChannelsDirectory, 'browse.channels', 'Channels', nameOfChannels(), feeds),
  // What older servers call channels has grown into more.
  isExploreSupported()
    ? section(SectionMenu.Channels, 'browse.explore', 'Explore', t('EMPLOYEEAPP.SECTIONS.EXPLORE', 'Explore'), explored)
    : section(SectionMenu.Channels, 'browse.channels', 'Channels', nameOfChannels(), feeds),
  section(SectionMenu.Explore, 'browse.explore', 'Explore', t('EMPLOYEEAPP.SECTIONS.EXPLORE', 'Explore'), explored),
]

const section = (
  key: string,
  state: StateName,
  defaultLabel: string,
  label: string,
  otherStates: string[] = [],
): Section => ({
  key,
  state,
  otherStates,
  label,
  defaultLabel,
})

const nameOfChannels = () => t('EMPLOYEEAPP.SECTIONS.CHANNELS', 'Channels')

/** One that this client doesn't know yet leads nowhere until it has a screen. */
export const findSection = (key: string): Section =>
  listSections().find((one) => one.key === key) ?? {
    key,
    state: `browse.${key.toLowerCase()}`,
    otherStates: [],
    label: key,
    defaultLabel: key,
  }
