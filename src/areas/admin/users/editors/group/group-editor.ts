import { observable } from 'mobx'
import { userActions } from '~/data/users/user-actions'
import { userAdminService } from '~/data/users/user-admin-service'
import { userAttributesService } from '~/data/users/user-attributes-service'
import type { UserGroup } from '~/data/users/user-group'
import { canEditUser } from '~/data/users/user-roles'
import { userService } from '~/data/users/user-service'
import { createDraft } from '~/parts/editing/draft'
import type { Change } from '~/platform/changes'
import { isDeepEqual } from '~/platform/equality'
import { change } from '~/platform/records'
import { readSaveFailure } from '~/platform/requests/failure-texts'
import { tellFailure, tellOutcome } from '~/platform/requests/tell-outcome'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { areRolesPlaced } from '../rights/role-list'
import { type EditedGroup, joinGroup, joinRules, type ReadGroup } from './group-record'

export type GroupEditor = ReturnType<typeof createGroupEditor>

/** A group while it is made or edited. `onCreated` hears of a new one as soon as the server has it. */
export function createGroupEditor({ group, hasRules }: ReadGroup, onCreated: (group: UserGroup) => void) {
  let saved: UserGroup | undefined
  const draft = createDraft<EditedGroup>(group, async (edited) => (saved = await update(edited)))
  const state = observable({ isBusy: false })
  let areRulesThere = hasRules

  async function update({ before, after }: Change<EditedGroup>): Promise<UserGroup> {
    if (!isDeepEqual(before.rules, after.rules)) await saveRules({ before, after })
    const current = await userService.getUserGroup(after.id)
    if (!current) throw new Error('The group is gone.')
    return userAdminService.updateUserGroup({ id: after.id, ...joinGroup(current, { before, after }) })
  }

  async function saveRules({ before, after }: Change<EditedGroup>): Promise<void> {
    const { getUserGroupRules, updateUserGroupRules, createUserGroupRules } = userAttributesService
    try {
      if (!areRulesThere) {
        await createUserGroupRules(after.id, joinRules([], { before: [], after: after.rules }))
        areRulesThere = true
        return
      }
      const { rules = [] } = await getUserGroupRules(after.id)
      await updateUserGroupRules(after.id, joinRules(rules, { before: before.rules, after: after.rules }))
    } catch (failure) {
      throw readSaveFailure(failure) ?? t('USERS.RULES.NOT_SAVED', 'Error saving the mapping rules.')
    }
  }

  async function create(): Promise<UserGroup | undefined> {
    const { model } = draft
    let made: UserGroup
    try {
      made = await userAdminService.createUserGroup(joinGroup(model, { before: model, after: model }))
    } catch (failure) {
      tellFailure(failure, t('USERS.GROUPS.NOT_CREATED', 'Failed to create the user group. Please try again.'))
      return undefined
    }
    notificationHelper.showSuccess(
      t('USERS.GROUPS.CREATED', 'User Group {{name}} was created successfully.', { name: escapeHtml(made.name) }),
    )
    // From here on the group is there, and another try adds what is missing.
    onCreated(made)
    draft.renew({ ...made, rules: [] })
    if (draft.model.rules.length === 0) return made
    try {
      await saveRules({ before: draft.saved, after: draft.model })
      return made
    } catch {
      notificationHelper.showError(t('USERS.RULES.NOT_CREATED', 'Failed to save the SAML mappings'))
      return undefined
    }
  }

  const during = async <Result>(work: () => Promise<Result>): Promise<Result> => {
    change(state, { isBusy: true })
    const result = await work()
    change(state, { isBusy: false })
    return result
  }

  return {
    draft,
    isNew: !group.id,
    readOnly: !canEditUser(group) || group.userGroupType?.toLowerCase() === 'system',
    areRulesKnown: hasRules !== undefined,

    get isBusy() {
      return state.isBusy
    },
    get canSave() {
      const { name, roles } = draft.model
      return draft.changes > 0 && name.trim() !== '' && areRolesPlaced(roles)
    },

    /** Answers the group, or nothing when the editor has to stay. */
    save: () =>
      during(async () => {
        if (!draft.model.id) return create()
        saved = undefined
        await draft.save()
        return saved
      }),

    /** At once, and without what else was edited. */
    removeLibrary: () =>
      during(async () => {
        const { saved: before } = draft
        if (!(await tellOutcome(update({ before, after: { ...before, isLibraryEnabled: false } })))) return
        draft.renew({ ...before, isLibraryEnabled: false, libraryConfiguration: null })
        change(draft.model, { isLibraryEnabled: false, libraryConfiguration: null })
      }),

    remove: () =>
      userActions.deleteUserGroup(group).then(
        () => true,
        () => false,
      ),
  }
}
