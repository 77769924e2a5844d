import { useState } from 'react'
import type { BroadcastConnector } from '~/data/broadcasts/broadcast-connector'
import { broadcastConnectorClient } from '~/data/broadcasts/broadcast-connector-client'
import { createConnectorOnce, saveConnector } from '~/data/broadcasts/broadcast-saving'
import { EditorDialog } from '~/parts/editing/editor-dialog'
import { ReadFirst } from '~/parts/editing/read-first'
import type { DialogProps } from '~/platform/dialogs'
import { isDeepEqual } from '~/platform/equality'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { BroadcastsConnectorsModalTargets } from './broadcasts-connectors-modal-targets'
import { type ConnectorDraft, isConnectorComplete, isPushed, toConnectorDraft } from './connector-draft'
import { ConnectorFields } from './connector-fields'

type Props = DialogProps<'broadcastsConnectorsModal'>

/** Where alerts come from, and whom those for each address reach. Both are saved together. */
export default function BroadcastsConnectorsModal({ resolve, ...dialog }: Props) {
  if (!('connector' in resolve)) return <ConnectorForm {...dialog} connector={resolve.model} />
  return (
    <ReadFirst
      title={editTitle()}
      read={() => broadcastConnectorClient.getConnector(resolve.connector.id, true).map(insistOnConnector)}
      failure={t('BROADCASTS.CONNECTORS.NOT_LOADED', 'The connector didn’t load.')}
    >
      {(connector) => <ConnectorForm {...dialog} connector={connector} />}
    </ReadFirst>
  )
}

const editTitle = () => t('BROADCASTS.CONNECTORS.EDIT_TITLE', 'Edit Broadcast Connector')

/** An empty answer is no form to save over it. */
function insistOnConnector(connector: BroadcastConnector | null): BroadcastConnector {
  if (!connector) throw new Error('The server has sent nothing.')
  return connector
}

interface FormProps extends Omit<Props, 'resolve'> {
  connector: BroadcastConnector | Pick<BroadcastConnector, 'connectionType'>
}

function ConnectorForm({ connector, close, ...dialog }: FormProps) {
  const [before] = useState(() => toConnectorDraft(connector))
  const [draft, setDraft] = useState(before)
  const [create] = useState(createConnectorOnce)
  const [isSaving, setIsSaving] = useState(false)
  const isChanged = !isDeepEqual(before, draft)
  const change = (changed: Partial<ConnectorDraft>) => setDraft((current) => ({ ...current, ...changed }))

  const save = async () => {
    setIsSaving(true)
    try {
      const saved = await (isStored(before) && isStored(draft)
        ? saveConnector({ before, after: draft })
        : create(draft))
      notificationHelper.showSuccess(
        before.id
          ? t('BROADCASTS.CONNECTORS.UPDATED', 'Your connecter was updated successfully.')
          : t('BROADCASTS.CONNECTORS.CREATED', 'Your connecter was created successfully.'),
      )
      close(saved)
    } catch (failure) {
      setIsSaving(false)
      tellFailure(
        failure,
        before.id
          ? t('BROADCASTS.CONNECTORS.NOT_UPDATED', 'Error updating connector')
          : t('BROADCASTS.CONNECTORS.NOT_CREATED', 'Error creating connector'),
      )
    }
  }
  const newTitle = isPushed(before)
    ? t('BROADCASTS.CONNECTORS.PUSH_TITLE', 'Add Push Broadcast Connector')
    : t('BROADCASTS.CONNECTORS.PULL_TITLE', 'Add Pull Broadcast Connector')
  return (
    <EditorDialog
      {...dialog}
      title={before.id ? editTitle() : newTitle}
      tabs={[
        {
          value: 'general',
          label: t('BROADCASTS.CONNECTORS.KIND', 'Connector'),
          panel: <ConnectorFields connector={draft} before={before} onChange={change} />,
        },
        {
          value: 'targets',
          label: t('BROADCASTS.CONNECTORS.TARGETS', 'Targets'),
          panel: (
            <BroadcastsConnectorsModalTargets outputs={draft.outputs} onChange={(outputs) => change({ outputs })} />
          ),
        },
      ]}
      isDirty={isChanged}
      canSave={isChanged && isConnectorComplete(draft, before)}
      isSaving={isSaving}
      readOnly={false}
      onSave={() => void save()}
    />
  )
}

const isStored = (draft: ConnectorDraft): draft is BroadcastConnector => draft.id !== undefined
