import { useState } from 'react'
import type { TopicVariation } from '~/data/feeds/topic'
import { Input } from '~/kit/fields/input'
import { TextArea } from '~/kit/fields/text-area'
import { wideStack } from '~/kit/styles/arranging.css'
import { LanguageMenu } from '~/parts/translations/language-menu'
import { useTranslating } from '~/parts/translations/use-translating'
import { t } from '~/platform/texts/texts'

/** Its own name and description are in English. */
export interface Texts {
  name: string
  description: string
  variations: TopicVariation[]
}

interface Props {
  /** A copy: this isn't drawn again for what changes in a record. */
  texts: Texts
  /** Whose they are, for whoever translates them. */
  source: { serviceName: string; entityName: string; entityReference: string }
  /** Gets what makes new texts of those that are there by then. */
  onChange(change: (texts: Texts) => Texts): void
}

/** Name and description of a topic or a community, in each of the organisation's languages. */
export function SpaceTexts({ texts, source, onChange }: Props) {
  const [language, setLanguage] = useState('en')
  const write = (languageKey: string, field: string, text: string) =>
    onChange((current) => writeText(current, languageKey, field === 'name' ? 'name' : 'description', text))
  const { languages, isTranslating, translate } = useTranslating({
    language,
    getTexts: () => ({
      ...source,
      texts: [
        { reference: 'name', text: texts.name },
        { reference: 'description', text: texts.description },
      ].filter(({ text }) => text.trim()),
    }),
    onTranslated: ({ reference, targetLanguage, text }) => write(targetLanguage, reference, text),
  })
  const shown = language === 'en' ? texts : findVariation(texts, language)
  const needsName = !texts.name.trim()
  return (
    <div className={wideStack}>
      {languages.length > 1 && (
        <div>
          <LanguageMenu
            languages={languages}
            language={language}
            onChange={setLanguage}
            onTranslate={needsName ? undefined : translate}
            disabled={isTranslating}
          />
        </div>
      )}
      <Input
        label={t('COMMON.LABELS.NAME', 'Name')}
        value={shown?.name ?? ''}
        placeholder={texts.name}
        maxLength={100}
        error={needsName ? getNameError(language) : undefined}
        onChange={({ target }) => write(language, 'name', target.value)}
      />
      <TextArea
        label={t('COMMON.LABELS.DESCRIPTION', 'Description')}
        value={shown?.description ?? ''}
        placeholder={texts.description}
        onChange={({ target }) => write(language, 'description', target.value)}
      />
    </div>
  )
}

const getNameError = (language: string) =>
  language === 'en'
    ? t('SPACES.CATEGORIES.NEEDS_NAME', 'It needs a name.')
    : t('SPACES.CATEGORIES.NEEDS_ENGLISH', 'It needs a name in English.')

const isIn = (language: string) => (variation: TopicVariation) =>
  variation.languageKey.toLowerCase() === language.toLowerCase()

const findVariation = ({ variations }: Texts, language: string) => variations.find(isIn(language))

function writeText(texts: Texts, language: string, field: 'name' | 'description', text: string): Texts {
  const { name, description, variations } = texts
  if (language === 'en') return { name, description, variations, [field]: text }
  const before = findVariation(texts, language)
  const variation = { ...(before ?? { languageKey: language }), [field]: text }
  // One without any text is none.
  const written = variation.name || variation.description ? [variation] : []
  const others = before ? variations.flatMap((one) => (one === before ? written : [one])) : [...variations, ...written]
  return { name, description, variations: others }
}
