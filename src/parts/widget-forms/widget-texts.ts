import type { HomepageWidget } from '~/data/theme/homepage'
import { writtenText } from '~/parts/translations/translatable-text'
import { useTranslating } from '~/parts/translations/use-translating'

/** All that people read of a widget, in the languages that the organisation has. */
export const useWidgetTranslating = (widget: HomepageWidget, language: string) =>
  useTranslating({
    language,
    source: { serviceName: 'Theme', entityName: 'CommunityWidget', entityReference: widget.id ?? '' },
    listTexts: () => [
      writtenText('name', widget, 'name'),
      ...(widget.type === 'Shortcuts' ? widget.config.data.shortcuts : []).map((shortcut, index) =>
        writtenText(`shortcut ${index}`, shortcut, 'title'),
      ),
    ],
  })
