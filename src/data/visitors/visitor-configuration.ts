import { observable, runInAction } from 'mobx'
import { isVisitorsHostPrivacySupported } from '~/platform/session/platform-version'
import { eaVisitorsTypesHelper } from './ea-visitors-types-helper'
import type { VisitorChoice, VisitorConfig } from './visitor-settings'
import { visitorSettingsClient } from './visitor-settings-client'

const latest = observable.box<VisitorConfig | undefined>(undefined, { deep: false })

/** What the organisation has settled about visitors, for the signed-in person. */
export const visitorConfiguration = {
  /** Nothing before the first answer. */
  get: (): VisitorConfig | undefined => latest.get(),

  /** Never rejects: without an answer what was known before holds. Types and purposes are up to date afterwards. */
  async refreshVisitorUserConfiguration(): Promise<VisitorConfig | undefined> {
    try {
      const configuration = await visitorSettingsClient.getUserConfiguration()
      runInAction(() => latest.set(configuration))
    } catch {
      // Whoever reads it takes what is missing as off.
    }
    const configuration = latest.get()
    eaVisitorsTypesHelper.updateVisitorTypeEnum(unlessEmpty(configuration?.visitorTypes))
    eaVisitorsTypesHelper.updateVisitorPurposeEnum(unlessEmpty(configuration?.visitorPurposes))
    return configuration
  },

  /** Whether hosts see only their own visitors. */
  isFeatureHostPrivacyEnabled: (): boolean =>
    isVisitorsHostPrivacySupported() && latest.get()?.isHostPrivacyEnabled === true,
}

const unlessEmpty = (choices: VisitorChoice[] = []) => (choices.length > 0 ? choices : null)
