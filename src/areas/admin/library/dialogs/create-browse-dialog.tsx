import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { clmLibraryService } from '~/data/library/clm-library-service'
import type { ScheduleChoice } from '~/data/library/editing/content-editing'
import { toPlayoutProperty } from '~/data/library/editing/save-playout'
import { findTarget } from '~/data/library/editing/upload-contents'
import { Button } from '~/kit/buttons/button'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { KeptTabPanels, Tab, TabList, TabPanel, Tabs } from '~/kit/navigation/tabs'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { ClmScheduleEditor } from '~/parts/playlists/schedule-editor'
import type { DialogProps } from '~/platform/dialogs'
import { deepCopy } from '~/platform/records'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { createLibrarySelection } from '~/parts/library/list/library-selection'
import { ClmCardTemplateGrid } from '../templates/template-grid'
import { ChosenItems } from './browser/chosen-items'
import { FoldedLine } from './browser/folded-line'
import { ClmBrowseLibrary } from './browser/library-browser'
import { roomy } from './browser/library-browser.css'
import { beginContent, findPickerTabs } from './content-beginning'
import * as styles from './create-browse-dialog.css'

/** Contents for a channel, a card or the library: made from a template, or chosen among those that are there. */
export default observer(function ClmCreateBrowseModal(dialog: DialogProps<'clmCreateBrowseModal'>) {
  const { resolve, close, dismiss, guard } = dialog
  const { librarySettings = {}, channel, options = {} } = resolve
  const { title, zoneName, addToChannel = false, maxSelection, contentTypes, contentExtensions } = options
  const choice = {
    maxSelection,
    contentTypes,
    contentExtensions,
    foldersSelectable: options.foldersSelectable ?? false,
  }
  const [selection] = useState(() => createLibrarySelection(choice))
  const [playout, setPlayout] = useState<ScheduleChoice>()
  const [isSaving, setIsSaving] = useState(false)
  const hasPlayout = !options.hidePlayoutProperties && (channel !== undefined || options.showChannelList)
  const tabs = findPickerTabs(options)
  const [index, setIndex] = useState(0)
  const isBrowsing = tabs[index]?.value === 'browse'
  // One alone is soon chosen again.
  const isAtRisk = selection.size > 1 || (selection.size === 1 && maxSelection !== 1)
  useEffect(() => guard(isAtRisk ? askToLeave : undefined), [guard, isAtRisk])

  const target = addToChannel ? findTarget(channel, playout) : undefined

  async function save(): Promise<void> {
    const content = deepCopy(selection.getItems())
    const { schedule, displayProperties } = playout ?? {}
    const playoutProperties = { ...(schedule && { schedule }), ...(displayProperties && { displayProperties }) }
    if (target) {
      setIsSaving(true)
      try {
        const own = playout && toPlayoutProperty(playoutProperties)
        await clmLibraryService.addContentsToChannels([target], content, own)
      } catch (failure) {
        console.error('A channel didn’t take what was chosen for it', failure)
        setIsSaving(false)
        notificationHelper.showError()
        return
      }
    }
    close({ content, playoutProperties })
  }

  const panels = {
    templates: (
      <ClmCardTemplateGrid
        options={{ contentTypes }}
        onItemClick={(beginning) => void beginContent(beginning, resolve).then(close)}
      />
    ),
    browse: <ClmBrowseLibrary selection={selection} options={choice} place={librarySettings} />,
  }
  return (
    <>
      <ModalHeader subtitle={zoneName}>{title ?? t('LIBRARY.LABELS.BROWSE', 'Browse Library')}</ModalHeader>
      <Tabs index={index} onChange={setIndex}>
        {tabs.length > 1 && (
          <div className={styles.tabs}>
            <TabList aria-label={title}>
              {tabs.map(({ value, label }) => (
                <Tab key={value}>{label}</Tab>
              ))}
            </TabList>
          </div>
        )}
        <ModalBody className={roomy}>
          {tabs.length === 0 && (
            <EmptyState title={t('LIBRARY.LABELS.MAY_NOT_CREATE', 'You can’t make contents in any library.')} />
          )}
          <KeptTabPanels>
            {tabs.map(({ value }) => (
              <TabPanel key={value}>{panels[value]}</TabPanel>
            ))}
          </KeptTabPanels>
        </ModalBody>
      </Tabs>
      {isBrowsing && <ChosenItems selection={selection} maxSelection={maxSelection} />}
      {/* What people have said there stays while they look at something else. */}
      {hasPlayout && (selection.size > 0 || playout) && (
        <FoldedLine
          isHidden={!isBrowsing || selection.size === 0}
          summary={t('PLAYOUT.LABELS.WHEN_AND_HOW', 'When and how it plays')}
        >
          <ClmScheduleEditor channel={channel} options={options} onChange={setPlayout} />
        </FoldedLine>
      )}
      {isBrowsing && (
        <ModalFooter>
          <Button category="blind" onClick={() => dismiss('cancel')}>
            {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
          </Button>
          <Button
            disabled={selection.size === 0 || (addToChannel && !target)}
            loading={isSaving}
            onClick={() => void save()}
          >
            {t('COMMON.ACTIONS.ADD', 'Add')}
          </Button>
        </ModalFooter>
      )}
    </>
  )
})
