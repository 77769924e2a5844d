import type { ComponentType } from 'react'
import type { WidgetType } from '~/data/theme/homepage'
import { loadCode } from '~/platform/code-loader'
import type { HomeWidgetProps } from './widget-contract'

type Load<Type extends WidgetType> = () => Promise<{ default: ComponentType<HomeWidgetProps<Type>> }>

/** Each kind is loaded when a home page first shows one. Kinds without an entry aren't drawn. */
export const homeWidgets: { [Type in WidgetType]?: Load<Type> } = {
  Welcome: () => import('./widgets/welcome-widget'),
  Banner: () => import('./banner/banner-widget'),
  HeroBanner: () => import('./banner/hero-banner-widget'),
  FeaturedPosts: () => import('./featured/featured-posts-widget'),
  Shortcuts: () => import('./widgets/shortcuts-widget'),
  WebFrame: () => import('./widgets/web-frame-widget'),
  AppLinks: () => import('./widgets/app-links-widget'),
  AudioDigest: () => import('./widgets/audio-digest-widget'),
  HomeLocation: () => import('./widgets/home-location-widget'),
  Map: () => import('./widgets/map-widget'),
  UpcomingReservations: () => import('./widgets/upcoming-reservations-widget'),
  RecentFeeds: () => import('./widgets/recent-feeds-widget'),
  BroadcastNotifications: () => import('./widgets/broadcast-notifications-widget'),
  ConversationalAi: () => import('./widgets/conversational-ai-widget'),
  QuickShare: () => import('./widgets/quick-share-widget'),
  Bookmarks: () => import('./widgets/bookmarks-widget'),
  UpcomingEvents: () => import('./widgets/upcoming-events-widget'),
  RecentPosts: () => import('./widgets/recent-posts-widget'),
  Stats: () => import('./widgets/stats-widget'),
}

/** Home pages usually begin with these, and their code comes with that of the page: nobody should have to wait for it. */
export function prepareFirstWidgets(): void {
  const { Welcome, HeroBanner, FeaturedPosts, BroadcastNotifications, QuickShare } = homeWidgets
  for (const load of [Welcome, HeroBanner, FeaturedPosts, BroadcastNotifications, QuickShare]) {
    if (load) loadCode<unknown>(load).catch(() => {})
  }
}
