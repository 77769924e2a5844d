import type { Homepage } from './homepage'
import type { AccountPortal, AccountProperty, AccountTheme, BannerGraphic } from './theme'

/** A home page as the server sends it. */
export interface ServerHomepage extends Pick<Homepage, 'id' | 'locationId' | 'locationName' | 'locationType'> {
  metadata?: Partial<Homepage['metadata']>
  layout?: Partial<Homepage['layout']>
  brand?: Homepage['brand']
  menu?: Homepage['menu']
  footer?: Homepage['footer']
}

export interface ServerAccountTheme {
  portal?: Partial<Omit<AccountPortal, 'banner' | 'sections'>> & {
    banner?: Partial<BannerGraphic> | null
    sections?: Partial<AccountPortal['sections']>
  }
  console?: AccountTheme['console']
}

export const themeMapper = {
  mapHomepage,

  /** By key. */
  mapProperties: (items: AccountProperty[] = []): Record<string, unknown> =>
    Object.fromEntries(items.map(({ key, value }) => [key, value])),

  /** An account that has never touched a switch has everything on, and the banner that comes with the app. */
  mapTheme: ({ portal, console }: ServerAccountTheme): AccountTheme => ({
    portal: {
      ...portal,
      banner: bannerOf(portal),
      sections: { ...everythingOn(), ...portal?.sections },
    },
    console: console ?? {},
  }),
}

function mapHomepage(sent: ServerHomepage): Homepage
/** An empty record says that there is none. */
function mapHomepage(sent: ServerHomepage | Record<string, never> | null | undefined): Homepage | null
function mapHomepage(sent: ServerHomepage | Record<string, never> | null | undefined): Homepage | null {
  if (!isFilled(sent)) return null
  const { id, locationId, locationName, locationType, metadata, layout, brand, menu, footer } = sent
  return {
    id,
    locationId,
    locationName,
    locationType,
    metadata: {
      ...metadata,
      columnCount: metadata?.columnCount || 0,
      widgetCount: metadata?.widgetCount || 0,
      sublocationCount: metadata?.sublocationCount || 0,
    },
    layout: {
      columns: (layout?.columns ?? []).map((column) =>
        pick(column, ['name', 'variations', 'isPrimary', 'isMobilePrimary']),
      ),
      widgets: (layout?.widgets ?? []).map((widget) =>
        pick(widget, ['name', 'show', 'type', 'columnIndex', 'config', 'variations']),
      ),
    },
    brand: brand && pick(brand, brandFields),
    menu: menu ?? { maxPrimaryItems: 6 },
    footer,
  }
}

const isFilled = (sent: ServerHomepage | Record<string, never> | null | undefined): sent is ServerHomepage =>
  Boolean(sent && Object.keys(sent).length > 0)

const brandFields = [
  'primaryColor',
  'secondaryColor',
  'logo',
  'logoContentId',
  'logoMobile',
  'logoMobileContentId',
  'logoSizeWeb',
  'logoSizeMobile',
  'inheritConfig',
] as const

/** What an editor sends back holds nothing but what it knows. */
const pick = <Item extends object, Field extends keyof Item>(item: Item, fields: readonly Field[]) =>
  Object.fromEntries(fields.filter((field) => field in item).map((field) => [field, item[field]])) as PickOfEach<
    Item,
    Field
  >

/** `Pick` that keeps the kinds of a union apart. */
type PickOfEach<Item, Field extends PropertyKey> = Item extends unknown ? Pick<Item, Field & keyof Item> : never

function bannerOf(portal: ServerAccountTheme['portal']): BannerGraphic | undefined {
  if (!portal) return mapBanner({ type: 'Default' })
  return portal.banner ? mapBanner(portal.banner) : undefined
}

const mapBanner = ({ type, channelId, url, contents }: Partial<BannerGraphic>): BannerGraphic => ({
  type,
  channelId,
  url,
  contents: (contents ?? []).map(({ contentId }) => ({ contentId })),
})

const everythingOn = (): AccountPortal['sections'] => ({
  home: { isEnabled: true },
  channels: { isEnabled: true },
  events: { isEnabled: true },
  videos: { isEnabled: true },
  reservations: { isEnabled: true },
  visitors: { isEnabled: true },
  concierge: { isEnabled: true },
  appLinks: { isEnabled: true },
})
