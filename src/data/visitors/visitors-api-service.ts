import { visitClient } from './visit-client'
import { visitorClient } from './visitor-client'
import { visitorSettingsClient } from './visitor-settings-client'

/** All that the visitor service offers. Who needs one subject only imports its client. */
export const visitorsApiService = { ...visitorSettingsClient, ...visitorClient, ...visitClient }
