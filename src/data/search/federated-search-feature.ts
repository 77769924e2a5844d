import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'

/** Whether people can search outside services too. */
export const hasFederatedSearch = (): boolean =>
  featureService.isFeatureSupported(PlatformEnums.Features.FederatedSearch)
