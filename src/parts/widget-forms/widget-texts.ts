import { useRef } from 'react'
import type { HomepageWidget } from '~/data/theme/homepage'
import { useTranslating } from '~/parts/translations/use-translating'
import { writeTextIn } from '~/platform/texts/written-texts'

interface WidgetText {
  english: string | undefined
  write(language: string, text: string): void
}

/** All that people read of a widget, in the languages that the organisation has. */
export function useWidgetTranslating(widget: HomepageWidget, language: string) {
  /** People may put the texts in another order before the answer comes. */
  const asked = useRef<WidgetText[]>([])
  return useTranslating({
    language,
    getTexts() {
      asked.current = listTexts(widget).filter(({ english }) => english?.trim())
      return {
        serviceName: 'Theme',
        entityName: 'CommunityWidget',
        entityReference: widget.id ?? '',
        texts: asked.current.map(({ english = '' }, index) => ({ reference: String(index), text: english })),
      }
    },
    onTranslated: ({ reference, targetLanguage, text }) =>
      asked.current[Number(reference)]?.write(targetLanguage, text),
  })
}

function listTexts(widget: HomepageWidget): WidgetText[] {
  const shortcuts = widget.type === 'Shortcuts' ? widget.config.data.shortcuts : []
  return [
    { english: widget.name, write: (language, text) => writeTextIn(widget, 'name', language, text) },
    ...shortcuts.map((shortcut): WidgetText => ({
      english: shortcut.title,
      write: (language, text) => writeTextIn(shortcut, 'title', language, text),
    })),
  ]
}
