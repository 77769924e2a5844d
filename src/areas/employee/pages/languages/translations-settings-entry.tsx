import { Languages } from 'lucide-react'
import type { PostVariations } from '~/data/pages/page'
import { useLanguageSettings } from '~/parts/posts/cache/translations'
import { t } from '~/platform/texts/texts'
import { PanelEntry } from '../panels/panel-entry'
import { nameLanguage } from '~/platform/texts/languages-helper'

/** Leads to the languages, and says how many there are. */
export function TranslationsSettingsEntry({
  variations,
  onClick,
}: {
  variations: PostVariations | undefined
  onClick(): void
}) {
  const { aiTranslationsEnabled } = useLanguageSettings()
  return (
    <PanelEntry
      icon={Languages}
      name={t('TRANSLATIONS.EDITOR.PANEL.TITLE', 'Languages')}
      state={describe(variations)}
      hasAI={aiTranslationsEnabled}
      onClick={onClick}
    />
  )
}

function describe({ items }: PostVariations = { items: [] }): string {
  const [only] = items
  if (!only) return t('TRANSLATIONS.EDITOR.PANEL.NO_TRANSLATIONS_MESSAGE', 'Only one so far')
  if (items.length === 1) return nameLanguage(only.languageKey)
  return t('TRANSLATIONS.EDITOR.PANEL.TRANSLATIONS_COUNT', '{{count | one: # language | other: # languages}}', {
    count: items.length,
  })
}
