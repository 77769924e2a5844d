import type { AIConfiguration } from '~/data/ai/content-intelligence-api-service'
import { setting } from '../core/data'

declare module '../core/data' {
  interface Settings {
    aiConfiguration: AIConfiguration
  }
}

export const aiConfiguration = setting('aiConfiguration', { isAIEnabled: true, enableTranslations: true })
