import { observer } from 'mobx-react-lite'
import { useMemo } from 'react'
import type { ConnectorType } from '~/data/feed-connectors/connector'
import { connectorHelper } from '~/data/feed-connectors/connector-helper'
import { feedConnectorApiService } from '~/data/feed-connectors/feed-connector-api-service'
import type { Source, SourceGroup } from '~/data/feed-connectors/sources'
import type { Passport } from '~/data/passports/passport'
import { ComboBox } from '~/kit/fields/combo-box'
import { hint, words } from '~/kit/fields/list-entry.css'
import { MatchedText } from '~/kit/fields/suggestion-list'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { TagInput } from '~/kit/fields/tag-input'
import type { Tag } from '~/kit/fields/tags'
import { cutOff } from '~/kit/styles/text.css'
import { PassportTypeahead } from '~/parts/passports/passport-typeahead'
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import { t } from '~/platform/texts/texts'
import type { ConnectorEditor } from '../connector-editor'
import { idOfSource, nameSource } from '../connector-session'
import { searchByPage, searchWhileLoading } from '~/parts/connectors/find-sources'

const { ConnectorType: Type } = FeedConnectorEnums
const { getConnectorSourceGroups, getSources, verifyConnectorPassport } = feedConnectorApiService

/** Which account reads, from which site or intranet, and what of it. */
export const EditConnectorSources = observer(function EditConnectorSources({ editor }: { editor: ConnectorEditor }) {
  const { session, sourceGroup, connectorType = Type.SharePoint } = editor.state
  const { passportId } = session.configuration
  const isIntranet = connectorType === Type.Tovrin
  return (
    <>
      <PassportTypeahead
        label={t('CONNECTORS.SETUP.PASSPORT', 'Account')}
        labelRequired
        hint={t('CONNECTORS.SETUP.PASSPORT_HINT', 'It reads there, without anybody seeing its password.')}
        options={{
          // Its sources would go with it.
          allowEmptyValue: false,
          supportedTypes: [isIntranet ? 'tovrin' : 'microsoft-sharepoint'],
          supportedTypesOnly: true,
          ...(isIntranet && { validationCallback: validatePassport }),
        }}
        model={passportId ? { id: passportId } : null}
        onChange={({ value, refreshConfig }) => {
          // One that is gone takes nothing along: people choose another, or leave it as it is.
          if (!refreshConfig && value?.id !== passportId) editor.setPassport(value?.id)
        }}
      />
      {passportId && <GroupField key={passportId} {...{ editor, connectorType, passportId }} />}
      {passportId && sourceGroup && (
        <SourcesField
          key={`${passportId} ${sourceGroup.id}`}
          {...{ editor, connectorType, passportId, group: sourceGroup }}
        />
      )}
    </>
  )
})

const validatePassport = ({ id }: Passport): PromiseLike<string | null> =>
  verifyConnectorPassport(Type.Tovrin, id).then(
    () => null,
    (failure: unknown) =>
      connectorHelper.readConnectorFailure(failure) ?? t('CONNECTORS.ERRORS.PASSPORT', 'Failed to validate passport'),
  )

interface FieldProps {
  editor: ConnectorEditor
  connectorType: ConnectorType
  passportId: string
}

const GroupField = observer(function GroupField({ editor, connectorType, passportId }: FieldProps) {
  const { sourceGroup } = editor.state
  const getSourceGroups = useMemo(
    () =>
      searchByPage<SourceGroup>((keyword, page) =>
        getConnectorSourceGroups({ start: 0, limit: 20, page, keyword, connectorType, passportId }),
      ),
    [connectorType, passportId],
  )
  return (
    <ComboBox<SourceGroup & SuggestionRow>
      label={
        connectorType === Type.Tovrin ? t('CONNECTORS.SETUP.ENTITY', 'Intranet') : t('CONNECTORS.SETUP.SITE', 'Site')
      }
      labelRequired
      value={sourceGroup ? { ...sourceGroup, label: sourceGroup.displayName } : null}
      retrieveItemsAsync={getSourceGroups}
      onChange={(group) => {
        if (!group?.id || group.id === sourceGroup?.id) return
        editor.setSourceGroup({ id: group.id, displayName: 'displayName' in group ? group.displayName : undefined })
      }}
    />
  )
})

type SourceRow = Source & SuggestionRow

const SourcesField = observer(function SourcesField({
  editor,
  connectorType,
  passportId,
  group: { id: groupId },
}: FieldProps & { group: SourceGroup }) {
  const isIntranet = connectorType === Type.Tovrin
  const search = useMemo(() => {
    const query = { start: 0, connectorType, passportId, sourceGroupIds: [groupId] }
    return isIntranet
      ? searchByPage<Source>((keyword, page) => getSources({ ...query, limit: 20, page, keyword }))
      : searchWhileLoading<Source>((page) => getSources({ ...query, limit: 100, page }))
  }, [connectorType, passportId, groupId, isIntranet])

  const chosen = editor.state.session.sourceMappings.map((source) => ({
    id: idOfSource(source),
    label: nameSource(source),
  }))
  const change = (tags: Tag<SourceRow>[]) => {
    chosen.filter(({ id }) => !tags.some((tag) => tag.id === id)).forEach(({ id }) => editor.removeSource(id))
    for (const tag of tags) {
      if (tag.id === undefined || chosen.some(({ id }) => id === tag.id)) continue
      const { id, displayName = tag.label, type } = tag as SourceRow
      editor.addSource({ id, displayName, type, groupId })
    }
  }
  return (
    <TagInput<SourceRow>
      label={isIntranet ? t('CONNECTORS.SETUP.TOPICS', 'Channels and topics') : t('CONNECTORS.SETUP.LISTS', 'Lists')}
      labelRequired
      placeholder={
        isIntranet
          ? t('CONNECTORS.SETUP.ADD_TOPIC', 'Add a channel or topic')
          : t('CONNECTORS.SETUP.ADD_LIST', 'Add a list')
      }
      suggestsAtOnce
      tags={chosen}
      onChange={change}
      retrieveItemsAsync={search}
      renderItem={
        isIntranet
          ? ({ label = '', type }, typed) => (
              <span className={words}>
                <bdi className={cutOff}>
                  <MatchedText text={label} typed={typed} />
                </bdi>
                <span className={hint}>
                  {type === 'stories' ? t('CONNECTORS.SETUP.CHANNEL', 'Channel') : t('CONNECTORS.SETUP.TOPIC', 'Topic')}
                </span>
              </span>
            )
          : undefined
      }
    />
  )
})
