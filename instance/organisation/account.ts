import type { AccountProperty } from '~/data/theme/theme'
import type { ServerAccountTheme } from '~/data/theme/theme-mapper'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { apiPath, serviceSegments } from '~/platform/requests/service-segments'
import { idOf } from '../core/ids'

/** A part of the organisation with people, rights and contents of its own. */
export interface Account {
  id: string
  name: string
  number: string
  /** File in `instance/pictures/` that stands above the console's menu. */
  picture?: string
  navigationBarColor?: string
  portal?: ServerAccountTheme['portal']
  features?: Record<string, unknown>
  properties?: AccountProperty[]
}

/** The organisation itself. Permission strings begin with its id, and records that name no account belong to it. */
export const account: Account = {
  id: idOf('Pellandry'),
  name: 'Pellandry',
  number: '40712',
  picture: 'logo.svg',
  navigationBarColor: '#dcebea',
  portal: {
    accentColor: '#2f7f86',
    secondaryAccentColor: '#c75b41',
    companyLogo: { contentId: idOf('content Pellandry logo') },
    sections: { videos: { isEnabled: false } },
  },
  features: {
    [FeatureEnums.Feature.AdminMode]: true,
    [PlatformEnums.Features.AiEmployeeAppNarrator.name]: true,
    // Where its own translations lie.
    'feature.employeeapp.language.de': `${apiPath}${serviceSegments.account}/texts/de`,
  },
}

/** Was opened yesterday, so there is next to nothing in it. */
export const newAccount: Account = {
  id: idOf('Kilnside'),
  name: 'Kilnside',
  number: '40981',
  portal: {
    accentColor: '#8a5a1e',
    banner: { type: 'Feed', channelId: idOf('channel Shop window') },
  },
}
