import type { SectionMenuItem } from '~/data/navigation/section-menu'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { setting } from '../core/data'

declare module '../core/data' {
  interface Settings {
    /** The employee app's menu in its order. Links that are promoted to it and don't stand here follow at the end. */
    sectionMenu: { settings: MenuSetting[] }
  }
}

/** What administrators have set about an entry of the employee app's menu. A link's name is its own. */
export interface MenuSetting extends Partial<Pick<SectionMenuItem, 'name' | 'rules' | 'variations' | 'isDisabled'>> {
  /** A section, or the id of a link. */
  key: string
}

const { SectionMenu } = ConsoleEnums

export const sections: MenuSetting[] = [
  { key: SectionMenu.Home, name: 'Today', variations: [{ languageKey: 'de', name: 'Heute' }] },
  { key: SectionMenu.Channels, name: 'Channels' },
  { key: SectionMenu.CommunityDirectory, name: 'Communities' },
  { key: SectionMenu.Reservations, name: 'Reservations' },
  { key: SectionMenu.Visitors, name: 'Visitors' },
  { key: SectionMenu.Places, name: 'Places' },
  { key: SectionMenu.People, name: 'People' },
  { key: SectionMenu.Events, name: 'Events' },
  { key: SectionMenu.Apps, name: 'Apps' },
  { key: SectionMenu.TopicDirectory, name: 'Topics' },
  // Nobody has made a film yet.
  { key: SectionMenu.Videos, name: 'Videos', isDisabled: true },
]

export const sectionMenu = setting('sectionMenu', { settings: sections })
