import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { Audience } from '~/data/audiences/audience'
import { audienceClient } from '~/data/audiences/audience-client'
import { Input } from '~/kit/fields/input'
import { TextArea } from '~/kit/fields/text-area'
import { PageSection } from '~/kit/layout/page-parts'
import { useLoaded } from '~/kit/layout/use-loaded'
import { widerStack } from '~/kit/styles/arranging.css'
import { form } from '~/parts/editing/editing.css'
import { EditorCount, EditorPage, EditorSaveBar } from '~/parts/editing/editor-page'
import { MissingRecord } from '~/parts/editing/editor-states'
import { NetworkPickerInput } from '~/parts/locations/network-picker-input'
import { UserCustomRules } from '~/parts/targets/user-custom-rules'
import { change } from '~/platform/records'
import { routerService } from '~/platform/router/router'
import { itemCount } from '~/platform/texts/item-count'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { createAudienceDraft } from './audience-draft'
import { AudienceFormSkeleton } from './audience-form-skeleton'

/** One audience, by its id, or a "new" one. */
export const AudienceEditor = ({ path }: { path: string }) =>
  path === 'new' ? <EditAudience /> : <StoredAudience id={path} />

function StoredAudience({ id }: { id: string }) {
  const { result, hasFailed, failure, reload } = useLoaded(() => audienceClient.getAudience(id))
  if (result) return <EditAudience audience={result} />
  return (
    <EditorPage title={t('AUDIENCES.LABELS.AUDIENCE', 'Audience')} list="audiences">
      {hasFailed ? (
        <MissingRecord
          failure={failure}
          goneTitle={t('AUDIENCES.GONE', 'This audience isn’t there anymore')}
          list="audiences"
          onTryAgain={reload}
        />
      ) : (
        <AudienceFormSkeleton />
      )}
    </EditorPage>
  )
}

/** Its fields, and whom they reach as they stand. */
const EditAudience = observer(function EditAudience({ audience }: { audience?: Audience }) {
  const [{ draft, getId }] = useState(() => createAudienceDraft(audience))
  const { model } = draft
  const { name, description, networkId, rules } = model
  const [count, setCount] = useState<number>()
  const isAnybodyMeant = Boolean(networkId) || rules.length > 0
  const save = async () => {
    await draft.save()
    const id = getId()
    // From now on the address is that of the new one. What somebody has typed meanwhile would be lost there.
    if (!audience && id && draft.changes === 0) void routerService.changeParameters({ path: id }, 'replace')
  }
  return (
    <EditorPage
      title={getId() ? readableName(draft.saved.name) : t('AUDIENCES.ACTIONS.NEW', 'New audience')}
      list="audiences"
    >
      {/* In sight from every field. */}
      {isAnybodyMeant && count !== undefined && <EditorCount>{itemCount(count, 'user')}</EditorCount>}
      <div className={form}>
        <PageSection>
          <div className={widerStack}>
            <Input
              label={t('COMMON.LABELS.NAME', 'Name')}
              labelRequired
              autoFocus={!audience}
              charCount={100}
              value={name}
              onChange={({ target }) => change(model, { name: target.value })}
            />
            <TextArea
              label={t('COMMON.LABELS.DESCRIPTION', 'Description')}
              value={description}
              onChange={({ target }) => change(model, { description: target.value })}
            />
            <NetworkPickerInput
              label={t('COMMON.LABELS.LOCATION', 'Location')}
              hint={t('AUDIENCES.LABELS.LOCATION_HINT', 'It stands for all below it, too.')}
              placeholder={t('AUDIENCES.LABELS.EVERYWHERE', 'Everywhere')}
              allowEmptyValue
              network={networkId ? { id: networkId } : null}
              onChange={({ network }) => change(model, { networkId: network?.id ?? null })}
            />
          </div>
        </PageSection>
        <PageSection title={t('AUDIENCES.LABELS.PEOPLE', 'Who belongs to it')}>
          <UserCustomRules
            model={rules}
            options={{
              networkId,
              onCount: setCount,
              // Audiences can't be made of others.
              suggestions: { searchType: 'user,usergroup' },
              rulePlaceholder: networkId
                ? t('AUDIENCES.LABELS.EVERYBODY_THERE', 'Everybody at this location. Add a rule to choose among them.')
                : t('AUDIENCES.LABELS.NOBODY', 'Nobody yet. Add a rule, or choose a location.'),
            }}
            onChange={(changed) => change(model, { rules: changed })}
          />
        </PageSection>
      </div>
      <EditorSaveBar
        changes={draft.changes}
        isSaving={draft.isSaving}
        isDisabled={!name.trim() || !isAnybodyMeant}
        onCancel={draft.undo}
        onSave={() => void save()}
      />
    </EditorPage>
  )
})
