import type { HomepageWidget, WidgetData, WidgetType } from '~/data/theme/homepage'

interface Others {
  name?: string
  /** The name in German. */
  de?: string
  /** In pixels, beside others and on a phone. */
  heights?: [desk: number, phone: number]
}

/** A widget of a home page, in the first column. */
export const widget = <Type extends WidgetType>(
  type: Type,
  data: WidgetData[Type],
  { name, de, heights: [desk, phone] = [0, 0] }: Others = {},
): HomepageWidget<Type> => ({
  type,
  name,
  columnIndex: 0,
  config: {
    data,
    display: {
      placement: desk ? { largeColumnHeight: desk, smallColumnHeight: desk, mobileColumnHeight: phone } : {},
    },
  },
  variations: de ? [{ languageKey: 'de', name: de }] : [],
})

export const inColumn = (columnIndex: number, widgets: HomepageWidget[]): HomepageWidget[] =>
  widgets.map((one) => ({ ...one, columnIndex }))
