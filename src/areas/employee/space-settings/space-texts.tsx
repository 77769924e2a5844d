import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { TopicVariation } from '~/data/feeds/topic'
import { Input } from '~/kit/fields/input'
import { TextArea } from '~/kit/fields/text-area'
import { wideStack } from '~/kit/styles/arranging.css'
import { LanguageMenu } from '~/parts/translations/language-menu'
import { writtenText } from '~/parts/translations/translatable-text'
import { useTranslating } from '~/parts/translations/use-translating'
import { t } from '~/platform/texts/texts'
import { readTextIn, writeTextIn } from '~/platform/texts/written-texts'

/** Its own name and description are in English. */
export interface Texts {
  name: string
  description: string
  variations: TopicVariation[]
}

interface Props {
  draft: { readonly model: Texts }
  /** Whose they are, for whoever translates them. */
  source: { serviceName: string; entityName: string; entityReference: string }
}

/** Name and description of a topic or a community, in each of the organisation's languages. */
export const SpaceTexts = observer(function SpaceTexts({ draft, source }: Props) {
  const { model } = draft
  const [language, setLanguage] = useState('en')
  const { languages, isTranslating, translate } = useTranslating({
    language,
    source,
    // What others save meanwhile makes a new record of it.
    listTexts: () => [writtenText('name', draft.model, 'name'), writtenText('description', draft.model, 'description')],
  })
  const needsName = !model.name.trim()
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
        value={readTextIn(model, 'name', language)}
        placeholder={model.name}
        maxLength={100}
        error={needsName ? getNameError(language) : undefined}
        onChange={({ target }) => writeTextIn(model, 'name', language, target.value)}
      />
      <TextArea
        label={t('COMMON.LABELS.DESCRIPTION', 'Description')}
        value={readTextIn(model, 'description', language)}
        placeholder={model.description}
        onChange={({ target }) => writeTextIn(model, 'description', language, target.value)}
      />
    </div>
  )
})

const getNameError = (language: string) =>
  language === 'en'
    ? t('SPACES.CATEGORIES.NEEDS_NAME', 'It needs a name.')
    : t('SPACES.CATEGORIES.NEEDS_ENGLISH', 'It needs a name in English.')
