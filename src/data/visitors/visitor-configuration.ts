import { observable, runInAction } from 'mobx'
import { askAgain } from '~/platform/session/ask-again'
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
    const read = () => visitorSettingsClient.getUserConfiguration()
    try {
      take(await read())
    } catch (failure) {
      // Whoever reads it takes what is missing as off, but not for longer than the line is bad.
      take(latest.get())
      askAgain(failure, read).then(take, () => {})
    }
    return latest.get()
  },

  /** Whether hosts see only their own visitors. */
  isFeatureHostPrivacyEnabled: (): boolean =>
    isVisitorsHostPrivacySupported() && latest.get()?.isHostPrivacyEnabled === true,
}

function take(configuration: VisitorConfig | undefined): void {
  runInAction(() => latest.set(configuration))
  eaVisitorsTypesHelper.updateVisitorTypeEnum(unlessEmpty(configuration?.visitorTypes))
  eaVisitorsTypesHelper.updateVisitorPurposeEnum(unlessEmpty(configuration?.visitorPurposes))
}

const unlessEmpty = (choices: VisitorChoice[] = []) => (choices.length > 0 ? choices : null)
