import { PlatformEnums } from '~/platform/enums/platform-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { featureService } from '~/platform/features/feature-service'
import type { StateReference } from '~/platform/router/states'

/** Whether an organisation looks after its displays in the console, and not in an older page of its server. */
export const hasModernDevices = (): boolean =>
  featureService.isFeatureOn(PlatformEnums.Features.DevicesModernization) &&
  !featureService.isFeatureOn(PlatformEnums.Features.DevicesLegacy)

/** Where people find their displays. */
export const findDisplaysPage = (): StateReference =>
  hasModernDevices()
    ? { state: 'devices' }
    : { state: 'ext', params: { id: RAZEnums.Extension.Devices, name: 'devices' } }
