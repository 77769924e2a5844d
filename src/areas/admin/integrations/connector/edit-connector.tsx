/*
 * Shows the dialog in which a connector is made or changed. With an id the connector is read first
 * and handed to the inner component; without one that component starts empty. One editor object
 * holds the state of the whole dialog, and the sections, the step list and the footer read from it
 * and call it, so they agree without passing values among themselves. Leaving, going back and
 * saving all run through that object and the dialog's guard, and the dialog answers true once
 * saving has succeeded.
 */
import { ArrowRightFromLine, ListChecks, Plug, ScrollText, Settings2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { Connector } from '~/data/feed-connectors/connector'
import { feedConnectorApiService } from '~/data/feed-connectors/feed-connector-api-service'
import { Button } from '~/kit/buttons/button'
import { useSettledFirst } from '~/kit/fields/saved-together'
import { ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { ReadFirst } from '~/parts/editing/read-first'
import { StepBack, useStepGuard } from '~/parts/editing/step-back'
import { FooterNote, SteppedBody } from '~/parts/editing/stepped-body'
import type { DialogProps } from '~/platform/dialogs'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { ViewConnectorLogs } from '../connectors/view-connector-logs'
import { type ConnectorEditor, createConnectorEditor, type EditorSection } from './connector-editor'
import { findMissingProperties, nameSource } from './connector-session'
import { EditConnectorOutput } from './output/edit-connector-output'
import { EditConnectorProperties } from './properties/edit-connector-properties'
import { SelectConnectorType } from './select-connector-type'
import { EditConnectorSetup } from './setup/edit-connector-setup'

/** Brings posts in from elsewhere: a new connector step by step, or any part of one that exists. */
export default function EditConnector(dialog: DialogProps<'editConnector'>) {
  const { id, name } = dialog.resolve.model
  if (!id) return <Editor {...dialog} />
  return (
    <ReadFirst
      title={name || t('CONNECTORS.EDITOR.EDIT', 'Edit connector')}
      read={() => feedConnectorApiService.getConnector(id)}
      failure={t('CONNECTORS.ERRORS.NOT_READ', 'Failed to retrieve the connector')}
    >
      {(connector) => <Editor {...dialog} connector={connector} />}
    </ReadFirst>
  )
}

/**
 * Rendered only after reading is done, so connector is either complete or, for a new one,
 * undefined. As an observer it renders again when the editor's state that it reads changes.
 */
const Editor = observer(function Editor({
  connector,
  close,
  dismiss,
  guard,
}: DialogProps<'editConnector'> & { connector?: Connector }) {
  // The initializer runs once per mounted dialog. Creating the editor in the body instead would
  // make a new one on each render and lose what people have entered.
  const [editor] = useState(() => createConnectorEditor(connector))
  const { section, isCreating, isSaving } = editor.state
  // Creating and saving are told apart so that only the button concerned shows the spinner, while
  // either one blocks the steps and the way back.
  const isBusy = isCreating || isSaving
  const previous = editor.findPrevious()
  const isDirty = editor.isDirty()
  // Only a new connector hands its previous step to the guard. An existing one can be entered at
  // any enabled section, so there the guard gets undefined.
  useStepGuard(guard, isDirty, editor.isNew ? previous : undefined, editor.goTo)
  const goOn = useSettledFirst(editor.next)

  // The void makes the effect return undefined. React would otherwise take a returned promise for
  // a cleanup function.
  useEffect(() => void editor.findLogs(), [editor])

  // The dialog closes only when the editor reports success. After a falsy result it stays open
  // with everything that was entered.
  const save = async () => {
    if (await editor.save()) close(true)
  }
  // These two sections have no Next button. A new connector therefore gets its Save button here,
  // while an existing one has it in every section.
  const isLast = section === 'output' || section === 'logs'
  return (
    <>
      <ModalHeader>
        {connector
          ? connector.name || t('CONNECTORS.LABELS.UNTITLED', 'Untitled')
          : t('CONNECTORS.EDITOR.NEW', 'New connector')}
      </ModalHeader>
      <SteppedBody
        steps={editor.listSections().map((value) => ({
          ...describeSection(value),
          value,
          disabled: !editor.isTabEnabled(value),
        }))}
        current={section}
        isNew={editor.isNew}
        isBusy={isBusy}
        onChoose={editor.goTo}
      >
        <CurrentSection editor={editor} />
      </SteppedBody>
      <ModalFooter>
        <FooterNote>{sayWhatIsMissing(editor)}</FooterNote>
        <StepBack
          onPrevious={previous && (() => editor.goTo(previous))}
          disabled={isBusy}
          onCancel={() => void dismiss('cancel')}
        />
        {!isLast && (
          <Button
            category={editor.isNew ? 'primary' : 'secondary'}
            loading={isCreating}
            disabled={editor.findGap(section) !== undefined}
            onClick={goOn}
          >
            {t('COMMON.ACTIONS.NEXT', 'Next')}
          </Button>
        )}
        {/* Who only corrects a name needn't go through all of it. */}
        {(isLast || !editor.isNew) && (
          <Button loading={isSaving} disabled={!editor.canSave()} onClick={() => void save()}>
            {t('COMMON.ACTIONS.SAVE', 'Save')}
          </Button>
        )}
      </ModalFooter>
    </>
  )
})

function CurrentSection({ editor }: { editor: ConnectorEditor }) {
  const { section, connector } = editor.state
  switch (section) {
    case 'type':
      return <SelectConnectorType editor={editor} />
    case 'setup':
      return <EditConnectorSetup editor={editor} />
    case 'properties':
      return <EditConnectorProperties editor={editor} />
    case 'output':
      return <EditConnectorOutput editor={editor} />
    case 'logs':
      // The logs belong to a stored connector, so nothing is drawn while the state holds none.
      return connector && <ViewConnectorLogs connectorId={connector.id} />
  }
}

/**
 * The labels are looked up on each call, so they follow the texts in use. The object needs an
 * entry for each section, or indexing it would fail to type-check.
 */
const describeSection = (section: EditorSection) =>
  ({
    type: { label: t('CONNECTORS.EDITOR.TYPE', 'Type'), icon: Plug },
    setup: { label: t('CONNECTORS.EDITOR.SETUP', 'Setup'), icon: Settings2 },
    properties: { label: t('CONNECTORS.EDITOR.PROPERTIES', 'Properties'), icon: ListChecks },
    output: { label: t('CONNECTORS.EDITOR.OUTPUT', 'Output'), icon: ArrowRightFromLine },
    logs: { label: t('CONNECTORS.EDITOR.LOGS', 'Logs'), icon: ScrollText },
  })[section]

/** What keeps people from saving, where the section on show doesn't say it with a star. */
function sayWhatIsMissing(editor: ConnectorEditor): string | undefined {
  const { section, session } = editor.state
  // A new connector is asked only about the step on show. An existing one can be saved from
  // anywhere, so it is asked about 'output' whichever section is open.
  const gap = editor.findGap(editor.isNew ? section : 'output')
  if (gap === 'properties') {
    // Names only the first unfinished source, with all of its missing properties. With sources A
    // and B, where B lacks a title, the note names B and the title; with a single source its name
    // is left out.
    const source = session.sourceMappings.find((one) => findMissingProperties(one).length > 0)
    const properties = source && arrayToLabel(findMissingProperties(source).map(({ label }) => label))
    if (!source || !properties) return undefined
    return session.sourceMappings.length > 1
      ? t('CONNECTORS.EDITOR.UNMAPPED_SOURCE', 'Still without a field in “{{source}}”: {{properties}}', {
          source: nameSource(source),
          properties,
        })
      : t('CONNECTORS.EDITOR.UNMAPPED', 'Still without a field: {{properties}}', { properties })
  }
  // A gap in the section on show stays unmentioned here. If setup is incomplete, someone under
  // Type reads that something is missing under Setup, while someone in Setup itself gets no note.
  return gap && gap !== section
    ? t('CONNECTORS.EDITOR.GAP', 'Something is missing under {{section}}.', { section: describeSection(gap).label })
    : undefined
}
