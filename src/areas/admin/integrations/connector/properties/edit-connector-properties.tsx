/*
 * Lets people map the fields of one source at a time. It first makes sure that there is something
 * to map: without a source, or without a sample where the connector type reads its fields from
 * one, it sends them back to Setup. The mapping itself is done by PostSourceMapper; here only the
 * choice of the source is kept.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { readsSamples } from '~/data/feed-connectors/edit-connector-helper'
import { Select } from '~/kit/fields/select'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { t } from '~/platform/texts/texts'
import type { ConnectorEditor } from '../connector-editor'
import { findMissingProperties, idOfSource, nameSource, readPayload } from '../connector-session'
import { PostSourceMapper } from './post-source-mapper'

/** How something of each source becomes a post. */
export const EditConnectorProperties = observer(function EditConnectorProperties({
  editor,
}: {
  editor: ConnectorEditor
}) {
  const { sourceMappings: sources } = editor.state.session
  // Opens at the first source that still lacks something. This is worked out once, so finishing
  // that source doesn't make the view jump to another.
  const [chosen, setChosen] = useState(() => {
    const unfinished = sources.find((source) => findMissingProperties(source).length > 0)
    return unfinished && idOfSource(unfinished)
  })
  // The first source stands in when all were finished at the start, or when the chosen one is no
  // longer in the session.
  const source = sources.find((one) => idOfSource(one) === chosen) ?? sources[0]
  if (!source) {
    return <EmptyState text={t('CONNECTORS.MAPPING.NO_SOURCE', 'First choose under Setup what the connector reads.')} />
  }
  if (readsSamples(editor.state.connectorType) && !readPayload(editor.state.session)) {
    return (
      <EmptyState text={t('CONNECTORS.MAPPING.NO_SAMPLE', 'First show a sample of what will come, under Setup.')} />
    )
  }
  // The key gives each source its own mapper. Without it, the loading state of one source would
  // carry over to the next.
  return (
    <>
      {sources.length > 1 && (
        <Select
          label={t('CONNECTORS.MAPPING.SOURCE', 'Posts from')}
          options={sources.map((one) => ({
            value: idOfSource(one),
            label: nameSource(one),
            hint:
              findMissingProperties(one).length > 0 ? t('CONNECTORS.MAPPING.UNFINISHED', 'Not finished') : undefined,
          }))}
          value={idOfSource(source)}
          onChange={setChosen}
        />
      )}
      <PostSourceMapper key={idOfSource(source)} editor={editor} source={source} />
    </>
  )
})
