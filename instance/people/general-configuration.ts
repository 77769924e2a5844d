import type { GeneralConfiguration } from '~/data/users/user'
import { setting } from '../core/data'

declare module '../core/data' {
  interface Settings {
    /** What people may do for themselves. */
    generalConfiguration: GeneralConfiguration
  }
}

export const generalConfiguration = setting('generalConfiguration', {
  homeLocationConfig: { canChangeHomeLocation: true },
})
