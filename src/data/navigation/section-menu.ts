import type { AppLink, LaunchType, TargetCriterion } from '~/data/app-links/app-link'
import type { LanguageVariation } from '~/data/theme/homepage'
import type { ConsoleEnums } from '~/platform/enums/console-enums'
import type { ValueOf } from '~/platform/enums/value-of'

export type SectionMenuType = ValueOf<typeof ConsoleEnums.SectionMenuType>

/** An entry of the employee app's menu, as the organisation has set it up. */
export interface SectionMenuItem {
  id: string
  /** Of a section one of `ConsoleEnums.SectionMenu`, of a link to another app its id. */
  key: string
  name: string
  description?: string
  /** Its position, from 1. */
  order: number
  /** Whom it is for: the criteria of the first rule. */
  rules: { criteria: TargetCriterion[] }[]
  variations: LanguageVariation<'name'>[]
  isDisabled: boolean
  type: SectionMenuType
  iconClass: string
  iconClassFilled: string
  /** Only of links, like what follows. */
  appLink?: AppLink
  thumbnailUrl?: string
  url?: string
  openLinkIn?: LaunchType
}

/** An entry of the menu as people meet it. */
export interface SectionMenuEntry extends Pick<SectionMenuItem, 'id' | 'key' | 'name' | 'variations' | 'type'> {
  /** In the user's language. It is read anew each time, so it may not be copied out of the record. */
  readonly label: string
  icon: string
  iconSelected: string
  /** The state that it leads to. Read anew each time, like the label. */
  readonly state: string
  appLink?: AppLink
}

/** A part of the employee app that can be an entry of the menu. */
export interface Section {
  key: string
  /** Its first screen. Whatever state begins like this belongs to it. */
  state: string
  /** Further beginnings. */
  otherStates: string[]
  label: string
  /** What the server calls it as long as no administrator has given it another name. */
  defaultLabel: string
}
