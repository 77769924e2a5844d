import type { HomepageWidget, WidgetType } from '~/data/theme/homepage'
import type { WidgetSize } from '../widget-contract'

/**
 * What a widget's place is likely to need, in pixels, before anybody has seen it there. 0 for one that most often has
 * nothing to show.
 */
export function expectedHeight({ type, config }: HomepageWidget, size: WidgetSize): number {
  const chosen = config.display.placement[`${size}ColumnHeight`] ?? 0
  return usualHeights[type] + chosen
}

/** Where people choose the height of what is shown, only what stands around that. */
const usualHeights: Record<WidgetType, number> = {
  Welcome: 60,
  Banner: 44,
  HeroBanner: 320,
  FeaturedPosts: 285,
  Shortcuts: 140,
  WebFrame: 76,
  AppLinks: 530,
  AudioDigest: 240,
  HomeLocation: 370,
  Map: 76,
  UpcomingReservations: 280,
  RecentFeeds: 260,
  BroadcastNotifications: 0,
  ConversationalAi: 0,
  QuickShare: 68,
  Bookmarks: 270,
  UpcomingEvents: 370,
  RecentPosts: 800,
  Stats: 130,
}
