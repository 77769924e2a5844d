import { modalService } from '~/platform/dialogs'
import { RAZEnums, type ChannelType } from '~/platform/enums/raz-enums'
import { routerService } from '~/platform/router/router'

/** What people start from many places. Where its dialog or screen isn't there yet, don't offer it. */
export const quickActionsService = {
  /** Without a `networkId` the channel belongs to the current location. */
  createChannel: (type: ChannelType = RAZEnums.ChannelType.Playlist, options: { networkId?: string | number } = {}) =>
    modalService.ask({ component: 'razCreateModal', size: 'md', resolve: { model: { channel: { type }, options } } }),

  registerDevice: () => routerService.navigate('devices', { openRegisterModal: true }),
}
