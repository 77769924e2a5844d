import { Undo2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useState } from 'react'
import { clmLibraryService } from '~/data/library/clm-library-service'
import type { ContentEditorModel } from '~/data/library/editing/content-editing'
import type { LibraryEvent } from '~/data/library/library-events'
import { Button } from '~/kit/buttons/button'
import { KeptTabPanels, Tab, TabList, TabPanel, Tabs } from '~/kit/navigation/tabs'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ModalBody, ModalFooter } from '~/kit/overlays/dialog-parts'
import { LoadFailure } from '~/parts/screens/load-failure'
import type { DialogProps } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { isRecord } from '~/platform/records'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { ContentEditorHeader } from './content-editor-header'
import { createContentEditorStore, type ContentEditorStore } from './content-editor-store'
import * as styles from './content-editor.css'
import { EditorTab } from './editor-tab'
import { labelOfTab, type TabName } from './tab-names'

const { ContentDelete, ContentEditorModal } = ConsoleEventEnums.Library

/** What the editor stands in, a dialog or a page, and how it is left. */
export type EditorProps = Omit<DialogProps<'clmContentEditor'>, 'resolve'> & { model: ContentEditorModel }

/** Creates, uploads or changes one content of the library, each side of it on a tab of its own. */
export function ContentEditor({ model, ...frame }: EditorProps) {
  /** People can go on to the next content of the list from which they came. */
  const [shown, setShown] = useState(model)
  return (
    <OpenedContent
      key={shown.content.id}
      {...frame}
      model={shown}
      onStep={(content) => setShown({ ...model, content })}
    />
  )
}

const OpenedContent = observer(function OpenedContent({
  model,
  onStep,
  ...frame
}: EditorProps & { onStep(content: ContentEditorModel['content']): void }) {
  const { guard, close, dismiss } = frame
  const [editor] = useState(() => createContentEditorStore(model, frame))
  useEffect(() => void editor.load(), [editor])
  useDeletion(editor, () => close('delete'))

  const { hasWork, tabs } = editor
  useEffect(() => guard(hasWork ? askToLeave : undefined), [guard, hasWork])

  const [chosen, setChosen] = useState<TabName>()
  const tab = chosen && tabs.includes(chosen) ? chosen : editor.firstTab
  useEffect(() => editor.showTypeEditor(tab === 'edit'), [editor, tab])

  const step = async (item: ContentEditorModel['content']) => {
    if (hasWork && !(await askToLeave())) return
    // The library's address names the content that is open.
    clmLibraryService.fireLibraryEvent({ type: ContentEditorModal, state: 'open', item })
    onStep(item)
  }
  /** People have been asked about their changes. */
  const leave = () => {
    guard(undefined)
    void dismiss('transition')
  }
  return (
    <>
      <ContentEditorHeader editor={editor} onStep={step} />
      {editor.hasFailedToLoad ? (
        <ModalBody className={styles.body}>
          {editor.isGone ? (
            <EmptyState
              role="alert"
              title={t('LIBRARY.LABELS.CONTENT_GONE', 'This content isn’t here anymore')}
              text={t('LIBRARY.LABELS.GONE_WHY', 'Somebody has deleted it, or no longer shares it with you.')}
            />
          ) : (
            <LoadFailure
              text={t('LIBRARY.ERRORS.CONTENT', 'The content didn’t load. It stays as it is stored.')}
              onTryAgain={() => void editor.load()}
            />
          )}
        </ModalBody>
      ) : (
        <Tabs index={Math.max(0, tab ? tabs.indexOf(tab) : 0)} onChange={(index) => setChosen(tabs[index])}>
          <div className={styles.tabs}>
            <TabList aria-label={editor.name || labelOfTab('edit')}>
              {tabs.map((name) => (
                <Tab key={name}>
                  {labelOfTab(name)}
                  {editor.isDirty(name) && <ChangeMark />}
                </Tab>
              ))}
            </TabList>
          </div>
          <ModalBody className={styles.body}>
            <KeptTabPanels>
              {tabs.map((name) => (
                <TabPanel key={name}>
                  <EditorTab name={name} editor={editor} onLeave={leave} />
                </TabPanel>
              ))}
            </KeptTabPanels>
          </ModalBody>
        </Tabs>
      )}
      {!editor.isReadOnly && !editor.hasFailedToLoad && tab && <Footer editor={editor} tab={tab} />}
    </>
  )
})

const ChangeMark = () => (
  <span className={styles.changeMark} role="img" aria-label={t('LIBRARY.LABELS.CHANGED', 'changed')} />
)

const Footer = observer(function Footer({ editor, tab }: { editor: ContentEditorStore; tab: TabName }) {
  const { failure, isSaving, isSaveDisabled, isGone, made, isCreate, isUpload } = editor
  // A new content counts as changed from the start.
  const canUndo = !isGone && editor.isDirty(tab) && !(isCreate && tab === 'edit') && !isUpload && !made
  return (
    <ModalFooter>
      {failure && (
        <p role="alert" className={styles.failure}>
          {failure}
        </p>
      )}
      {canUndo && (
        <Button category="blind" icon={Undo2} disabled={isSaving} onClick={() => editor.cancel(tab)}>
          {t('LIBRARY.ACTIONS.UNDO', 'Undo changes')}
        </Button>
      )}
      {!isGone && (
        <Button disabled={isSaveDisabled} loading={isSaving} onClick={() => void editor.saveClick()}>
          {failure ? t('COMMON.ACTIONS.TRY_AGAIN', 'Try again') : t('COMMON.ACTIONS.SAVE', 'Save')}
        </Button>
      )}
    </ModalFooter>
  )
})

/** It can be deleted from here, and from other screens. */
function useDeletion(editor: ContentEditorStore, onDeleted: () => void): void {
  const hear = useEffectEvent(({ type, state, items = [] }: LibraryEvent) => {
    const isOurs = items.some((item) => isRecord(item) && item.id === editor.content.id)
    if (type !== ContentDelete || !isOurs) return
    editor.holdStill(state === 'start')
    if (state === 'success') onDeleted()
  })
  useEffect(() => {
    const listener = (event: LibraryEvent) => hear(event)
    clmLibraryService.subscribe(listener)
    return () => clmLibraryService.unsubscribe(listener)
  }, [])
}
