import { deepCopy } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { Homepage, HomepageWidget, Shortcut } from './homepage'
import { defaultColors, themeService } from './theme-service'
import { initWidgetConfig } from './widget-defaults'
import { getWidgetIconByType, getWidgetNameByType } from './widget-labels'

/** What the home page and its editor both go by. */
export const homepageHelper = {
  /** The account's colours. Never rejects. */
  getBrandColors: (): Promise<typeof defaultColors> =>
    themeService.getAccountTheme().then(
      ({ portal: { accentColor, secondaryAccentColor } }) => ({
        brand1: accentColor || defaultColors.brand1,
        brand2: secondaryAccentColor || defaultColors.brand2,
      }),
      () => ({ ...defaultColors }),
    ),

  getExistingHomepageLocationIds: async (): Promise<string[]> => {
    const { serviceUtils } = await import('~/platform/requests/service-utils')
    const { items } = await serviceUtils.getAllItemsPaged(themeService.getHomepages, { start: 0, limit: 100 })
    return items.map(({ locationId }) => locationId)
  },

  /** What a column without a name is called. Positions count from 1. */
  getDefaultColName(columnCount: number, position: number): string {
    if (columnCount === 3 && position === 1) return t('EMPLOYEEAPP.HOME.COLUMNS.MY_EVENTS', 'My Events')
    const isActivity = columnCount === 2 ? position === 1 : columnCount !== 3 || position === 2
    return isActivity
      ? t('EMPLOYEEAPP.HOME.COLUMNS.ACTIVITY', 'Activity')
      : t('EMPLOYEEAPP.HOME.COLUMNS.MY_WORKPLACE', 'My Workplace')
  },

  getWidgetIconByType,
  getWidgetNameByType,
  initWidgetConfig,

  /** A widget's settings as they are saved. Pictures go as references. */
  initWidgetConfigPatchPayload(widget: HomepageWidget): HomepageWidget['config'] {
    const { type, config } = deepCopy(widget)
    if (type === 'Shortcuts' && config.data.shortcuts) config.data.shortcuts = config.data.shortcuts.map(asSent)
    if (type === 'Banner' && config.data.mediaCollection) {
      config.data.mediaCollection = config.data.mediaCollection
        .filter(Boolean)
        .map(({ workspaceUrl, contentId }) => (workspaceUrl ? { workspaceUrl } : contentId ? { contentId } : {}))
    }
    // Its blocks have the pictures.
    if (type === 'HeroBanner' && config.data.mediaCollection) config.data.mediaCollection = []
    return config
  },

  /** For people whose location has no home page. */
  getDefaultHomepageConfig: (): Homepage => ({
    id: '',
    locationId: '',
    metadata: { columnCount: 2, widgetCount: 7, sublocationCount: 0 },
    menu: { maxPrimaryItems: 6 },
    layout: {
      columns: [{ isPrimary: true, isMobilePrimary: true }, {}],
      widgets: [
        builtIn('Welcome', 0),
        builtIn('FeaturedPosts', 0),
        builtIn('QuickShare', 0),
        { type: 'RecentPosts', columnIndex: 0, config: { ...unset(), data: { filter: {} } } },
        builtIn('HomeLocation', 1),
        builtIn('UpcomingReservations', 1),
        builtIn('AppLinks', 1),
      ],
    },
  }),
}

const unset = () => ({ data: {}, display: { placement: {} } })

const builtIn = (
  type: 'Welcome' | 'FeaturedPosts' | 'QuickShare' | 'HomeLocation' | 'UpcomingReservations' | 'AppLinks',
  columnIndex: number,
): HomepageWidget => ({ type, columnIndex, config: unset() })

/** A picture goes under one name: the newest that it has. */
function asSent({ title, icon, link, variations, cover, ...sent }: Shortcut): Shortcut {
  const { coverWorkspaceUrl } = sent
  const coverContentId = sent.coverContentId || cover?.contentId
  const picture = coverWorkspaceUrl ? { coverWorkspaceUrl } : coverContentId ? { coverContentId } : {}
  return { title, icon, link, variations, ...picture }
}
