import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { LanguageMenu } from '~/parts/translations/language-menu'
import { useLanguages } from '~/parts/translations/use-languages'
import type { HomepageStore } from './homepage-store'
import { homepageTranslationsHelper } from './homepage-translations-helper'

/** In which language people write all texts of the page. Where the organisation's AI may, it translates them. */
export const PageLanguageMenu = observer(function PageLanguageMenu({ store }: { store: HomepageStore }) {
  const { languages, mayTranslate } = useLanguages()
  const [isTranslating, setIsTranslating] = useState(false)
  const translate = async (scope: 'current' | 'all') => {
    const { translateTo, translateToAll } = homepageTranslationsHelper
    setIsTranslating(true)
    await (scope === 'all' ? translateToAll(store) : translateTo(store, store.language))
    setIsTranslating(false)
  }
  if (languages.length < 2) return null
  return (
    <LanguageMenu
      languages={languages}
      language={store.language}
      onChange={store.write}
      onTranslate={mayTranslate ? (scope) => void translate(scope) : undefined}
      disabled={isTranslating}
    />
  )
})
