import { modalService } from '~/platform/dialogs'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { hasAiFeature } from './ai-features'

declare module '~/platform/dialogs' {
  interface Dialogs {
    cimConversationalModal: { resolve: { model: object }; result: unknown }
  }
}

/** The assistant that people can talk to. */
export const conversationalHelper = {
  checkFeatureSupported: (): Promise<boolean> => hasAiFeature(PlatformEnums.Features.ConversationalAssistants),

  openConversationalModal: (model: object): Promise<unknown> =>
    modalService.openCustom({
      component: 'cimConversationalModal',
      backdrop: false,
      windowClass: 'cim-conversational-modal',
      resolve: { model },
    }),
}
