/*
 * Adds a connector to a channel, or changes which of its posts arrive there. A model with an
 * outputId stands for an existing output, whose rules are edited; without one, a connector has to
 * be chosen first. The rules are converted for editing when the dialog opens and converted back
 * when it saves. A new output is created with all its rules, whereas for an existing one the
 * changes made here are repeated on the rules that the server has by then.
 */
import { useEffect, useState } from 'react'
import type { Connector, ServerOutputRule } from '~/data/feed-connectors/connector'
import { connectorHelper } from '~/data/feed-connectors/connector-helper'
import { editConnectorHelper } from '~/data/feed-connectors/edit-connector-helper'
import { feedConnectorApiService } from '~/data/feed-connectors/feed-connector-api-service'
import type { FeedOutput } from '~/data/feed-connectors/sources'
import { Select } from '~/kit/fields/select'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { nameConnector, nameConnectorType } from '~/parts/connectors/connector-cells'
import { LoadingForm } from '~/parts/editing/editor-states'
import { SaveFooter } from '~/parts/editing/save-footer'
import { LoadFailure } from '~/parts/screens/load-failure'
import { byItem, repeatChange } from '~/platform/changes'
import type { DialogProps } from '~/platform/dialogs'
import { isDeepEqual } from '~/platform/equality'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { ChannelRules } from './channel-rules'

/**
 * The part that a whole connector and an existing output can both supply.
 */
type ChosenConnector = Pick<Connector, 'id' | 'connectorType' | 'name'>

/** Which posts of a connector come into one channel. */
export default function EditChannelConnector({
  resolve: { model },
  close,
  dismiss,
  guard,
}: DialogProps<'editConnectorModal'>) {
  const output = 'outputId' in model ? model : undefined
  // The rules as they were on opening. They stay fixed while the dialog is open, because isChanged
  // and the merge in send both compare with them.
  const [start] = useState(() =>
    (output?.filters ?? []).map((rule) => editConnectorHelper.readRule(rule, output?.sources)),
  )
  const [rules, setRules] = useState(start)
  const [connector, setConnector] = useState<ChosenConnector | undefined>(
    output && { id: output.connectorId, connectorType: output.connectorType, name: output.connectorName },
  )
  // When adding, the choice of a connector is enough to save, as having no rules lets all its
  // posts in. When editing, contents are compared, so undoing a change by hand makes the dialog
  // unchanged again.
  const isChanged = output ? !isDeepEqual(start, rules) : connector !== undefined
  // Passing undefined lifts the guard, so a dialog without changes closes without a question.
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  const send = async (): Promise<unknown> => {
    const { patchFeedConnector, createFeedConnector } = feedConnectorApiService
    const after = rules.map(editConnectorHelper.writeRule)
    if (!output) return createFeedConnector(connector?.id ?? '', { feedId: model.feedId, filters: after })
    // Owners change the same rules in the connector itself.
    const before = start.map(editConnectorHelper.writeRule)
    // Read at the time of saving, and in the same form as before and after, because rules are
    // matched by their JSON text. Say the dialog turned a, b into a, c while the server came to
    // hold a, b, d: then b goes, c is added and d stays.
    const current = await readRules(output)
    const filters = [
      ...repeatChange(
        current,
        { before, after },
        byItem((rule) => JSON.stringify(rule)),
      ),
    ]
    // The list is sent as a whole, so it has to contain the rules that nobody touched as well.
    return patchFeedConnector(output.connectorId, output.outputId, { filters })
  }
  return (
    <>
      <ModalHeader subtitle={output && nameConnector(output.connectorName)}>
        {output ? t('CONNECTORS.CHANNEL.EDIT', 'Edit Connector') : t('CONNECTORS.CHANNEL.ADD', 'Add connector')}
      </ModalHeader>
      <ModalBody className={widerStack}>
        {!output && (
          <ConnectorChoice
            feedId={model.feedId}
            chosen={connector}
            onChoose={(chosen) => {
              // The new id also changes the key of ChannelRules, which is mounted anew and reads
              // the sources of this connector.
              setConnector(chosen)
              // They were about the sources of another one.
              setRules([])
            }}
          />
        )}
        {connector && <ChannelRules key={connector.id} connector={connector} rules={rules} onChange={setRules} />}
      </ModalBody>
      <SaveFooter
        isChanged={isChanged}
        save={() => send().catch((failure: unknown) => Promise.reject(explain(failure)))}
        onSaved={() => close(true)}
        onCancel={() => void dismiss('cancel')}
        saveLabel={output ? undefined : t('COMMON.ACTIONS.ADD', 'Add')}
      />
    </>
  )
}

