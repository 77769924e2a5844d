import { KeyRound } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { Button } from '~/kit/buttons/button'
import { BannerAlert } from '~/kit/media/banner-alert'
import { LoadingForm } from '~/parts/editing/editor-states'
import { t } from '~/platform/texts/texts'
import type { ConnectorEditor } from '../connector-editor'
import { CopiedField } from './copied-field'
import { EditConnectorCodeInput } from './edit-connector-code-input'

/** What others have to know to send something here, and a sample of it. */
export const EditConnectorPush = observer(function EditConnectorPush({ editor }: { editor: ConnectorEditor }) {
  const { session, authKey, connector, hasCreationFailed } = editor.state
  if (!connector) {
    return hasCreationFailed ? (
      <BannerAlert
        type="negative"
        message={t(
          'CONNECTORS.ERRORS.PUSH_NOT_CREATED',
          'There was an error creating the feed connector. Click the Retry button to try again, or contact your Admin for support.',
        )}
      >
        <Button category="blind" size="small" onClick={() => void editor.createConnector()}>
          {t('COMMON.ACTIONS.RETRY', 'Retry')}
        </Button>
      </BannerAlert>
    ) : (
      <LoadingForm fields={3} />
    )
  }
  return (
    <>
      <CopiedField
        label={t('CONNECTORS.SETUP.PUSH_ADDRESS', 'Address to send to')}
        hint={t(
          'CONNECTORS.SETUP.SIGNATURE',
          'Sign each message with the key: its HMAC-SHA-256 goes into the header x-orvanti-signature.',
        )}
        value={session.configuration.triggerUrl ?? ''}
      />
      {authKey ? (
        <CopiedField
          label={t('CONNECTORS.SETUP.KEY', 'Key')}
          hint={
            session.configuration.authKey
              ? t(
                  'CONNECTORS.SETUP.NEW_KEY_HINT',
                  'Once you save, only this one counts. Copy it now: it isn’t shown again.',
                )
              : t('CONNECTORS.SETUP.KEY_HINT', 'Copy it now: it isn’t shown again.')
          }
          value={authKey}
        />
      ) : (
        <div>
          <Button category="secondary" size="small" icon={KeyRound} onClick={editor.renewKey}>
            {t('CONNECTORS.SETUP.NEW_KEY', 'New key')}
          </Button>
        </div>
      )}
      <EditConnectorCodeInput sample={editor.sample} />
    </>
  )
})
