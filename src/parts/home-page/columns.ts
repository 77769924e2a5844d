import type { Homepage, HomepageColumn, HomepageWidget } from '~/data/theme/homepage'
import { homepageHelper } from '~/data/theme/homepage-helper'
import { deepCopy } from '~/platform/records'

/** A column as the layout takes it, with the widgets that stand in it. */
export interface HomeColumn extends HomepageColumn {
  name: string
  widgets: HomepageWidget[]
}

/** Puts the widgets of a home page into its columns, with everything that their settings leave open filled in. */
export function buildColumns({ layout }: Pick<Homepage, 'layout'>): HomeColumn[] {
  const { columns, widgets } = deepCopy(layout)
  return columns.map((column, index) => ({
    ...column,
    name: column.name || homepageHelper.getDefaultColName(columns.length, index + 1),
    widgets: widgets.filter(({ columnIndex }) => columnIndex === index).map(complete),
  }))
}

function complete(widget: HomepageWidget): HomepageWidget {
  homepageHelper.initWidgetConfig(widget)
  widget.name ||= homepageHelper.getWidgetNameByType(widget.type)
  return widget
}
