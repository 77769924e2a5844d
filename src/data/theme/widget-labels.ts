import { HomepageEnums } from '~/platform/enums/homepage-enums'
import { t } from '~/platform/texts/texts'
import type { WidgetType } from './homepage'

const { WidgetType: Types } = HomepageEnums

/** A widget is called by its kind until somebody names it. */
export const getWidgetNameByType = (type: string): string => (isWidgetType(type) && names[type]?.()) || type

/** A class of the icon font, or the name of a picture, which has an ending. */
export const getWidgetIconByType = (type: string): string => (isWidgetType(type) ? icons[type] : '')

/** The same for whoever draws it. */
export function getWidgetSign(type: string): string {
  const icon = getWidgetIconByType(type)
  return icon.includes('.') ? `images/app-config/${icon}` : icon
}

const isWidgetType = (type: string): type is WidgetType => Object.hasOwn(Types, type)

const names: { [Type in WidgetType]?: () => string } = {
  Welcome: () => t('EMPLOYEEAPP.HOME.WIDGETS.WELCOME', 'Welcome'),
  Shortcuts: () => t('EMPLOYEEAPP.HOME.WIDGETS.SHORTCUTS', 'Shortcuts'),
  HeroBanner: () => t('EMPLOYEEAPP.HOME.WIDGETS.HERO_BANNER', 'Hero banner'),
  Banner: () => t('EMPLOYEEAPP.HOME.WIDGETS.BANNER', 'Banner'),
  AppLinks: () => t('EMPLOYEEAPP.HOME.WIDGETS.APP_LINKS', 'Apps'),
  Map: () => t('EMPLOYEEAPP.HOME.WIDGETS.MAP', 'Map'),
  UpcomingEvents: () => t('EMPLOYEEAPP.HOME.WIDGETS.UPCOMING_EVENTS', 'Upcoming events'),
  UpcomingReservations: () => t('EMPLOYEEAPP.HOME.WIDGETS.UPCOMING_RESERVATIONS', 'Upcoming reservations'),
  RecentPosts: () => t('EMPLOYEEAPP.HOME.WIDGETS.RECENT_POSTS', 'News'),
  RecentFeeds: () => t('EMPLOYEEAPP.HOME.WIDGETS.RECENT_FEEDS', 'Recently active'),
  FeaturedPosts: () => t('EMPLOYEEAPP.HOME.WIDGETS.FEATURED_POSTS', 'Featured'),
  QuickShare: () => t('EMPLOYEEAPP.HOME.WIDGETS.QUICK_SHARE', 'Quick share'),
  WebFrame: () => t('EMPLOYEEAPP.HOME.WIDGETS.WEB_FRAME', 'Web page'),
  HomeLocation: () => t('EMPLOYEEAPP.HOME.WIDGETS.HOME_LOCATION', 'My building'),
  ConversationalAi: () => t('EMPLOYEEAPP.HOME.WIDGETS.CONVERSATIONAL_AI', 'Assistant'),
  BroadcastNotifications: () => t('EMPLOYEEAPP.HOME.WIDGETS.BROADCAST_NOTIFICATIONS', 'Notifications'),
  AudioDigest: () => t('EMPLOYEEAPP.HOME.WIDGETS.AUDIO_DIGEST', 'Audio digest'),
  Stats: () => t('EMPLOYEEAPP.HOME.WIDGETS.STATS', 'In figures'),
}

const icons: Record<WidgetType, string> = {
  Welcome: 'icon-widget-welcome-user',
  Shortcuts: 'icon-widget-shortcut',
  HeroBanner: 'icon-widget-hero-banner',
  Banner: 'icon-widget-banner',
  AppLinks: 'icon-widget-app-links',
  Bookmarks: 'icon-content-featured',
  Map: 'icon-widget-map',
  UpcomingEvents: 'icon-widget-upcoming-events',
  UpcomingReservations: 'icon-widget-upcoming-reservations',
  RecentPosts: 'icon-widget-newsfeed',
  RecentFeeds: 'icon-widget-trending-spaces',
  FeaturedPosts: 'icon-widget-featured',
  QuickShare: 'icon-post-quickpost',
  WebFrame: 'icon-widget-web-container',
  HomeLocation: 'icon-widget-workplace',
  ConversationalAi: 'ai-sparkle.svg',
  BroadcastNotifications: 'icon-widget-notifications',
  AudioDigest: 'icon-widget-digest',
  Stats: 'icon-dashboard',
}
