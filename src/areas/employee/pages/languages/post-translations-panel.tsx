import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Select } from '~/kit/fields/select'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { wideStack } from '~/kit/styles/arranging.css'
import { useLanguageSettings } from '~/parts/posts/cache/translations'
import { languagesHelper } from '~/platform/texts/languages-helper'
import { t } from '~/platform/texts/texts'
import { useEditing } from '../editor/editing'
import { PanelFrame, type PanelProps } from '../panels/panel-frame'
import { NewLanguages } from './new-languages'
import { PostTranslationItem } from './post-translation-item'
import * as styles from './languages.css'

/** In which languages people can read a page, and how each of them stands. */
export const PostTranslationsPanel = observer(function PostTranslationsPanel(panel: PanelProps) {
  const { languages, postType } = useEditing()
  const { items = [] } = languages.variations ?? {}
  const [isAdding, setIsAdding] = useState(false)
  const adding = isAdding ? (
    <NewLanguages onClose={() => setIsAdding(false)} />
  ) : (
    <Button category="blind" size="small" onClick={() => setIsAdding(true)}>
      {t('TRANSLATIONS.EDITOR.PANEL.ADD', 'Add languages')}
    </Button>
  )
  return (
    <PanelFrame {...panel} title={t('TRANSLATIONS.EDITOR.PANEL.TITLE', 'Languages')}>
      {items.length === 0 ? (
        <FirstLanguage />
      ) : items.length > 1 || isAdding ? (
        <div className={wideStack}>
          <ul className={styles.list}>
            {items.map((variation) => (
              <PostTranslationItem key={variation.id} variation={variation} />
            ))}
          </ul>
          <div>{adding}</div>
        </div>
      ) : (
        <EmptyState
          text={
            postType === 'page'
              ? t('TRANSLATIONS.EDITOR.PANEL.EMPTY_PAGE', 'Colleagues find this page in one language so far.')
              : t('TRANSLATIONS.EDITOR.PANEL.EMPTY_STORY', 'Colleagues find this story in one language so far.')
          }
        >
          {adding}
        </EmptyState>
      )}
    </PanelFrame>
  )
})

/** Older posts don't say in which language they are, and nothing is translated before that is known. */
function FirstLanguage() {
  const { languages } = useEditing()
  const { enabledLanguages } = useLanguageSettings()
  return (
    <Select
      label={t('TRANSLATIONS.EDITOR.PANEL.FIRST', 'In which language is it written?')}
      options={enabledLanguages.map(({ value, label }) => ({ value: languagesHelper.mapLanguageCode(value), label }))}
      value={null}
      disabled={languages.isCreatingPrimaryVariation}
      onChange={(languageKey) => void languages.createPrimaryVariation(languageKey)}
    />
  )
}
