import type { AssistantWish } from '~/data/ai/conversational-helper'
import type { HomepageEnums } from '~/platform/enums/homepage-enums'
import type { ValueOf } from '~/platform/enums/value-of'

export type WidgetType = ValueOf<typeof HomepageEnums.WidgetType>

/** A home page of the employee app. It belongs to the people of one location. */
export interface Homepage {
  id: string
  locationId: string
  locationName?: string
  locationType?: string
  metadata: { columnCount: number; widgetCount: number; sublocationCount: number }
  layout: { columns: HomepageColumn[]; widgets: HomepageWidget[] }
  brand?: HomepageBrand
  /** How many entries of the menu stand beside each other; the rest is under "more". */
  menu: { maxPrimaryItems: number }
  footer?: HomepageFooter
}

export interface HomepageColumn {
  /** Empty: it is called by its position. */
  name?: string
  isPrimary?: boolean
  /** The one that a phone shows first. */
  isMobilePrimary?: boolean
  variations?: LanguageVariation<'name'>[]
}

/** A translation of a record's texts. English stands in the record itself. */
export type LanguageVariation<Text extends string> = { languageKey: string } & Partial<Record<Text, string>>

/** `HomepageWidget<'Welcome'>` knows its own settings. */
export type HomepageWidget<Type extends WidgetType = WidgetType> = {
  [Kind in Type]: {
    /** Only within the page: neither sent nor received. */
    id?: string
    type: Kind
    /** Empty: it is called by its kind. */
    name?: string
    /** The position of its column, from 0. */
    columnIndex: number
    /** False once it has found nothing to show. */
    show?: boolean
    config: WidgetConfig<WidgetData[Kind]>
    variations?: LanguageVariation<'name'>[]
  }
}[Type]

export interface WidgetConfig<Data> {
  data: Data
  display: {
    /** Whether its name stands above it. Without an answer, a name that somebody has given it does. */
    title?: { show?: boolean }
    /** Heights in pixels; 0 for the usual one. Communities also have a `mobileHeight`, which nothing reads. */
    placement: {
      largeColumnHeight?: number
      smallColumnHeight?: number
      mobileColumnHeight?: number
      mobileHeight?: number
    }
    /** A line separates it from what stands above. */
    horizontalRule?: boolean
  }
  /** The editor's preview draws it without its data. */
  isPlaceholder?: boolean
  /** The one that is being edited. */
  isSelected?: boolean
}

type NoSettings = Record<never, never>

/** The settings of each kind of widget. */
export interface WidgetData {
  Welcome: {
    /** It may hold "{Salutation}", "{FirstName}" and "{LastName}". */
    message?: string
    variations?: LanguageVariation<'message'>[]
  }
  Shortcuts: {
    shortcuts: Shortcut[]
    /** "Tiles" unless given, and in communities "List". */
    layout?: 'List' | 'Tiles'
    /** Of a list: 1 or 2. */
    columnCount?: number
    mobileLayout?: MobileLayout
    mobileColCount?: number
    externalLinkTarget?: string
  }
  HeroBanner: { blocks: BannerBlock[]; mediaCollection?: MediaReference[] }
  Banner: {
    contentType?: 'Undefined' | 'Media' | 'Link' | 'Feed' | 'FeaturedPosts'
    url?: string
    mediaCollection?: MediaReference[]
    filter?: PostFilter & { maxResults?: number }
  }
  AppLinks: { mobileLayout?: MobileLayout; maxResults?: number }
  Bookmarks: { mobileLayout?: MobileLayout }
  Map: NoSettings
  UpcomingEvents: { mobileLayout?: MobileLayout }
  UpcomingReservations: { mobileLayout?: MobileLayout }
  RecentPosts: {
    pagingType?: string
    maxResults?: number
    /** The size of a page. */
    queryCount?: number
    filter: PostFilter
    /** Further tabs, each with a feed of its own. */
    filters?: FeedTab[]
  }
  RecentFeeds: {
    queryCount?: number
    pagingType?: string
    maxResults?: number
    sort?: string
    mobileLayout?: MobileLayout
  }
  FeaturedPosts: { filter?: PostFilter; maxResults?: number }
  WebFrame: {
    dataType?: 'Url' | 'Html'
    url?: string
    html?: string
    viewMoreText?: string
    viewMoreUrl?: string
    viewMoreSref?: string
  }
  /** The options are what people ask for with a tap. */
  ConversationalAi: { bannerColor?: string; mediaCollection?: MediaReference[]; options?: AssistantWish[] }
  QuickShare: NoSettings
  HomeLocation: NoSettings
  BroadcastNotifications: NoSettings
  AudioDigest: NoSettings
  /** What goes on in a feed. The page of a community shows its own. */
  Stats: { feedId?: string }
}

/** "Undefined" and "Auto" leave it to the client. */
export type MobileLayout = 'Undefined' | 'Auto' | 'Carousel' | 'List'

/** A content of the library, or a file that has just been uploaded to a workspace. */
export interface MediaReference {
  contentId?: string
  contentUrl?: string
  workspaceUrl?: string
}

/** Which posts a widget shows. */
export interface PostFilter {
  postTypes?: string[]
  feedTypes?: string[]
  feedIds?: string[]
  membershipStatus?: string
  subscriptionStatus?: string
  postTimeRange?: string
}

export interface FeedTab extends PostFilter {
  name?: string
  pagingType?: string
  maxResults?: number
  queryCount?: number
  variations?: LanguageVariation<'name'>[]
}

export interface Shortcut {
  title?: string
  icon?: string
  link?: string
  /** The picture, as it is sent. */
  coverContentId?: string
  coverWorkspaceUrl?: string
  /** The picture, as it is received. */
  cover?: { contentId?: string }
  variations?: LanguageVariation<'title'>[]
}

export interface BannerBlock extends PostFilter {
  id?: string
  contentType?: string
  headline?: string
  title?: string
  subTitle?: string
  link?: string
  webType?: string
  html?: string
  iconClass?: string
  overlayColor?: string
  mediaCollection?: MediaReference[]
  postIds?: string[]
  /** Seconds for each post. */
  postDuration?: number
  maxResults?: number
  variations?: LanguageVariation<'headline' | 'title' | 'subTitle'>[]
}

export interface HomepageBrand {
  /** Empty: the account's own colours. */
  primaryColor?: string
  secondaryColor?: string
  /** Received. */
  logo?: { contentId?: string }
  logoMobile?: { contentId?: string }
  /** The empty GUID means no logo. */
  logoContentId?: string
  logoMobileContentId?: string
  /** Sent, in place of the ids, for logos that have just been uploaded. */
  logoWorkspaceUrl?: string
  logoMobileWorkspaceUrl?: string
  /** In percent. */
  logoSizeWeb?: number
  logoSizeMobile?: number
  inheritConfig?: unknown
}

export interface HomepageFooter {
  position?: string
  textColor?: string
  backgroundColor?: string
  /** The phone app shows none. Missing means so too. */
  hideInMobile?: boolean
  columns: { content: string; variations?: LanguageVariation<'content'>[] }[]
}

/** How the employee app looks for the signed-in person. */
export interface EmployeeAppTheme {
  brand: HomepageBrand
  menu?: { maxPrimaryItems?: number }
}
