import { observable, observableRef, runInAction, toJS } from 'mobx'
import type { HomepageWidget, WidgetType } from '~/data/theme/homepage'
import { change, deepCopy } from '~/platform/records'
import type { HomeColumn } from '../columns'
import { hasHiddenItself, type WidgetSize } from '../widget-contract'
import { homeWidgets } from '../widgets'

/** A copy of a column that only the layout and its widgets change. */
export interface LocalColumn extends HomeColumn {
  /** From 1, in the order of the home page. */
  _colId: number
  widgets: LocalWidget[]
}

/** Those of the editor bring an id; the others get one that stays the same when the page is loaded again. */
export type LocalWidget = HomepageWidget & { id: string }

/** For the editor's preview, which shows changes without building the page anew. */
export interface HomeLayoutApi {
  /** Shows other names, settings and visibilities. Widgets are found by id. */
  updateWidgets(widgets: HomepageWidget[]): void
  /** Takes over from the columns that were handed in which widget is being edited. */
  updateSelectedWidget(): void
  /** Opens the tab of a column, if it has one. */
  openColumn(column: Pick<LocalColumn, '_colId'>): void
}

/** Which columns of a home page stand beside each other, and which share a place through tabs. */
export function createHomeLayout(given: HomeColumn[]) {
  let source = given

  const layout = observable({
    localColumns: copyColumns(given),
    /** Of the place that the columns share, in pixels. */
    width: 0,
    /** The caller may want fewer columns than fit. */
    limit: Infinity,
    /** The column whose tab people have opened, while it is among the tabs. */
    chosenId: 0,

    /** How many columns stand beside each other. */
    get maxCols(): number {
      return Math.min(this.limit, this.width >= 1200 ? 3 : this.width >= 768 ? 2 : 1)
    },
    get isPhone(): boolean {
      return this.width <= 667
    },

    /** A greeting at the top of the main column belongs to the whole page, and stands above all columns. */
    get greeting(): LocalWidget | undefined {
      const first = mainOf(this.localColumns)?.widgets.find(isShown)
      return first?.type === 'Welcome' ? first : undefined
    },
    /** Without those that have nothing to show. */
    get filledColumns(): LocalColumn[] {
      return this.localColumns.filter(({ widgets }) =>
        widgets.some((one) => isShown(one) && one.id !== this.greeting?.id),
      )
    },
    /** The columns that share the last place, if there are more than fit. */
    get tabs(): LocalColumn[] {
      const columns = this.filledColumns
      if (columns.length <= this.maxCols) return []
      const first = (this.maxCols === 1 && columns.find(({ isMobilePrimary }) => isMobilePrimary)) || mainOf(columns)
      const others = columns.filter(({ _colId }) => _colId !== first?._colId)
      return [...(first ? [first] : []), ...others].slice(this.maxCols - 1)
    },
    get openTab(): number {
      return Math.max(
        0,
        this.tabs.findIndex(({ _colId }) => _colId === this.chosenId),
      )
    },
    get visibleColumns(): LocalColumn[] {
      const behindTabs = new Set(this.tabs.filter((_, index) => index !== this.openTab).map(({ _colId }) => _colId))
      return this.filledColumns.filter(({ _colId }) => !behindTabs.has(_colId))
    },
  })

  /** Called after everything that decides about columns or brings other settings. Lines are only ever added. */
  function updateWidgetsHorizontalLine(): void {
    if (layout.maxCols === 1) return
    for (const { widgets } of layout.visibleColumns.filter(({ isPrimary }) => !isPrimary)) {
      for (const { type, config } of widgets) {
        if (!standAlone.has(type) && config?.display) config.display.horizontalRule = true
      }
    }
  }

  return {
    layout,

    rebuildColumns(columns: HomeColumn[]): void {
      if (columns === source) return
      source = columns
      runInAction(() => {
        layout.localColumns = copyColumns(columns)
        updateWidgetsHorizontalLine()
      })
    },

    resize(width: number, limit = Infinity): void {
      runInAction(() => {
        change(layout, { width, limit })
        updateWidgetsHorizontalLine()
      })
    },

    openColumn(column: Pick<LocalColumn, '_colId'> | undefined): void {
      runInAction(() => {
        layout.chosenId = column?._colId ?? 0
        updateWidgetsHorizontalLine()
      })
    },

    /**
     * There is a broadcast, so what had nothing to show looks again. A column that has gone with it stays away: it would
     * move all others.
     */
    bringBack(): void {
      runInAction(() => {
        for (const widget of layout.filledColumns.flatMap(({ widgets }) => widgets)) {
          if (showsBroadcasts.has(widget.type) && hasHiddenItself(widget)) widget.show = true
        }
      })
    },

    sizeIn: ({ isPrimary }: LocalColumn): WidgetSize => (layout.isPhone ? 'mobile' : isPrimary ? 'large' : 'small'),

    updateWidgets(changed: HomepageWidget[]): void {
      const changes = new Map(changed.map((widget) => [widget.id, widget]))
      runInAction(() => {
        for (const { widgets } of layout.localColumns) {
          widgets.forEach((widget, index) => {
            const change = changes.get(widget.id)
            if (change) widgets[index] = withChange(widget, change)
          })
        }
        updateWidgetsHorizontalLine()
      })
    },

    updateSelectedWidget(): void {
      const configs = new Map(source.flatMap(({ widgets }) => widgets).map(({ id, config }) => [id, config]))
      runInAction(() => {
        for (const { id, config } of layout.localColumns.flatMap(({ widgets }) => widgets)) {
          if (configs.has(id)) config.isSelected = configs.get(id)?.isSelected
        }
      })
    },
  }
}

/** Kinds without an entry in the table aren't drawn. */
export const isShown = ({ show, type }: HomepageWidget): boolean => show !== false && type in homeWidgets

const mainOf = (columns: LocalColumn[]) => columns.find(({ isPrimary }) => isPrimary) ?? columns[0]

/** Kinds that no line separates from what stands above. */
const standAlone: ReadonlySet<WidgetType> = new Set(['Welcome', 'QuickShare', 'BroadcastNotifications', 'Banner'])

const showsBroadcasts: ReadonlySet<WidgetType> = new Set(['FeaturedPosts', 'BroadcastNotifications'])

function copyColumns(given: HomeColumn[]): LocalColumn[] {
  const columns = deepCopy(given).map((column, index) => ({
    ...column,
    _colId: index + 1,
    widgets: column.widgets.map((widget, place) =>
      watched({ ...widget, id: widget.id ?? nameWidget(index, column.widgets, place) }),
    ),
  }))
  const primary = columns.find(({ isPrimary }) => isPrimary)
  if (primary && !columns.some(({ isMobilePrimary }) => isMobilePrimary)) primary.isMobilePrimary = true
  return columns
}

/** "0 RecentPosts 2" is the second of its kind in the first column. */
function nameWidget(column: number, widgets: HomepageWidget[], place: number): string {
  const type = widgets[place]?.type
  return `${column} ${type} ${widgets.slice(0, place + 1).filter((one) => one.type === type).length}`
}

/** Another object, so that the widget reads its settings again. */
function withChange(widget: LocalWidget, { name, show, config, variations }: HomepageWidget): LocalWidget {
  return watched(Object.assign(toJS(widget), deepCopy({ name, show, config, variations })))
}

/** What a widget shows never changes by itself. To watch all of that takes a slow phone a tenth of a second. */
const watched = (widget: LocalWidget): LocalWidget =>
  Object.assign(widget, { config: observable(widget.config, { data: observableRef }) })
