import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Switch } from '~/kit/fields/switch'
import { TagInput } from '~/kit/fields/tag-input'
import { isMeantBy, keyOfRow } from '~/kit/fields/suggestions'
import { wideStack, wrappingRow } from '~/kit/styles/arranging.css'
import { well } from '~/kit/styles/surfaces.css'
import { useLanguageSettings } from '~/parts/posts/cache/translations'
import { languagesHelper } from '~/platform/texts/languages-helper'
import { t } from '~/platform/texts/texts'
import { useEditing } from '../editor/editing'

/** Into which languages the text is to be translated next. */
export function NewLanguages({ onClose }: { onClose(): void }) {
  const { languages } = useEditing()
  const { enabledLanguages } = useLanguageSettings()
  const [chosen, setChosen] = useState<readonly string[]>([])
  const [autoSync, setAutoSync] = useState(false)
  const taken = languages.variations?.items.map(({ languageKey }) => languageKey.toLowerCase()) ?? []
  const offered = enabledLanguages
    .filter(({ value }) => !taken.includes(value.toLowerCase()))
    .map(({ value, label }) => ({ id: languagesHelper.mapLanguageCode(value), name: label }))

  const add = async () => {
    if (await languages.createVariations({ languageKeys: chosen, autoSync })) onClose()
  }
  return (
    <div className={`${well} ${wideStack}`}>
      <TagInput<{ id: string; name: string }>
        suggestsAtOnce
        label={t('TRANSLATIONS.EDITOR.ADD.LANGUAGES', 'New languages')}
        placeholder={t('TRANSLATIONS.EDITOR.ADD.PLACEHOLDER', 'Portuguese, Turkish …')}
        tags={offered.filter(({ id }) => chosen.includes(id))}
        onChange={(tags) => setChosen(tags.flatMap((tag) => (tag.id ? keyOfRow(tag) : [])))}
        retrieveItemsAsync={async (typed) => offered.filter((row) => !typed.trim() || isMeantBy(row, typed))}
      />
      <Switch
        label={t('TRANSLATIONS.EDITOR.ADD.AUTO_SYNC', 'Keep them up to date')}
        hint={t('TRANSLATIONS.EDITOR.ADD.AUTO_SYNC_HINT', 'They are translated again whenever you publish new words.')}
        checked={autoSync}
        onChange={setAutoSync}
      />
      <div className={wrappingRow}>
        <Button
          size="small"
          disabled={chosen.length === 0}
          loading={languages.isCreatingVariations}
          onClick={() => void add()}
        >
          {t('TRANSLATIONS.EDITOR.ADD.TRANSLATE', 'Translate')}
        </Button>
        <Button category="blind" size="small" onClick={onClose}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
      </div>
    </div>
  )
}
