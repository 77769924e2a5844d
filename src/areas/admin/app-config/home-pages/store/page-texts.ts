import type { HomepageWidget } from '~/data/theme/homepage'
import { homepageHelper } from '~/data/theme/homepage-helper'
import { writtenText, type TranslatableText } from '~/parts/translations/translatable-text'
import { inEnglish } from '~/platform/texts/texts'
import type { EditedHomepage } from './edited-homepage'

/** One of the texts that people read on a home page. */
export interface PageText extends TranslatableText {
  /** Markup, or a greeting that names whoever reads it; plain text otherwise. */
  type?: 'Html' | 'Greeting'
}

/** All that can be translated: what is written in English, and usual names that stand on the page. */
export function listTexts({
  layout: { columns, widgets },
  footer,
}: Pick<EditedHomepage, 'layout' | 'footer'>): PageText[] {
  const getColumnName = (index: number) =>
    columns.length > 1 ? homepageHelper.getDefaultColName(columns.length, index + 1) : ''
  const getWidgetName = ({ type, config }: HomepageWidget) =>
    config.display.title?.show ? homepageHelper.getWidgetNameByType(type) : ''
  const texts = [
    ...columns.map((column, index) =>
      orUsual(writtenText(`column ${index}`, column, 'name'), () => getColumnName(index)),
    ),
    ...widgets.flatMap((widget) => [
      orUsual(writtenText(widget.id, widget, 'name'), () => getWidgetName(widget)),
      ...listOwnTexts(widget).map((text) => ({ ...text, reference: `${widget.id} ${text.reference}` })),
    ]),
    ...footer.columns.map((column, index): PageText => ({
      ...writtenText(`footer ${index}`, column, 'content'),
      type: 'Html',
    })),
  ]
  return texts.filter(({ english }) => english.trim())
}

function listOwnTexts(widget: HomepageWidget): PageText[] {
  switch (widget.type) {
    case 'Welcome':
      return [{ ...writtenText('message', widget.config.data, 'message'), type: 'Greeting' }]
    case 'Shortcuts':
      return widget.config.data.shortcuts.map((shortcut, index) => writtenText(`shortcut ${index}`, shortcut, 'title'))
    case 'RecentPosts':
      return (widget.config.data.filters ?? []).map((tab, index) => writtenText(`tab ${index}`, tab, 'name'))
    case 'HeroBanner':
      return widget.config.data.blocks.flatMap((block, index) =>
        (['headline', 'title', 'subTitle'] as const).map((field) =>
          writtenText(`block ${block.id ?? index} ${field}`, block, field),
        ),
      )
    default:
      return []
  }
}

/** What people read as long as nobody has written anything. */
const orUsual = (text: TranslatableText, getUsual: () => string): PageText => ({
  ...text,
  english: text.english || inEnglish(getUsual),
})
