import { PanelRight, Undo2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { BackButton } from '~/kit/buttons/back-button'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { goBack } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { getOpenPanel } from '../panels/editor-panels'
import { type EditorPlace, useEditing } from './editing'
import * as styles from './editor.css'
import { LanguageSwitch } from './language-switch'

/** Whether the text is safe, and what people do with it as a whole. */
export const EditorBar = observer(function EditorBar({ panel }: Pick<EditorPlace, 'panel'>) {
  const { draft, postType, show } = useEditing()
  const isWide = useMediaQuery(mediaQueries.tabletLandscape)
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  const open = getOpenPanel({ panel, postType, isWide })
  return (
    <header className={styles.head}>
      <BackButton onClick={() => void goBack()} />
      <span role="status" className={styles.state}>
        {stateNames[draft.state]()}
      </span>
      {isDesk && <LanguageSwitch />}
      {draft.undoable && !draft.isLocked && (
        <Button
          category="blind"
          size="small"
          icon={isWide ? Undo2 : undefined}
          aria-label={undoNames[draft.undoable.reason]()}
          onClick={() => void draft.undo()}
        >
          {t('COMMON.ACTIONS.UNDO', 'Undo')}
        </Button>
      )}
      <IconButton
        category="iconNeutral"
        size="small"
        icon={PanelRight}
        aria-expanded={open !== undefined}
        iconA11yMessage={t('COMMON.LABELS.SETTINGS', 'Settings')}
        onClick={() => show({ panel: open ? 'none' : 'list' })}
      />
      {open !== 'publishing' && (
        <Button size="small" onClick={() => show({ panel: 'publishing' })}>
          {t('COMMON.ACTIONS.PUBLISH', 'Publish')}
        </Button>
      )}
    </header>
  )
})

type Draft = ReturnType<typeof useEditing>['draft']

const kept = () => t('EMPLOYEEAPP.PAGES.STATES.KEPT', 'Kept on this device')
const stateNames: Record<Draft['state'], () => string> = {
  saved: () => t('EMPLOYEEAPP.PAGES.STATES.SAVED', 'Saved'),
  kept,
  refused: kept,
  unsafe: () => t('EMPLOYEEAPP.PAGES.STATES.UNSAFE', 'Not saved yet'),
}

/** The text has an "Undo" of its own, for single steps. */
const undoNames: Record<NonNullable<Draft['undoable']>['reason'], () => string> = {
  colleague: () => t('EMPLOYEEAPP.PAGES.UNDO.COLLEAGUE', 'Undo the choice between two texts'),
  version: () => t('EMPLOYEEAPP.PAGES.UNDO.VERSION', 'Undo the older version'),
  translation: () => t('EMPLOYEEAPP.PAGES.UNDO.TRANSLATION', 'Undo the translation'),
  discarded: () => t('EMPLOYEEAPP.PAGES.UNDO.DISCARDED', 'Undo the discarding'),
  undo: () => t('EMPLOYEEAPP.PAGES.UNDO.UNDO', 'Undo the last undo'),
}
