/*
 * Edits one grant, new or existing, as a local draft and saves it through the functions of its
 * kind. The grant is read into a draft, the fields change that draft, and `toChange` turns it into
 * what the server takes. A new grant is sent whole, through a creator that first looks for one
 * that has already arrived. An existing one is read again on saving, and only the differences are
 * sent.
 */
import { useEffect, useState } from 'react'
import type { TargetTag } from '~/data/targets/target'
import { CheckboxGroup } from '~/kit/fields/checkbox'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { SaveFooter } from '~/parts/editing/save-footer'
import { NetworkPickerInput } from '~/parts/locations/network-picker-input'
import { UserTagsInput } from '~/parts/targets/user-tags-input'
import { byField, byItem, type Change, findChangedFields, repeatChange } from '~/platform/changes'
import type { DialogInstance } from '~/platform/dialogs'
import { isDeepEqual } from '~/platform/equality'
import { createOnce } from '~/platform/requests/lost-answers'
import { serviceUtils } from '~/platform/requests/service-utils'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'
import { type Grant, type GrantChange, type GrantKind, findFace, nameOneGranted } from './grant'

interface Props extends Pick<DialogInstance<Grant | null>, 'close' | 'dismiss' | 'guard'> {
  kind: GrantKind
  /** Nothing for a new one. */
  grant?: Grant
  /** Where a new one holds until somebody says otherwise: the current location unless given. */
  locationId?: string
}

/**
 * All of a dialog that gives somebody a right, or changes what they may do:
 *
 *     export default ({ resolve: { item }, ...dialog }: DialogProps<'reservationConciergeModal'>) => (
 *       <GrantForm {...dialog} kind={getConciergeGrants()} grant={item} />
 *     )
 */
export function GrantForm({ kind, grant, locationId, close, dismiss, guard }: Props) {
  // The state as it was on opening. It stays fixed while the form is mounted, because both the
  // check for changes and the patch measure against it.
  const [start] = useState(() => readGrant(kind, grant, locationId))
  const [draft, setDraft] = useState(start)
  // Kept in state so that each attempt to save from this form goes through the same creator; one
  // made on each render would know nothing of an earlier attempt.
  const [create] = useState(() => createGrantOnce(kind))
  const change = (changed: Partial<Draft>) => setDraft({ ...draft, ...changed })
  // Compares what would be sent, not the drafts themselves, so a different name or avatar for the
  // same id doesn't count as a change.
  const isChanged = !isDeepEqual(toChange(start), toChange(draft))
  // What `guard` returns serves as the effect's cleanup. The effect runs again when `isChanged`
  // flips, not on each edit.
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  const { texts, permissions, withoutPermissions } = kind
  // With one person and no permission, this holds only for a kind that has `withoutPermissions`.
  // With nobody chosen it never holds.
  const isComplete = draft.people.length > 0 && (draft.permissions.length > 0 || withoutPermissions !== undefined)
  const save = () =>
    grant ? changeGrant(kind, grant, { before: toChange(start), after: toChange(draft) }) : create(toChange(draft))
  return (
    <>
      <ModalHeader>{grant ? texts.edit : texts.add}</ModalHeader>
      <ModalBody className={widerStack}>
        <UserTagsInput
          label={t('GRANTS.WHO', 'Who')}
          labelRequired
          autoFocus={!grant}
          model={draft.people}
          onChange={(people) => change({ people })}
        />
        <NetworkPickerInput
          label={t('GRANTS.WHERE', 'Where')}
          hint={t('GRANTS.WHERE_HINT', 'It also holds for all below it.')}
          options={{ networkAdminOnly: true }}
          network={draft.location}
          onChange={({ network }) => network?.id && change({ location: { id: network.id, name: network.name } })}
        />
        <CheckboxGroup
          label={t('GRANTS.WHAT', 'What they may do')}
          labelRequired={withoutPermissions === undefined}
          hint={withoutPermissions}
          options={permissions}
          value={draft.permissions}
          onChange={(chosen) => change({ permissions: keepUnknown(chosen, draft.permissions, kind) })}
        />
      </ModalBody>
      <SaveFooter
        isChanged={isChanged && isComplete}
        save={save}
        onSaved={close}
        saveLabel={grant ? undefined : t('COMMON.ACTIONS.ADD', 'Add')}
        failure={t('GRANTS.NOT_SAVED', 'It wasn’t saved. Please try again.')}
        onCancel={() => void dismiss('cancel')}
      />
    </>
  )
}

