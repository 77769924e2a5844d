import { useEffect, useEffectEvent, useMemo, useState } from 'react'
import type {
  FederatedConnectionGroup,
  FederatedProvider,
  FederatedSource,
  FederatedSourceGroup,
} from '~/data/search/federated-connection-group'
import { federatedSearchClient } from '~/data/search/federated-search-client'
import { ComboBox } from '~/kit/fields/combo-box'
import { Input } from '~/kit/fields/input'
import { RadioGroup } from '~/kit/fields/radio-group'
import { Select } from '~/kit/fields/select'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { TagInput } from '~/kit/fields/tag-input'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { searchByPage, searchWhileLoading } from '~/parts/connectors/find-sources'
import { ReadFirst } from '~/parts/editing/read-first'
import { SaveFooter } from '~/parts/editing/save-footer'
import { PassportTypeahead } from '~/parts/passports/passport-typeahead'
import type { Screens } from '~/parts/screens/screen-registry'
import { UserTagsInput } from '~/parts/targets/user-tags-input'
import { byTarget, type Change, findChangedFields, repeatChange } from '~/platform/changes'
import { FederatedPassportMode } from '~/platform/enums/federated-search-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'

type Props = Screens['searchIntegrationsEditModal']
const { RequireUserPassport, UseAdminPassport } = FederatedPassportMode

/** What people find in an outside service, who finds it, and with whose account. */
export default function SearchIntegrationsEditModal(properties: Props) {
  const { group } = properties
  const title = group
    ? t('APPCONFIG.SEARCH_PAGE.EDIT', 'Edit connection')
    : t('APPCONFIG.SEARCH_PAGE.ADD', 'Add connection')
  return (
    <ReadFirst
      title={title}
      read={federatedSearchClient.getFederatedProviders}
      failure={t('APPCONFIG.SEARCH_PAGE.FAILED', 'The services didn’t load.')}
    >
      {({ items = [] }) => <ConnectionForm {...properties} title={title} providers={items} />}
    </ReadFirst>
  )
}

/** All that can be changed, with nothing missing. */
const fieldsOf = (group: Partial<FederatedConnectionGroup>, providers: readonly FederatedProvider[]) => ({
  name: group.name ?? '',
  provider: group.provider ?? (providers.length === 1 ? providers[0] : undefined),
  passport: group.passport && { id: group.passport.id, name: group.passport.name },
  passportPreference: group.passportPreference ?? RequireUserPassport,
  sourceGroup: group.sourceGroup ?? null,
  sources: group.sources ?? [],
  audiences: group.audiences ?? [],
})
type Fields = Omit<ReturnType<typeof fieldsOf>, 'passport'> & { passport?: { id: string; name?: string } }

