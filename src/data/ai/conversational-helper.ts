import { modalService } from '~/platform/dialogs'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { contentIntelligenceApiService } from './content-intelligence-api-service'

declare module '~/platform/dialogs' {
  interface Dialogs {
    cimConversationalModal: { resolve: { model: object }; result: unknown }
  }
}

/** The assistant that people can talk to. */
export const conversationalHelper = {
  /** Whether to offer it. Never rejects: without an answer from the server there is no assistant. */
  async checkFeatureSupported(): Promise<boolean> {
    if (!featureService.isFeatureSupported(PlatformEnums.Features.ConversationalAssistants)) return false
    try {
      return (await contentIntelligenceApiService.getConfigurations()).isAIEnabled === true
    } catch {
      return false
    }
  },

  openConversationalModal: (model: object): Promise<unknown> =>
    modalService.openCustom({
      component: 'cimConversationalModal',
      backdrop: false,
      windowClass: 'cim-conversational-modal',
      resolve: { model },
    }),
}
