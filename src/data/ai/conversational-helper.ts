import { modalService } from '~/platform/dialogs'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { hasAiFeature } from './ai-features'

/** Something that people ask the assistant for with a tap: what stands on the button, and what is sent at once. */
export interface AssistantWish {
  label: string
  message: string
}

/** The assistant that people can talk to. */
export const conversationalHelper = {
  checkFeatureSupported: (): Promise<boolean> => hasAiFeature(PlatformEnums.Features.ConversationalAssistants),

  openConversationalModal: (model?: AssistantWish): Promise<void> =>
    modalService.openCustom({
      component: 'cimConversationalModal',
      backdrop: false,
      windowClass: 'cim-conversational-modal',
      resolve: { model },
    }),
}
