import { DTOType } from '~/platform/enums/dto-type'
import { SystemEnums } from '~/platform/enums/system-enums'
import { getRelativeAddress } from '~/platform/router/page-address'
import { createContainerChannel } from './container-channel'
import { getTypeInAddress, integrationDetails } from './integration-details'

const { PostMessageAction, IntegrationPostMessageEvent } = SystemEnums

const channel = createContainerChannel({
  types: [DTOType.BuiltInIntegrationType.MicrosoftTeamsEmployeeApp],
  action: PostMessageAction.Integration,
  containerAction: PostMessageAction.IntegrationContainer,
  storageKey: 'integrationDetails',
})

const getStorageIntegrationType = (storage: Storage): string | false =>
  integrationDetails.read(storage)?.sessionData?.type ?? false

/** For chat programs that show the employee app in a tab. */
export const integrationHelper = {
  ...channel,

  getStorageIntegrationType,
  /** The type that the page was opened for, or else the one that is stored. */
  getIntegrationType: (storage: Storage): string | false => getTypeInAddress() ?? getStorageIntegrationType(storage),

  /** Tells the program where people are, so that its own "Back" can follow. */
  notifyHistoryToContainer: (): void =>
    channel.notifyContainer(IntegrationPostMessageEvent.OnHistoryChanged, {
      path: getRelativeAddress(),
      canGoBack: window.navigation?.canGoBack ?? window.history.length > 1,
    }),
}
