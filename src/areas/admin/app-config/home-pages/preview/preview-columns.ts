import type { HomepageWidget } from '~/data/theme/homepage'
import { buildColumns, type HomeColumn } from '~/parts/home-page/columns'
import type { HomeLayoutApi } from '~/parts/home-page/layout/layout-store'
import { isDeepEqual } from '~/platform/equality'
import { deepCopy } from '~/platform/records'
import { getLanguage } from '~/platform/texts/texts'
import type { EditedHomepage } from '../store/edited-homepage'
import { listTexts } from '../store/page-texts'

/** What people have written in `language`, for those whose app speaks another one. Whatever it lacks is as they know it. */
export function readIn<Page extends Pick<EditedHomepage, 'layout' | 'footer'>>(page: Page, language: string): Page {
  const own = getLanguage()
  if (language === own) return page
  const copy = deepCopy(page)
  for (const text of listTexts(copy)) {
    const written = text.readIn(language)
    if (written) text.write(own, written)
  }
  return copy
}

/** The columns as the employee app draws them, with what only the editor knows about their widgets. */
export function buildPreview(page: EditedHomepage, hasContent: boolean, selectedId: string | undefined): HomeColumn[] {
  const columns = buildColumns(page)
  for (const { id, type, config } of columns.flatMap(({ widgets }) => widgets)) {
    // A greeting needs nobody else.
    config.isPlaceholder = !hasContent && type !== 'Welcome'
    config.isSelected = id === selectedId
  }
  return columns
}

/**
 * Shows single widgets anew, as long as all stand where they stood: the others then keep what they have read. Answers whether
 * that was enough.
 */
export function updateInPlace(api: HomeLayoutApi | undefined, before: HomeColumn[], now: HomeColumn[]): boolean {
  const frameOf = (columns: HomeColumn[]) =>
    columns.map(({ widgets, ...column }) => ({ ...column, widgets: widgets.map(({ id }) => id) }))
  if (!api || !isDeepEqual(frameOf(before), frameOf(now))) return false
  const earlier = new Map(before.flatMap(({ widgets }) => widgets).map((widget) => [widget.id, widget]))
  const isChanged = (widget: HomepageWidget) => !isDeepEqual(widget, earlier.get(widget.id))
  const changed = now.flatMap(({ widgets }) => widgets).filter(isChanged)
  if (changed.length > 0) api.updateWidgets(changed)
  return true
}
