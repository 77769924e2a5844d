import type { ChartData } from '~/platform/chart-data'
import { change } from '~/platform/records'
import type { StateName } from '~/platform/router/states'
import type { AnalyticsQuery } from './analytics-query'

/**
 * One figure or card of a dashboard. Whoever makes one gets it at once, and its data comes later: it is observable, so
 * what draws it is an `observer`.
 */
export type AnalyticsWidget = { [Type in AnalyticsWidgetType]: WidgetOf<Type> }[AnalyticsWidgetType]

export type AnalyticsWidgetType = keyof AnalyticsWidgetData

export interface WidgetOf<Type extends AnalyticsWidgetType> extends WidgetFrame {
  type: Type
  /** Missing until the answer is there. */
  data?: AnalyticsWidgetData[Type]
  /** The answer didn't come. `reload` tries again. */
  hasFailed: boolean
  reload(): void
  /** Somebody looks at it until the answer is called. What hasn't come by then is given up. */
  attend(): () => void
}

/** What is known of a card before its answer. */
export interface WidgetFrame {
  /** Figures have none. */
  title?: string
  /** A dashboard may set how wide a card is. */
  class?: 'widget-col-1' | 'widget-col-2' | 'widget-col-full'
  /** What stands there when there is nothing to draw: see `isEmptyWidget`. */
  cta?: { icon: string; text: string }
  showMoreLink?: { label: string; sref: StateName }
  log?: WidgetLog
}

/** The events behind a card. */
export interface WidgetLog {
  title: string
  eventsCriteria: AnalyticsQuery
  reportCriteria?: AnalyticsQuery
}

/** Null is a figure that couldn't be read, and is shown as "–". */
export interface AnalyticsWidgetData {
  trend: TrendData
  'line-chart': ChartData
  'bar-chart': ChartData
  'donut-chart': ShareData
  'pie-chart': ShareData
  'horizontal-bar-chart': AnalyticsBarItem[]
  'facts-chart': { mainFact: WidgetFact; secondaryFacts: WidgetFact[] }
  summary1: { main: WidgetFact; facts: string[] }
  summary2: { title: string; facts: (WidgetFact & { class: string })[] }
}

export interface TrendData {
  label: string
  current: number | null
  previous: number | null
}

/** One series, with a value for each share. */
export interface ShareData extends ChartData {
  /** What stands in the middle of a ring: all of them together. */
  centerLabel?: string
}

/** Its value is written already. */
export interface WidgetFact {
  value: string
  label: string
}

/** A bar of a ranked list. */
export interface AnalyticsBarItem {
  id: string
  label: string
  /** Where a place lies: "Floor 2" stands before the label, which is then bold. */
  locationName?: string
  icon?: AnalyticsIcon
  value: number
  /** Shows more of it. Missing for what is gone. */
  onClick?: () => void
}

/** Enough for the picture or icon of a record of any kind. */
export interface AnalyticsIcon {
  resourceType: AnalyticsResource
  name?: string
  thumbnail?: string
  /** Of a content, a channel or a place. */
  type?: string
  subType?: string
  color?: string
  iconClass?: string
}

/** What ids can stand for. */
export type AnalyticsResource =
  | 'content'
  | 'channel'
  | 'user'
  | 'visitor'
  | 'card-template'
  | 'card-template-type'
  | 'publishing-target'
  | 'reservation-resource'
  | 'applink'

/** The same card, as wide as a dashboard wants it. */
export function withWidth(widget: AnalyticsWidget, width: WidgetFrame['class']): AnalyticsWidget {
  change(widget, { class: width })
  return widget
}

/** Whether the answer is there, and has nothing to draw. */
export const isEmptyWidget = ({ data }: Pick<AnalyticsWidget, 'data'>): boolean =>
  data !== undefined && (Array.isArray(data) ? data.length === 0 : 'datasets' in data && data.datasets.length === 0)