interface Draft {
  people: (TargetTag & { avatar?: string | null })[]
  location: { id: string; name?: string }
  /**
   * May hold values that the kind has no option for; `keepUnknown` carries them through each
   * change of the checkboxes.
   */
  permissions: string[]
}

function readGrant(kind: GrantKind, grant: Grant | undefined, locationId: string | undefined): Draft {
  if (!grant) {
    // The location has an id but no name here, which is enough for saving, as `toChange` sends
    // only the id.
    const id = locationId ?? String(sessionService.getUserSession().currentNetworkId)
    return { people: [], location: { id }, permissions: [...(kind.usualPermissions ?? [])] }
  }
  return {
    people: grant.targets.map((target) => ({
      id: target.id,
      name: nameOneGranted(target),
      type: target.type,
      avatar: findFace(target),
      tagType: target.type === 'UserGroup' ? 'user-group' : 'user',
    })),
    location: { id: grant.locationId, name: grant.locationName },
    permissions: grant.permissions,
  }
}

/**
 * The way back from `readGrant`: "UserGroup" became the tag type "user-group" and becomes
 * "UserGroup" again. Any other tag type is sent as "User".
 */
const toChange = ({ people, location, permissions }: Draft): Required<GrantChange> => ({
  locationId: location.id,
  permissions,
  targets: people.map(({ id, tagType }) => ({ id, type: tagType === 'user-group' ? 'UserGroup' : 'User' })),
})

/** The server replaces whole lists. Whom and what others have added or taken away meanwhile stays so. */
async function changeGrant(kind: GrantKind, { id, locationId }: Grant, change: Change<Required<GrantChange>>) {
  // Nobody can ask for a single one.
  const filters = [{ key: 'locationid', value: locationId }]
  // Looks where the grant was when the dialog opened, not at the location chosen in the draft,
  // since the server still has it there.
  const { items } = await serviceUtils.getAllItemsPaged(kind.getGrants, { limit: 100, filters })
  const now = items.find((one) => one.id === id)
  // If the grant is no longer found there, the state from opening stands in, and the patch holds
  // just the edits made here.
  const current = now ? toChange(readGrant(kind, now, undefined)) : change.before
  const joins = byField<Required<GrantChange>>({
    permissions: byItem((permission) => permission),
    targets: byItem((target) => target.id),
  })
  // If A and B were there on opening, C was added here and D elsewhere meanwhile, the targets sent
  // hold all four. Fields that end up equal to the current ones are left out.
  return kind.patchGrant(id, findChangedFields(current, repeatChange(current, change, joins)))
}

/** What other clients have allowed stays. */
const keepUnknown = (chosen: string[], before: readonly string[], { permissions }: GrantKind): string[] => [
  ...chosen,
  ...before.filter((one) => !permissions.some(({ value }) => value === one)),
]

/** Two of the same would have to be taken back twice. */
const createGrantOnce = (kind: GrantKind) =>
  createOnce(kind.createGrant, async ({ locationId, targets = [] }, isNew) => {
    // Newest first, so a grant that was created although its answer got lost should be among these
    // 20.
    const { items } = await kind.getGrants({
      limit: 20,
      sortBy: '-createdAt',
      filters: [{ key: 'locationid', value: locationId }],
    })
    const ids = targets.map(({ id }) => id)
    // The location is compared again because a list for one location may also hold grants from
    // below it. Permissions play no part in the match.
    return items.find(
      (grant) =>
        isNew(grant) &&
        grant.locationId === locationId &&
        isDeepEqual(
          grant.targets.map(({ id }) => id),
          ids,
        ),
    )
  })
