/*
 * Lists the outputs of the connector being edited, one card for each, and lets people add or
 * remove them. The list lives in the editor's session. Adding and removing replace the whole array
 * there, while the cards change the fields of their own output. Below the cards stands a switch
 * for the whole connector, which decides whether its posts may be edited.
 */
import { Plus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { Button } from '~/kit/buttons/button'
import { Switch } from '~/kit/fields/switch'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { PostOriginEnums } from '~/platform/enums/post-origin-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { ConnectorEditor } from '../connector-editor'
import { createLocalId } from '../connector-session'
import { ConnectorOutputCard } from './connector-output-card'

const { Editable, Readonly } = PostOriginEnums.EditingRule

/** Into which channels the posts go. */
export const EditConnectorOutput = observer(function EditConnectorOutput({ editor }: { editor: ConnectorEditor }) {
  const { session } = editor.state
  const { outputs } = session
  // A new output has no channels yet, so its id is all that tells it from another new one. The
  // React key and the removal below both depend on that.
  const add = () => change(session, { outputs: [...outputs, { id: createLocalId(), feedIds: [], filters: [] }] })
  // The switch counts anything but Readonly as on, so a session without a rule shows it switched
  // on. Nothing is written until someone uses it; then one of the two values is stored.
  return (
    <>
      {outputs.length === 0 && (
        <EmptyState
          title={t('CONNECTORS.OUTPUT.NONE', 'No channel gets its posts yet')}
          text={t('CONNECTORS.OUTPUT.NONE_HINT', 'Add some here, or leave it to those who may use the connector.')}
        />
      )}
      {outputs.map((output) => (
        <ConnectorOutputCard
          key={output.id}
          editor={editor}
          output={output}
          onRemove={() => change(session, { outputs: outputs.filter(({ id }) => id !== output.id) })}
        />
      ))}
      <div>
        <Button category="secondary" size="small" icon={Plus} onClick={add}>
          {t('CONNECTORS.OUTPUT.ADD', 'Add channels')}
        </Button>
      </div>
      <Switch
        label={t('CONNECTORS.OUTPUT.EDITABLE', 'People may change the posts here')}
        hint={t('CONNECTORS.OUTPUT.EDITABLE_HINT', 'What they have changed then stays as it is.')}
        checked={session.postEditingRule !== Readonly}
        onChange={(isOn) => change(session, { postEditingRule: isOn ? Editable : Readonly })}
      />
    </>
  )
})
