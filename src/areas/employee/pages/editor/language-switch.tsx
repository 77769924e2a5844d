import { Languages } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { Button } from '~/kit/buttons/button'
import { Menu } from '~/kit/overlays/menu'
import { t } from '~/platform/texts/texts'
import { nameLanguage } from '~/platform/texts/languages-helper'
import { useEditing } from './editing'

/** In which language people write. Nothing where there is only one. */
export const LanguageSwitch = observer(function LanguageSwitch() {
  const { languages, variation, show } = useEditing()
  const { items = [] } = languages.variations ?? {}
  if (items.length < 2 || !variation) return null
  return (
    <Menu
      title={t('TRANSLATIONS.LANGUAGE', 'Language')}
      align="end"
      items={items.map(({ id, languageKey }) => ({
        value: languageKey,
        label: nameLanguage(languageKey),
        isSelected: id === variation.id,
      }))}
      onAction={(language) => show({ language })}
    >
      <Button category="blind" size="small" icon={Languages} dropdown>
        {nameLanguage(variation.languageKey)}
      </Button>
    </Menu>
  )
})
