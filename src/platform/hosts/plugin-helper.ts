import { DTOType } from '~/platform/enums/dto-type'
import { SystemEnums } from '~/platform/enums/system-enums'
import { createContainerChannel } from './container-channel'
import { getTypeInAddress } from './integration-details'

const { PostMessageAction } = SystemEnums
const { OutlookPlugin, GcalPlugin } = DTOType.BuiltInIntegrationType
const types: readonly string[] = [OutlookPlugin, GcalPlugin]

/** For calendars that show the reservation panel beside a meeting. */
export const pluginHelper = {
  ...createContainerChannel({
    types,
    action: PostMessageAction.Plugin,
    containerAction: PostMessageAction.PluginContainer,
    storageKey: 'pluginDetails',
  }),

  /** Whether the page was opened for a calendar, also before its details have arrived. */
  isSupported: (): boolean => types.includes(getTypeInAddress() ?? ''),
}
