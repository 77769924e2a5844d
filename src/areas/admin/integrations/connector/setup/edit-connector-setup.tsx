import { observer } from 'mobx-react-lite'
import { Input } from '~/kit/fields/input'
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { ConnectorEditor } from '../connector-editor'
import { ConnectorPermissions } from './connector-permissions'
import { EditConnectorPoll } from './edit-connector-poll'
import { EditConnectorPush } from './edit-connector-push'
import { EditConnectorSources } from './edit-connector-sources'

const { ConnectorType } = FeedConnectorEnums

/** What a connector is called, what it reads, and who may use it. */
export const EditConnectorSetup = observer(function EditConnectorSetup({ editor }: { editor: ConnectorEditor }) {
  const { session, connectorType, connector } = editor.state
  if (connectorType === ConnectorType.Push && !connector) return <EditConnectorPush editor={editor} />
  return (
    <>
      <Input
        label={t('COMMON.LABELS.NAME', 'Name')}
        labelRequired
        autoFocus={editor.isNew}
        value={session.name}
        onChange={(event) => change(session, { name: event.target.value })}
      />
      {connectorType === ConnectorType.Push ? (
        <EditConnectorPush editor={editor} />
      ) : connectorType === ConnectorType.Poll ? (
        <EditConnectorPoll editor={editor} />
      ) : (
        <EditConnectorSources editor={editor} />
      )}
      <ConnectorPermissions
        permissions={session.permissions}
        onChange={(permissions) => change(session, { permissions })}
      />
    </>
  )
})
