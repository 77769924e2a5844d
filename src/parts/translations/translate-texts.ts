import {
  contentIntelligenceApiService,
  type Translation,
  type TranslationRequest,
} from '~/data/ai/content-intelligence-api-service'
import type { Task } from '~/platform/requests/task'

export interface TextsToTranslate {
  /** Whose texts they are: the service and the kind of record, and which of them. */
  serviceName: string
  entityName: string
  /** What is new has none. */
  entityReference?: string
  /** In English. The answer names each by its `reference`. */
  texts: readonly TextToTranslate[]
  languages: readonly string[]
}

export interface TextToTranslate {
  reference: string
  text: string
  /** Plain text unless given. */
  type?: TranslationRequest['items'][number]['type']
}

/** Lets the organisation’s AI put texts into other languages. */
export const translateTexts = ({ texts, languages, ...source }: TextsToTranslate): Task<Translation[]> =>
  contentIntelligenceApiService.getTranslations({
    ...source,
    profanityFilter: 'Remove',
    items: texts.map(({ reference, text, type = 'PlainText' }) => ({
      type,
      reference,
      sourceLanguage: 'en',
      targetLanguages: [...languages],
      text,
    })),
  })

/** Whether there is an AI that may. Never rejects: without an answer there is none. */
export const canTranslateTexts = (): Promise<boolean> =>
  contentIntelligenceApiService.getConfigurations().then(
    ({ isAIEnabled = false, enableTranslations = false }) => isAIEnabled && enableTranslations,
    () => false,
  )
