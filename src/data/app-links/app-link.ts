import type { LanguageVariation } from '~/data/theme/homepage'
import type { AppLinksEnums } from '~/platform/enums/app-links-enums'
import type { ValueOf } from '~/platform/enums/value-of'

export type LaunchType = ValueOf<typeof AppLinksEnums.LaunchType>
export type PromotionType = ValueOf<typeof AppLinksEnums.PromotionType>

/** A link to another app. Name and description are English; `variations` has them in other languages. */
export interface AppLink {
  id: string
  name: string
  description: string
  url: string
  openLinkIn: LaunchType
  promotedTo: PromotionType[]
  /** An icon's class name, such as "icon-menu-apps-line". */
  iconClass: string
  /** The same, for the entry that people are in. */
  iconClassFilled: string
  /** Of the icon; empty for none. */
  color: string
  thumbnailUrl: string
  isEnabled: boolean
  /** What the address is told about whoever opens it. */
  queryParameters: { key: string; name: string }[]
  isSignedIdentity: boolean
  rules: { criterias: TargetCriterion[] }[]
  category?: { id: string; name: string }
  variations: LanguageVariation<'name' | 'description'>[]
  createdAt?: string
}

/** One of those whom a link or an entry of the menu is for. */
export interface TargetCriterion {
  targetType: ValueOf<typeof AppLinksEnums.TargetType>
  operator: string
  /** The id of a location, a person, a group of people or an audience. */
  value: string
  /** What the server adds for reading. */
  name?: string
  sourceObject?: { name?: string }
}

/** What is sent to change a link or to make one. The image is a content of the library or a file just uploaded. */
export type AppLinkDraft = Partial<Omit<AppLink, 'id' | 'category' | 'createdAt'>> & {
  /** Null takes a link out of its category. */
  categoryId?: string | null
  thumbnailContentId?: string
  thumbnailWorkspaceUrl?: string
}

export interface AppLinkCategory {
  id: string
  name: string
  variations: LanguageVariation<'name'>[]
}

/** What a web page says about itself. */
export interface UrlMetadata {
  title: string
  description: string
  iconUrl: string
  /** There was a page to read. */
  isValid: boolean
  /** The page lets itself be shown inside the employee app. Only to be believed with `isValid`. */
  isEmbeddable: boolean
}
