import { generateGuid } from '~/platform/guids'
import { isRecord } from '~/platform/records'
import type { HomepageWidget, WidgetConfig, WidgetData, WidgetType } from './homepage'

/** Fills in what the widget's settings leave open, in place. A widget that is just being made has none at all. */
export function initWidgetConfig(widget: Pick<HomepageWidget, 'type'> & { config?: unknown }): void {
  widget.config ??= {}
  if (!isRecord(widget.config)) return
  fill(widget.config, { data: {}, display: { placement: {} }, ...defaults[widget.type]?.() })
  if (widget.type === 'HeroBanner') fillBlocks(widget.config)
}

type Defaults<Type extends WidgetType> = Partial<WidgetConfig<Partial<WidgetData[Type]>>>

const sameHeight = (height: number) => ({
  display: { placement: { largeColumnHeight: height, smallColumnHeight: height, mobileColumnHeight: height } },
})

/** Made anew for each widget, so that no two share a list. */
const defaults: { [Type in WidgetType]?: () => Defaults<Type> } = {
  Shortcuts: () => ({ data: { shortcuts: [], mobileLayout: 'Undefined', mobileColCount: 3 } }),
  HeroBanner: () => ({ data: { blocks: [{ id: generateGuid(), contentType: 'Undefined', webType: 'Url' }] } }),
  Banner: () => ({
    data: { contentType: 'Undefined', mediaCollection: [], filter: { feedIds: [] } },
    ...sameHeight(300),
  }),
  AppLinks: () => ({ data: { mobileLayout: 'Undefined', maxResults: 8 } }),
  Bookmarks: () => ({ data: { mobileLayout: 'Undefined' } }),
  Map: () => sameHeight(300),
  UpcomingEvents: () => ({ data: { mobileLayout: 'Undefined' } }),
  UpcomingReservations: () => ({ data: { mobileLayout: 'Undefined' } }),
  RecentPosts: () => ({
    data: { pagingType: 'Virtual', maxResults: 100, filter: { postTimeRange: 'None', feedIds: [] }, filters: [] },
  }),
  RecentFeeds: () => ({
    data: { pagingType: 'virtual', maxResults: 6, sort: '-contentLastPublishedAt', mobileLayout: 'Undefined' },
  }),
  FeaturedPosts: () => ({ data: { filter: { feedIds: [] } } }),
  WebFrame: () => ({ data: { dataType: 'Url' }, ...sameHeight(300) }),
  ConversationalAi: () => ({ data: { mediaCollection: [], options: [] }, ...sameHeight(240) }),
}

function fill(record: Record<string, unknown>, values: object): void {
  for (const [key, value] of Object.entries(values)) {
    const own = record[key]
    if (own === undefined || own === null) record[key] = value
    else if (isRecord(own) && isRecord(value)) fill(own, value)
  }
}

function fillBlocks({ data }: Record<string, unknown>): void {
  const blocks = isRecord(data) && Array.isArray(data.blocks) ? data.blocks : []
  blocks.filter(isRecord).forEach((block) => fill(block, { feedIds: [], postDuration: 8, maxResults: 1 }))
}