function ConnectionForm({
  group,
  title,
  providers,
  onToast,
  onChange,
  onClose,
  onSubmit,
}: Props & { title: string; providers: readonly FederatedProvider[] }) {
  const [start] = useState<Fields>(() => fieldsOf(group ?? {}, providers))
  const [fields, setFields] = useState(start)
  const change = (changed: Partial<Fields>) => setFields((before) => ({ ...before, ...changed }))
  const changes = findChangedFields(start, fields)
  const isChanged = Object.keys(changes).length > 0
  const tell = useEffectEvent((hasChanges: boolean) => onChange?.(hasChanges))
  useEffect(() => void tell(isChanged), [isChanged])

  const { name, provider, passport, passportPreference, sourceGroup, sources, audiences } = fields
  /** Another account may not know what was chosen with this one. */
  const withoutPlace = { sourceGroup: null, sources: [] }
  const save = async (): Promise<string> => {
    const written = { ...changes, ...(changes.name !== undefined && { name: name.trim() }) }
    if (!group) return (await federatedSearchClient.createFederatedConnectionGroup({ ...fields, ...written })).id
    await federatedSearchClient.updateFederatedConnectionGroup(group.id, {
      ...written,
      ...(changes.audiences && {
        audiences: await joinAudiences(group.id, { before: start.audiences, after: audiences }),
      }),
    })
    return group.id
  }
  return (
    <>
      <ModalHeader>{title}</ModalHeader>
      <ModalBody className={widerStack}>
        <Input
          autoFocus={!group}
          label={t('COMMON.LABELS.NAME', 'Name')}
          labelRequired
          hint={t('APPCONFIG.SEARCH_PAGE.NAME_HINT', 'People see it among their connections.')}
          value={name}
          onChange={({ target }) => change({ name: target.value })}
        />
        <Select
          label={t('APPCONFIG.SEARCH_PAGE.SERVICE', 'Service')}
          labelRequired
          options={providers.map((one) => ({ value: one.id, label: one.name ?? one.id }))}
          value={provider?.id ?? null}
          onChange={(id) =>
            id !== provider?.id &&
            change({ ...withoutPlace, provider: providers.find((one) => one.id === id), passport: undefined })
          }
        />
        {provider && (
          <PassportTypeahead
            key={provider.id}
            label={t('APPCONFIG.SEARCH_PAGE.ACCOUNT', 'Account')}
            labelRequired
            hint={t('APPCONFIG.SEARCH_PAGE.ACCOUNT_HINT', 'It knows which sites there are.')}
            options={{
              allowEmptyValue: false,
              supportedTypes: provider.passportApplicationName ? [provider.passportApplicationName] : [],
              supportedTypesOnly: true,
            }}
            model={passport}
            onChange={({ value, refreshConfig }) => {
              if (!refreshConfig && value && value.id !== passport?.id)
                change({ ...withoutPlace, passport: { id: value.id, name: value.name } })
            }}
          />
        )}
        {provider?.passportApplicationName === 'microsoft-sharepoint' && passport && (
          <PlaceFields
            key={passport.id}
            {...{ provider, passportId: passport.id, sourceGroup, sources }}
            onChange={change}
          />
        )}
        <UserTagsInput
          label={t('APPCONFIG.SEARCH_PAGE.AUDIENCES', 'Who finds it')}
          hint={t('APPCONFIG.SEARCH_PAGE.AUDIENCES_HINT', 'Everybody, unless you name audiences.')}
          placeholder={t('APPCONFIG.SEARCH_PAGE.ADD_AUDIENCE', 'Add an audience')}
          options={{ searchType: 'audience' }}
          model={audiences.map((one) => ({ name: one.id, ...one, type: RAZEnums.ResourceType.Audience }))}
          onChange={(tags) => change({ audiences: tags.map(({ id, name: called }) => ({ id, name: called })) })}
        />
        <RadioGroup
          label={t('APPCONFIG.SEARCH_PAGE.SIGN_IN', 'How people sign in')}
          options={[
            {
              value: RequireUserPassport,
              label: t('APPCONFIG.SEARCH_PAGE.EACH', 'Each with their own account'),
              hint: t('APPCONFIG.SEARCH_PAGE.EACH_HINT', 'They find only what they may read there.'),
            },
            {
              value: UseAdminPassport,
              label: t('APPCONFIG.SEARCH_PAGE.ALL', 'All with the account above'),
              hint: t(
                'APPCONFIG.SEARCH_PAGE.ALL_HINT',
                'Everybody finds whatever that account may read, also what they couldn’t open themselves.',
              ),
            },
          ]}
          value={passportPreference === UseAdminPassport ? UseAdminPassport : RequireUserPassport}
          onChange={(chosen) => change({ passportPreference: chosen })}
        />
      </ModalBody>
      <SaveFooter
        isChanged={isChanged && name.trim() !== '' && provider !== undefined && passport !== undefined}
        save={save}
        onSaved={(id) => {
          onToast?.({ type: 'success', message: t('COMMON.LABELS.CHANGES_SAVED', 'Your changes are saved.') })
          onSubmit({ ...group, ...fields, id, name: name.trim(), passport: group?.passport })
        }}
        onCancel={onClose}
        saveLabel={group ? undefined : t('COMMON.ACTIONS.ADD', 'Add')}
        failure={t('APPCONFIG.SEARCH_PAGE.NOT_SAVED', 'The connection wasn’t saved. Please try again.')}
      />
    </>
  )
}

