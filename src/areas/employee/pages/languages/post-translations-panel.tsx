import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { wideStack } from '~/kit/styles/arranging.css'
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
  const adding = (
    <Button category="blind" size="small" onClick={() => setIsAdding(true)}>
      {t('TRANSLATIONS.EDITOR.PANEL.ADD', 'Add languages')}
    </Button>
  )
  return (
    <PanelFrame {...panel} title={t('TRANSLATIONS.EDITOR.PANEL.TITLE', 'Languages')}>
      <div className={wideStack}>
        {isAdding && <NewLanguages onClose={() => setIsAdding(false)} />}
        {items.length > 1 ? (
          <ul className={styles.list}>
            {items.map((variation) => (
              <PostTranslationItem key={variation.id} variation={variation} />
            ))}
          </ul>
        ) : (
          !isAdding && (
            <EmptyState
              text={
                postType === 'page'
                  ? t('TRANSLATIONS.EDITOR.PANEL.EMPTY_PAGE', 'Colleagues find this page in one language so far.')
                  : t('TRANSLATIONS.EDITOR.PANEL.EMPTY_STORY', 'Colleagues find this story in one language so far.')
              }
            >
              {adding}
            </EmptyState>
          )
        )}
        {items.length > 1 && !isAdding && <div>{adding}</div>}
      </div>
    </PanelFrame>
  )
})
