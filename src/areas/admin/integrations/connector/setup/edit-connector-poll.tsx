import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { connectorHelper } from '~/data/feed-connectors/connector-helper'
import { feedConnectorApiService } from '~/data/feed-connectors/feed-connector-api-service'
import { Button } from '~/kit/buttons/button'
import { DurationField } from '~/kit/fields/duration-field'
import { Input } from '~/kit/fields/input'
import { Select } from '~/kit/fields/select'
import { FieldPair } from '~/kit/layout/page-parts'
import { stack } from '~/kit/styles/arranging.css'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { ConnectorEditor } from '../connector-editor'
import { readEndpoint, writeEndpoint } from '../connector-session'
import { EditConnectorCodeInput } from './edit-connector-code-input'
import { layOut, shortenPayload } from './sample'

/** Which address is read, how often, and a sample of what it answers. */
export const EditConnectorPoll = observer(function EditConnectorPoll({ editor }: { editor: ConnectorEditor }) {
  return (
    <>
      <Endpoint editor={editor} />
      <Frequency editor={editor} />
      <EditConnectorCodeInput sample={editor.sample} />
    </>
  )
})

const Endpoint = observer(function Endpoint({ editor: { state, sample } }: { editor: ConnectorEditor }) {
  const endpoint = readEndpoint(state.session)
  const [checked, setChecked] = useState<{
    endpoint: string
    problem?: string
    isChecking?: boolean
    isFine?: boolean
  }>()
  const { problem, isChecking = false, isFine = false } = checked?.endpoint === endpoint ? checked : {}

  const check = async () => {
    setChecked({ endpoint, isChecking: true })
    const isCurrent = () => readEndpoint(state.session) === endpoint
    try {
      const { payload, payloadType } = await feedConnectorApiService.verifyConnectorEndpoint(endpoint)
      if (payload && isCurrent()) sample.handleCodeChange(layOut(shortenPayload(payload)), payloadType)
      setChecked({ endpoint, isFine: true })
    } catch (failure) {
      const text = t('CONNECTORS.ERRORS.ENDPOINT', 'Nothing that could be read came from this address.')
      setChecked({ endpoint, problem: connectorHelper.readConnectorFailure(failure) ?? text })
    }
  }
  return (
    <div className={stack}>
      <Input
        label={t('CONNECTORS.SETUP.ENDPOINT', 'Address')}
        labelRequired
        hint={
          isFine
            ? t('CONNECTORS.SETUP.ENDPOINT_WORKS', 'This address works.')
            : t('CONNECTORS.SETUP.ENDPOINT_HINT', 'Where the news stand, as JSON, XML or RSS.')
        }
        error={problem}
        type="url"
        placeholder="https://"
        value={endpoint}
        onChange={(event) => writeEndpoint(state.session, event.target.value.trim())}
        onBlur={() => endpoint && !/^[a-z]+:/i.test(endpoint) && writeEndpoint(state.session, `https://${endpoint}`)}
      />
      <div>
        <Button
          category="secondary"
          size="small"
          disabled={!endpoint}
          loading={isChecking}
          onClick={() => void check()}
        >
          {t('CONNECTORS.SETUP.CHECK', 'Check')}
        </Button>
      </div>
    </div>
  )
})

const choices = [15, 30, 60, 1440]
const custom = 'custom'

const Frequency = observer(function Frequency({ editor }: { editor: ConnectorEditor }) {
  const [source] = editor.state.session.sourceMappings
  const minutes = source?.configuration?.frequencyInMinutes
  const [isCustom, setIsCustom] = useState(Boolean(minutes && !choices.includes(minutes)))
  const write = (frequencyInMinutes: number | undefined) =>
    source && change(source, { configuration: { ...source.configuration, frequencyInMinutes } })
  return (
    <FieldPair>
      <Select
        label={t('CONNECTORS.SETUP.FREQUENCY', 'How often it is read')}
        options={[
          { value: '15', label: t('CONNECTORS.SETUP.EVERY_15', 'Every 15 minutes') },
          { value: '30', label: t('CONNECTORS.SETUP.EVERY_30', 'Every 30 minutes') },
          { value: '60', label: t('CONNECTORS.SETUP.EVERY_HOUR', 'Every hour') },
          { value: '1440', label: t('CONNECTORS.SETUP.EVERY_DAY', 'Once a day') },
          { value: custom, label: t('CONNECTORS.SETUP.CUSTOM', 'Custom') },
        ]}
        value={isCustom ? custom : minutes ? String(minutes) : null}
        onChange={(value) => {
          setIsCustom(value === custom)
          if (value !== custom) write(Number(value))
        }}
      />
      {isCustom && (
        <DurationField
          label={t('CONNECTORS.SETUP.INTERVAL', 'Time in between')}
          units={['days', 'hours', 'minutes']}
          min={60}
          value={minutes ? minutes * 60 : null}
          onChange={(seconds) => write(seconds ? seconds / 60 : undefined)}
        />
      )}
    </FieldPair>
  )
})
