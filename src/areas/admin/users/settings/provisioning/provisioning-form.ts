import { observable, runInAction } from 'mobx'
import type { JitConfiguration } from '~/data/accounts/account'
import { accountService } from '~/data/accounts/account-service'
import { scimService } from '~/data/accounts/scim-service'
import type { TargetTag } from '~/data/targets/target'
import { byField, findChangedFields, repeatChange } from '~/platform/changes'
import { modalService } from '~/platform/dialogs'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { isSsoOn } from '../single-sign-on/sso-settings'
import {
  getUserProvisioningMethod,
  isJitComplete,
  type JitFields,
  type Provisioning,
  type ProvisioningMethod,
  readJitFields,
  readProvisioning,
} from './provisioning-record'

export type ProvisioningForm = ReturnType<typeof createProvisioningForm>

interface Model extends JitFields {
  method: ProvisioningMethod
  group: TargetTag | undefined
}

/**
 * Chooses one way for people to come in. That may take several requests: after each, what the server answers counts, also
 * when the next one fails.
 */
export function createProvisioningForm(start: Provisioning) {
  const form = observable({ stored: start, model: readModel(start), isSaving: false }, {}, { deep: false })
  /** What people have changed here stays, unless it is what others have changed, too. */
  const take = (changed: Partial<Provisioning>) =>
    runInAction(() => {
      const change = { before: readModel(form.stored), after: form.model }
      form.stored = { ...form.stored, ...changed }
      form.model = repeatChange(readModel(form.stored), change, byField())
    })
  const reset = () => runInAction(() => void (form.model = readModel(form.stored)))

  /** The record of single sign-on is written whole. */
  async function writeJit(jitConfiguration: JitConfiguration, group = form.stored.group): Promise<void> {
    const { serviceProviderMetadata: _, ...current } = form.stored.sso
    take({ sso: await accountService.updateSsoConfiguration({ ...current, jitConfiguration }), group })
  }
  const startJit = ({ attributeName, attributeValue, firstName, lastName, group }: Model) =>
    writeJit({ attributeName, attributeValue, firstName, lastName, isEnabled: true, userGroupId: group?.id }, group)
  const stopJit = () => writeJit({ ...form.stored.sso.jitConfiguration, isEnabled: false })
  const enableScim = async (isEnabled: boolean) => take({ scim: await scimService.setScimConfiguration({ isEnabled }) })

  async function moveTo(method: ProvisioningMethod): Promise<string> {
    const methodBefore = getUserProvisioningMethod(form.stored)
    // Others may have changed some of it since this page was opened, such as the certificate.
    take(await readProvisioning())
    // Whoever has only corrected a field doesn't take back what a colleague has chosen.
    if (method === methodBefore && method !== getUserProvisioningMethod(form.stored)) {
      throw t(
        'USERS.PROVISIONING.OTHER_WAY',
        'Meanwhile somebody else has changed how people come in. Nothing was saved.',
      )
    }
    const { sso, scim } = form.stored
    const hasJit = sso.jitConfiguration?.isEnabled === true
    const hasScim = scim?.isEnabled === true
    if (method === 'jit') {
      if (!isSsoOn(sso)) throw t('USERS.PROVISIONING.NO_SSO', 'Unable to turn on JIT because SSO is not enabled.')
      const { model } = form
      if (hasScim) await enableScim(false)
      await startJit(model)
      return hasJit && !hasScim
        ? t('USERS.PROVISIONING.JIT_UPDATED', 'JIT configuration has been updated.')
        : t('USERS.PROVISIONING.IS_JIT', 'User provisioning has been set to JIT.')
    }
    if (method === 'scim') {
      if (hasJit) await stopJit()
      await enableScim(true)
      return t('USERS.PROVISIONING.IS_SCIM', 'User provisioning has been set to SCIM.')
    }
    const ends = await Promise.allSettled([hasJit && stopJit(), hasScim && enableScim(false)])
    const failed = ends.find((end) => end.status === 'rejected')
    if (failed) throw failed.reason
    return t('USERS.PROVISIONING.IS_MANUAL', 'User provisioning has been set to manual.')
  }

  return {
    get model() {
      return form.model
    },
    get stored() {
      return form.stored
    },
    get isSaving() {
      return form.isSaving
    },
    /** The fields of single sign-on count only while it is the chosen way. */
    get changes() {
      const { model, stored } = form
      const before = readModel(stored)
      if (model.method !== 'jit') return Number(model.method !== getUserProvisioningMethod(stored))
      const changed = Object.keys(findChangedFields(before, model)).length
      return changed || Number(!isJitComplete(stored.sso.jitConfiguration))
    },
    get canSave() {
      const { method, group, firstName, lastName, attributeName, attributeValue } = form.model
      if (method !== 'jit') return true
      return Boolean(group && firstName.trim() && lastName.trim()) && Boolean(attributeName) === Boolean(attributeValue)
    },
    change: (changed: Partial<Model>) => runInAction(() => void (form.model = { ...form.model, ...changed })),
    reset,

    async save() {
      if (form.isSaving) return
      runInAction(() => void (form.isSaving = true))
      const { method } = form.model
      const isUpdate = method === getUserProvisioningMethod(form.stored)
      try {
        const done = await moveTo(method)
        reset()
        notificationHelper.showSuccess(done)
      } catch (failure) {
        tellFailure(failure, explainFailure(method, isUpdate))
      }
      runInAction(() => void (form.isSaving = false))
    },

    async openGenerateNewTokenModal() {
      const isSure = await modalService.confirm({
        title: t('USERS.PROVISIONING.NEW_TOKEN_TITLE', 'Are you sure you want to generate a new token?'),
        content: t(
          'USERS.PROVISIONING.NEW_TOKEN_TEXT',
          'This will invalidate the old token and you will have to change the token used by the identity provider.',
        ),
      })
      if (!isSure) return
      try {
        const { token } = await scimService.generateNewBearerToken()
        if (form.stored.scim) take({ scim: { ...form.stored.scim, token } })
      } catch (failure) {
        tellFailure(failure, t('USERS.PROVISIONING.NO_NEW_TOKEN', 'There is no new token. The old one still works.'))
        // If only the answer got lost, there is a new one all the same.
        await scimService.getConfiguration().then(
          (scim) => take({ scim }),
          () => {},
        )
      }
    },
  }
}

const readModel = (stored: Provisioning): Model => {
  const method = getUserProvisioningMethod(stored)
  return {
    // Whoever saves that ends both.
    method: method === 'both' ? 'manual' : method,
    group: stored.group,
    ...readJitFields(stored.sso.jitConfiguration),
  }
}

function explainFailure(method: ProvisioningMethod, isUpdate: boolean): string {
  if (method === 'jit' && isUpdate) {
    return t('USERS.PROVISIONING.JIT_NOT_UPDATED', 'Failed to update JIT configuration.')
  }
  if (method === 'jit') return t('USERS.PROVISIONING.NOT_JIT', 'Failed to set user provisioning to JIT.')
  if (method === 'scim') return t('USERS.PROVISIONING.NOT_SCIM', 'Failed to set user provisioning to SCIM.')
  return t('USERS.PROVISIONING.NOT_MANUAL', 'Failed to set user provisioning to manual.')
}
