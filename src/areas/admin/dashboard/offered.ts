import { clmLibraryService } from '~/data/library/clm-library-service'
import { quickActionsService } from '~/data/quick-actions-service'
import { isDialogRegistered } from '~/platform/dialogs'

export type Action = () => unknown

/** What people can start from the dashboard: nothing where its dialog or screen isn't there. */
export const offered = {
  createCard: (): Action => () => clmLibraryService.createCard(),
  createChannel: (): Action | undefined =>
    isDialogRegistered('razCreateModal') ? () => quickActionsService.createChannel() : undefined,
  registerDevice: (): Action => quickActionsService.registerDevice,
}
