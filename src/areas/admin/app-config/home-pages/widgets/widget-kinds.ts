import { conversationalHelper } from '~/data/ai/conversational-helper'
import type { WidgetType } from '~/data/theme/homepage'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'

/** The kinds of widgets that people can add, and which of them stand only once on a page. */
export const listWidgetGroups = (): { name: string; types: WidgetType[] }[] => [
  {
    name: t('APPCONFIG.WIDGETS.NEWS', 'News'),
    types: ['RecentPosts', 'FeaturedPosts', 'RecentFeeds', 'UpcomingEvents', 'BroadcastNotifications', 'AudioDigest'],
  },
  { name: t('APPCONFIG.WIDGETS.PEOPLE', 'People'), types: ['Welcome', 'QuickShare', 'Bookmarks', 'ConversationalAi'] },
  { name: t('APPCONFIG.WIDGETS.WORKPLACE', 'Workplace'), types: ['HomeLocation', 'Map', 'UpcomingReservations'] },
  {
    name: t('APPCONFIG.WIDGETS.LINKS', 'Links and pages'),
    types: ['HeroBanner', 'Banner', 'Shortcuts', 'AppLinks', 'WebFrame'],
  },
]

const several: ReadonlySet<WidgetType> = new Set([
  'RecentPosts',
  'FeaturedPosts',
  'RecentFeeds',
  'HeroBanner',
  'Banner',
  'Shortcuts',
  'WebFrame',
])
export const standsOnce = (type: WidgetType): boolean => !several.has(type)

/** Without those whose part of the app is switched off. */
export async function readOfferedTypes(): Promise<(type: WidgetType) => boolean> {
  const { AiEmployeeAppNarrator, EmployeeAppBookmarks } = PlatformEnums.Features
  const hasNews = permissionHelper.canAccessEaCommunications()
  const hasBookings = permissionHelper.canAccessEaReservations()
  const hasAssistant = await conversationalHelper.checkFeatureSupported().catch(() => false)
  const isOn: { [Type in WidgetType]?: boolean } = {
    RecentPosts: hasNews,
    FeaturedPosts: hasNews,
    RecentFeeds: hasNews,
    UpcomingEvents: hasNews,
    QuickShare: hasNews,
    Banner: hasNews,
    HeroBanner: hasNews,
    AudioDigest: hasNews && featureService.isFeatureSupported(AiEmployeeAppNarrator),
    Bookmarks: featureService.isFeatureSupported(EmployeeAppBookmarks),
    UpcomingReservations: hasBookings,
    Map: hasBookings,
    ConversationalAi: hasAssistant,
  }
  return (type) => isOn[type] ?? true
}
