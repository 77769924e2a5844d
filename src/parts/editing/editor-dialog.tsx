import { type ReactNode, useEffect } from 'react'
import { Button } from '~/kit/buttons/button'
import { KeptTabPanels, Tab, TabList, TabPanel, TabPanels, Tabs } from '~/kit/navigation/tabs'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import type { DialogInstance } from '~/platform/dialogs'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'

export interface DialogTab {
  value: string
  label: string
  panel: ReactNode
}

interface Props extends Pick<DialogInstance<never>, 'dismiss' | 'guard'> {
  title: string
  subtitle?: string
  tabs: readonly DialogTab[]
  /** The tab to begin with; the first unless given. */
  firstTab?: string
  /** Stands above whatever tab is open. */
  notice?: ReactNode
  isDirty: boolean
  canSave: boolean
  isSaving: boolean
  readOnly: boolean
  saveLabel?: string
  /** Without it, changes go along from tab to tab. */
  onDiscard?(): void
  onSave(): void
}

/** Tabs that are saved together. Whoever leaves one with changes is asked whether to give them up. */
export function EditorDialog({
  title,
  subtitle,
  tabs,
  firstTab,
  notice,
  isDirty,
  canSave,
  isSaving,
  readOnly,
  saveLabel = t('COMMON.ACTIONS.SAVE', 'Save'),
  onDiscard,
  onSave,
  dismiss,
  guard,
}: Props) {
  useEffect(() => guard(isDirty ? askToLeave : undefined), [guard, isDirty])
  const leaveTab = async () => {
    const isGivenUp = await askToLeave()
    if (isGivenUp) onDiscard?.()
    return isGivenUp
  }
  // What goes along may be half done, such as a picture on its way.
  const Panels = onDiscard ? TabPanels : KeptTabPanels
  const first = tabs.findIndex(({ value }) => value === firstTab)
  return (
    <Tabs defaultIndex={Math.max(first, 0)} canSwitchTo={() => !isDirty || !onDiscard || leaveTab()}>
      <ModalHeader subtitle={subtitle}>{title}</ModalHeader>
      <ModalBody isTall className={widerStack}>
        {tabs.length > 1 && (
          <TabList aria-label={title}>
            {tabs.map(({ value, label }) => (
              <Tab key={value}>{label}</Tab>
            ))}
          </TabList>
        )}
        {notice}
        <Panels>
          {tabs.map(({ value, panel }) => (
            <TabPanel key={value}>{panel}</TabPanel>
          ))}
        </Panels>
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {readOnly ? t('COMMON.ACTIONS.CLOSE', 'Close') : t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        {!readOnly && (
          <Button disabled={!canSave} loading={isSaving} onClick={onSave}>
            {saveLabel}
          </Button>
        )}
      </ModalFooter>
    </Tabs>
  )
}
