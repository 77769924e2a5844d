import type { ServerVisitorConfig, VisitorConfig } from '~/data/visitors/visitor-settings'
import { visitorConfiguration } from '~/data/visitors/visitor-configuration'
import { visitorSettingsClient } from '~/data/visitors/visitor-settings-client'
import { createDraft, type Draft } from '~/parts/editing/draft'
import { isRetentionOn, type Retention, usualRetention } from '~/parts/retention/retention'
import { byField, type Change, findChangedFields, repeatChange } from '~/platform/changes'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { isVisitorsHostPrivacySupported } from '~/platform/session/platform-version'
import { t } from '~/platform/texts/texts'

export interface VisitorDataSettings {
  visitors: Retention
  invitations: Retention
  isHostPrivacyEnabled: boolean
}

export const createVisitorDataDraft = (configuration: VisitorConfig): Draft<VisitorDataSettings> =>
  createDraft(readVisitorDataSettings(configuration), saveVisitorDataSettings, {
    readAnswer: readVisitorDataSettings,
    failure: t('VISITORS.SETTINGS.NOT_SAVED', 'Failed to save visitor configurations'),
  })

const { Visitor, Invitation } = VisitorsEnums.VisitorRetentionPolicyType

type Policies = NonNullable<ServerVisitorConfig['retentionPolicies']>
/** Each by its type. Those that are off are missing. */
type PolicyOfType = Partial<Record<string, Policies[number]>>

function readVisitorDataSettings({ retentionPolicies, isHostPrivacyEnabled }: VisitorConfig): VisitorDataSettings {
  const read = (type: string): Retention => {
    const policy = retentionPolicies?.find((one) => one.type === type)
    return policy && isRetentionOn(policy)
      ? { action: policy.action, days: policy.days }
      : { ...usualRetention, action: 'None' }
  }
  return {
    visitors: read(Visitor),
    invitations: read(Invitation),
    isHostPrivacyEnabled: isVisitorsHostPrivacySupported() && isHostPrivacyEnabled === true,
  }
}

async function saveVisitorDataSettings(change: Change<VisitorDataSettings>): Promise<VisitorConfig> {
  const { visitors, invitations, isHostPrivacyEnabled } = findChangedFields(change.before, change.after)
  const saved = await visitorSettingsClient.patchConfiguration({
    ...((visitors || invitations) && { retentionPolicies: await joinPolicies(change) }),
    ...(isHostPrivacyEnabled !== undefined && { isHostPrivacyEnabled }),
  })
  void visitorConfiguration.refreshVisitorUserConfiguration()
  return saved
}

/** The server keeps them as one list, in which another owner may have changed the other one meanwhile. */
async function joinPolicies({ before, after }: Change<VisitorDataSettings>): Promise<Policies> {
  const { retentionPolicies } = await visitorSettingsClient.getConfiguration()
  const current: PolicyOfType = Object.fromEntries((retentionPolicies ?? []).map((policy) => [policy.type, policy]))
  const joined = repeatChange(current, { before: writePolicies(before), after: writePolicies(after) }, byField())
  return Object.values(joined).flatMap((policy) => policy ?? [])
}

const writePolicies = ({ visitors, invitations }: VisitorDataSettings): PolicyOfType => ({
  ...(isRetentionOn(visitors) && { [Visitor]: { type: Visitor, ...visitors } }),
  ...(isRetentionOn(invitations) && { [Invitation]: { type: Invitation, ...invitations } }),
})
