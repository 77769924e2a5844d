import { runInAction, toJS } from 'mobx'
import type { WidgetType } from '~/data/theme/homepage'
import { homepageHelper } from '~/data/theme/homepage-helper'
import { generateGuid } from '~/platform/guids'
import { change, deepCopy } from '~/platform/records'
import type { EditedHomepage, EditedWidget } from '../store/edited-homepage'

type Layout = EditedHomepage['layout']

export const widgetsIn = ({ widgets }: Layout, column: number): EditedWidget[] =>
  widgets.filter(({ columnIndex }) => columnIndex === column)

/** Answers its id. */
export function addWidget(layout: Layout, type: WidgetType, columnIndex: number): string {
  const widget = { id: generateGuid(), type, columnIndex, variations: [] }
  homepageHelper.initWidgetConfig(widget)
  change(layout, { widgets: [...layout.widgets, widget as unknown as EditedWidget] })
  return widget.id
}

export const removeWidget = (layout: Layout, id: string): void =>
  change(layout, { widgets: layout.widgets.filter((widget) => widget.id !== id) })

/** Within a column: the others stay where they are. */
export function reorderWidgets(layout: Layout, column: number, from: number, to: number): void {
  const inColumn = widgetsIn(layout, column)
  const moved = inColumn[from]
  if (!moved) return
  const next = inColumn.toSpliced(from, 1).toSpliced(to, 0, moved).values()
  change(layout, {
    widgets: layout.widgets.map((widget) => (widget.columnIndex === column ? (next.next().value ?? widget) : widget)),
  })
}

/** It stands first there. */
export function moveToColumn(layout: Layout, id: string, columnIndex: number): void {
  const widget = layout.widgets.find((one) => one.id === id)
  if (!widget || widget.columnIndex === columnIndex) return
  runInAction(() => {
    widget.columnIndex = columnIndex
    layout.widgets = [widget, ...layout.widgets.filter((one) => one.id !== id)]
  })
}

/** Remembers a widget as it is. The answer puts it back, at its place. */
export function rememberWidget(layout: Layout, id: string): (layout: Layout) => void {
  const index = layout.widgets.findIndex((widget) => widget.id === id)
  const before = layout.widgets[index]
  if (!before) return () => {}
  const copy = deepCopy(toJS(before))
  return (current) =>
    change(current, {
      widgets: current.widgets.filter((widget) => widget.id !== id).toSpliced(index, 0, deepCopy(copy)),
    })
}
