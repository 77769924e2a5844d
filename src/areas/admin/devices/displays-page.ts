import { hasModernDevices } from '~/data/extensions/built-in-extensions'
import { extensionService } from '~/data/extensions/extension-service'
import { RAZEnums } from '~/platform/enums/raz-enums'
import type { StateReference } from '~/platform/router/states'

/** Where people find their displays: some organisations still look after them in an older page of their server. */
export function findDisplaysPage(): StateReference {
  const older = hasModernDevices() ? null : extensionService.getExtension(RAZEnums.Extension.Devices)
  return (older && extensionService.getStateReference(older)) ?? { state: 'devices' }
}
