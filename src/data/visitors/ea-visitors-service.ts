import { endVisits } from './end-visits'
import { checkEventAvailability } from './visit-availability'
import { visitChanges } from './visit-changes'
import { visitCheckpoints } from './visit-checkpoints'
import { visitMenu } from './visit-menu'
import type { VisitorConfig } from './visitor-settings'
import { visitorChoices } from './visitor-choices'
import { visitorConfiguration } from './visitor-configuration'
import { getIncompleteRequiredFields, toAddressString } from './visitor-form'
import { visitorStanding } from './visitor-standing'

/**
 * What all screens with visits and visitors share: those of employees, the reception and the guests' own pages, which
 * nobody is signed in to. Every change goes through it, so that all screens hear of it.
 */
export const eaVisitorsService = {
  /** Nothing before the first `refreshVisitorUserConfiguration`. */
  get visitorConfig(): VisitorConfig | undefined {
    return visitorConfiguration.get()
  },
  refreshVisitorUserConfiguration: visitorConfiguration.refreshVisitorUserConfiguration,
  isFeatureHostPrivacyEnabled: visitorConfiguration.isFeatureHostPrivacyEnabled,
  ...visitChanges,
  ...endVisits,
  ...visitCheckpoints,
  ...visitorStanding,
  ...visitMenu,
  ...visitorChoices,
  checkEventAvailability,
  getIncompleteRequiredFields,
  getIncompleteFields: getIncompleteRequiredFields,
  toAddressString,
}
