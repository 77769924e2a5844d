import { Eraser, Languages, Sparkles } from 'lucide-react'
import { Button } from '~/kit/buttons/button'
import { Menu } from '~/kit/overlays/menu'
import type { Language } from '~/platform/texts/languages-helper'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'

interface Props {
  languages: readonly Language[]
  /** In which people write now. */
  language: string
  onChange(language: string): void
  /** With it, people can have texts translated: into this language, or into all. */
  onTranslate?(scope: 'current' | 'all'): void
  /** With it, people can take away what stands in other languages than English. */
  onClear?(): void
  disabled?: boolean
}

/** In which language people write the texts below it. All begin in English. */
export function LanguageMenu({ languages, language, onChange, onTranslate, onClear, disabled }: Props) {
  const current = languages.find(({ value }) => value === language)?.label ?? language
  const translations = [
    ...(language === 'en'
      ? []
      : [
          {
            value: 'ai-current',
            label: t('TRANSLATIONS.INTO_CURRENT', 'Translate into {{language}}', { language: escapeHtml(current) }),
            icon: Sparkles,
          },
        ]),
    { value: 'ai-all', label: t('TRANSLATIONS.INTO_ALL', 'Translate into all languages'), icon: Sparkles },
  ]
  const choose = (choice: string) => {
    if (choice === 'ai-current') onTranslate?.('current')
    else if (choice === 'ai-all') onTranslate?.('all')
    else if (choice === 'clear-translations') onClear?.()
    else onChange(choice)
  }
  return (
    <Menu
      title={getTitle()}
      items={[
        {
          header: getTitle(),
          items: languages.map(({ value, label }) => ({ value, label, isSelected: value === language })),
        },
        ...(onTranslate && languages.length > 1 ? [{ insertDivider: true, items: translations }] : []),
        ...(onClear && languages.length > 1
          ? [
              {
                insertDivider: true,
                items: [
                  {
                    value: 'clear-translations',
                    label: t('TRANSLATIONS.CLEAR', 'Remove all translations'),
                    icon: Eraser,
                  },
                ],
              },
            ]
          : []),
      ]}
      onAction={choose}
    >
      <Button category="blind" size="small" icon={Languages} disabled={disabled}>
        {current}
      </Button>
    </Menu>
  )
}

const getTitle = () => t('TRANSLATIONS.LANGUAGE', 'Language')