/**
 * Gives the current rules of one output. Each is read and written once more, which brings it into
 * the form that send compares; otherwise equal rules might differ in their JSON text and not be
 * matched.
 */
async function readRules({ feedId, outputId }: FeedOutput & { feedId: string }): Promise<ServerOutputRule[]> {
  const { items } = await feedConnectorApiService.getFeedOutputs(feedId, allAtOnce)
  // The output may have been removed since the dialog opened. Then saving fails with a text for
  // the user, and nothing is patched.
  const output = items.find((one) => one.outputId === outputId)
  if (!output) {
    return Promise.reject(t('CONNECTORS.CHANNEL.GONE', 'This channel doesn’t have the connector anymore.'))
  }
  const { filters = [] } = output
  return filters.map((rule) => editConnectorHelper.writeRule(editConnectorHelper.readRule(rule)))
}

/** Unasked, servers send only a few. */
const allAtOnce = { start: 0, limit: 500 }

/** In words where there are some. */
function explain(failure: unknown): unknown {
  // A reason that mentions 'exists' is replaced by a sentence about the duplicate, and another
  // reason is passed on as it is. Where none can be read, the failure itself goes on to the
  // footer.
  const reason = connectorHelper.readConnectorFailure(failure)
  return reason?.includes('exists')
    ? t(
        'CONNECTORS.CHANNEL.EXISTS',
        'This connector already exists in the channel. Please select a different connector.',
      )
    : (reason ?? failure)
}

interface ChoiceProps {
  feedId: string
  chosen: ChosenConnector | undefined
  onChoose(connector: ChosenConnector): void
}

function ConnectorChoice({ feedId, chosen, onChoose }: ChoiceProps) {
  // The choice needs both lists, so they load side by side, and if one fails the whole counts as
  // failed.
  const { result, hasFailed, reload } = useLoaded(async () => {
    const [connectors, outputs] = await Promise.all([
      feedConnectorApiService.getFeedConnectors(feedId, allAtOnce),
      feedConnectorApiService.getFeedOutputs(feedId, allAtOnce),
    ])
    // Compares the connector's id, as an output has an id of its own. The answer holds for the
    // time of loading; a connector that gets into the channel later is noticed only on saving.
    const isHere = ({ id }: Connector) => outputs.items.some(({ connectorId }) => connectorId === id)
    return connectors.items.map((connector) => ({ connector, isHere: isHere(connector) }))
  })
  // Asked first, because a missing result by itself is drawn as still loading.
  if (hasFailed) {
    return <LoadFailure text={t('CONNECTORS.CHANNEL.NOT_LOADED', 'The connectors didn’t load.')} onTryAgain={reload} />
  }
  if (!result) return <LoadingForm fields={1} />
  if (result.length === 0) {
    return (
      <EmptyState
        text={t(
          'CONNECTORS.CHANNEL.NONE',
          'There is no connector that you may use. Owners set them up, and say who may.',
        )}
      />
    )
  }
  // Connectors that are in the channel already stay in the list but can't be chosen, and their
  // hint says why.
  return (
    <Select
      label={t('CONNECTORS.LABELS.CONNECTOR', 'Connector')}
      options={result.map(({ connector: { id, name, connectorType }, isHere }) => ({
        value: id,
        label: nameConnector(name),
        hint: isHere ? t('CONNECTORS.CHANNEL.IS_HERE', 'In this channel already') : nameConnectorType(connectorType),
        disabled: isHere,
      }))}
      value={chosen?.id ?? null}
      onChange={(id) => {
        // The field gives back only an id, while the dialog needs the type and the name too. An id
        // that isn't in the list changes nothing.
        const found = result.find(({ connector }) => connector.id === id)
        if (found) onChoose(found.connector)
      }}
    />
  )
}
