import { type ReactNode, createContext, use, useMemo } from 'react'
import type { TextParameters } from '~/platform/texts/forms'

type Translate = (text: string, parameters?: TextParameters) => string

interface Translations {
  translate: Translate
}

/**
 * The texts of the kit's own controls. They call `translate` with their English text:
 *
 *     const { translate } = useTranslations()
 *     <Button>{translate('Cancel')}</Button>
 */
export function useTranslations(): Translations {
  const translations = use(TranslationsContext)
  if (!translations) throw new Error('useTranslations must be used within a HalcyraTranslationsProvider')
  return translations
}

/** Without `translate`, texts stand out as "* Cancel". */
export function HalcyraTranslationsProvider({ translate = markUntranslated, children }: Props) {
  const translations = useMemo(() => ({ translate }), [translate])
  return <TranslationsContext value={translations}>{children}</TranslationsContext>
}

interface Props {
  translate?: Translate
  children?: ReactNode
}

const TranslationsContext = createContext<Translations | undefined>(undefined)

const markUntranslated: Translate = (text) => `* ${text}`