type Audiences = Fields['audiences']

/** The server replaces the whole list, also what others have changed in it meanwhile. */
async function joinAudiences(groupId: string, change: Change<Audiences>): Promise<Audiences> {
  const { audiences = [] } = await federatedSearchClient.getFederatedConnectionGroup(groupId)
  return [
    ...repeatChange(
      audiences,
      change,
      byTarget(({ id }) => id),
    ),
  ]
}

interface PlaceProps {
  provider: FederatedProvider
  passportId: string
  sourceGroup: FederatedSourceGroup | null
  sources: readonly FederatedSource[]
  onChange(changed: { sourceGroup?: FederatedSourceGroup | null; sources: FederatedSource[] }): void
}

/** One site and some of its lists, or everything. */
function PlaceFields({ provider, passportId, sourceGroup, sources, onChange }: PlaceProps) {
  const findSites = useMemo(
    () =>
      searchWhileLoading<FederatedSourceGroup>((page) =>
        federatedSearchClient.getFederatedSearchSourceGroups(provider, passportId, page),
      ),
    [provider, passportId],
  )
  return (
    <>
      <ComboBox<FederatedSourceGroup & SuggestionRow>
        label={t('CONNECTORS.SETUP.SITE', 'Site')}
        placeholder={t('APPCONFIG.SEARCH_PAGE.ALL_SITES', 'All sites')}
        allowEmptyValue
        value={sourceGroup && { ...sourceGroup, label: nameOfPlace(sourceGroup) }}
        retrieveItemsAsync={findSites}
        onChange={(site) => {
          if (site?.id === sourceGroup?.id) return
          onChange({ sourceGroup: site?.id ? toPlace({ ...site, id: site.id }) : null, sources: [] })
        }}
      />
      {sourceGroup && (
        <ListsField
          key={sourceGroup.id}
          {...{ provider, passportId, siteId: sourceGroup.id, sources }}
          onChange={(chosen) => onChange({ sources: chosen })}
        />
      )}
    </>
  )
}

type ListRow = FederatedSource & SuggestionRow

function ListsField({
  provider,
  passportId,
  siteId,
  sources,
  onChange,
}: Pick<PlaceProps, 'provider' | 'passportId' | 'sources'> & {
  siteId: string
  onChange(sources: FederatedSource[]): void
}) {
  const findLists = useMemo(
    () =>
      searchByPage<FederatedSource>((keyword, page) =>
        federatedSearchClient.getFederatedSearchSources(provider, [siteId], passportId, page, keyword),
      ),
    [provider, passportId, siteId],
  )
  return (
    <TagInput<ListRow>
      label={t('CONNECTORS.SETUP.LISTS', 'Lists')}
      placeholder={t('APPCONFIG.SEARCH_PAGE.ALL_LISTS', 'All lists, or add some')}
      suggestsAtOnce
      tags={sources.map((source) => ({ ...source, label: nameOfPlace(source) }))}
      onChange={(tags) =>
        onChange(tags.flatMap((tag) => (tag.id === undefined ? [] : toPlace({ ...tag, id: tag.id }))))
      }
      retrieveItemsAsync={findLists}
    />
  )
}

const nameOfPlace = ({ id, name, displayName }: FederatedSourceGroup): string => displayName ?? name ?? id

/** Without what a field needs to show it. */
const toPlace = ({ id, name, displayName = name }: FederatedSourceGroup): FederatedSourceGroup => ({
  id,
  name,
  displayName,
})
