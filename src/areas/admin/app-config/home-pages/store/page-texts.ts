import type { HomepageWidget } from '~/data/theme/homepage'
import { homepageHelper } from '~/data/theme/homepage-helper'
import { inEnglish } from '~/platform/texts/texts'
import { readTextIn, writeTextIn } from '~/platform/texts/written-texts'
import type { EditedHomepage } from './edited-homepage'

/** One of the texts that people read on a home page. */
export interface PageText {
  /** Where it stands. */
  place: string
  english: string
  /** Markup, or a greeting that names whoever reads it; plain text otherwise. */
  type?: 'Html' | 'Greeting'
  readIn(language: string): string
  write(language: string, text: string): void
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
    ...columns.map((column, index) => textOf(`column ${index}`, column, 'name', () => getColumnName(index))),
    ...widgets.flatMap((widget) => [
      textOf(widget.id, widget, 'name', () => getWidgetName(widget)),
      ...listOwnTexts(widget).map((text) => ({ ...text, place: `${widget.id} ${text.place}` })),
    ]),
    ...footer.columns.map((column, index): PageText => ({
      ...textOf(`footer ${index}`, column, 'content'),
      type: 'Html',
    })),
  ]
  return texts.filter(({ english }) => english.trim())
}

function listOwnTexts(widget: HomepageWidget): PageText[] {
  switch (widget.type) {
    case 'Welcome':
      return [{ ...textOf('message', widget.config.data, 'message'), type: 'Greeting' }]
    case 'Shortcuts':
      return widget.config.data.shortcuts.map((shortcut, index) => textOf(`shortcut ${index}`, shortcut, 'title'))
    case 'RecentPosts':
      return (widget.config.data.filters ?? []).map((tab, index) => textOf(`tab ${index}`, tab, 'name'))
    case 'HeroBanner':
      return widget.config.data.blocks.flatMap((block, index) =>
        (['headline', 'title', 'subTitle'] as const).map((field) =>
          textOf(`block ${block.id ?? index} ${field}`, block, field),
        ),
      )
    default:
      return []
  }
}

/** `getUsual` says what people read as long as nobody has written anything. */
const textOf = <Field extends string>(
  place: string,
  record: Parameters<typeof readTextIn<Field>>[0],
  field: Field,
  getUsual: () => string = () => '',
): PageText => ({
  place,
  english: readTextIn(record, field, 'en') || inEnglish(getUsual),
  readIn: (language) => readTextIn(record, field, language),
  write: (language, text) => writeTextIn(record, field, language, text),
})
