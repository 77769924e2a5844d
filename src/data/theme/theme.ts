import type { MediaReference } from './homepage'

/** How an account looks: the employee app under `portal`, the administrators' console under `console`. */
export interface AccountTheme {
  portal: AccountPortal
  console: {
    companyLogo?: { contentUrl?: string }
    navigationBarColor?: string
  }
}

export interface AccountPortal {
  /** The account's own colours. */
  accentColor?: string
  secondaryAccentColor?: string
  companyLogo?: MediaReference
  banner?: BannerGraphic
  /** What the account has switched on in the employee app. */
  sections: Record<PortalSection, { isEnabled: boolean }>
}

export type PortalSection =
  | 'home'
  | 'channels'
  | 'events'
  | 'videos'
  | 'reservations'
  | 'visitors'
  | 'concierge'
  | 'appLinks'

/** What stands at the top of the classic home. */
export interface BannerGraphic {
  type?: 'Default' | 'None' | 'Feed' | 'FeaturedPost' | 'Link' | 'Content'
  channelId?: string
  url?: string
  contents: MediaReference[]
}

export interface AccountThemeUpdate {
  id: string
  accountId: string
  portal: AccountPortal
}

export interface AccountProperty {
  key: string
  value: unknown
}
