import { address, withQuery } from '~/platform/requests/address'
import { criteriaHelper } from '~/platform/requests/criteria'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import { agreementMapper, type Agreement, type Agreements, type ServerAgreement } from './agreement'
import { conversationClient } from './conversation-client'
import { imageClient } from './image-client'
import { insightClient } from './insight-client'

/** What the organisation lets its people do with AI. What is missing is off. */
export interface AIConfiguration {
  isAIEnabled?: boolean
  enableTranslations?: boolean
}

/** Texts of one stored record, to be put into other languages. */
export interface TranslationRequest {
  /** Whose texts they are: "topicfeed", "Category" and its id. */
  serviceName: string
  entityName: string
  entityReference?: string
  profanityFilter: 'Remove'
  items: {
    /** Of "Html", elements that are marked with `translate="no"` come back as they are. */
    type: 'PlainText' | 'Html'
    /** The caller's own name for the text; the answer has it too. */
    reference: string
    sourceLanguage: string
    targetLanguages: string[]
    text: string
  }[]
}

export interface Translation {
  reference: string
  targetLanguage: string
  text: string
}

const service = configurationService.getContentIntelligenceServiceUrl

/** The AI of the organisation's instance: its settings and terms, help with texts, pictures, talk, and translations. */
export const contentIntelligenceApiService = {
  ...insightClient,
  ...imageClient,
  ...conversationClient,

  getConfigurations: (): Task<AIConfiguration> => sendHttpRequest({ url: address`${service()}/configurations` }),
  patchConfigurations: (changes: AIConfiguration): Task<AIConfiguration> =>
    sendHttpRequest({ url: address`${service()}/configurations`, method: 'PATCH', data: changes, multiplex: true }),

  getMyAgreements: (includeSignature?: boolean, includeHistory?: boolean): Task<Agreements> => {
    const wanted = Object.entries({ includeSignature, includeHistory }).filter(([, value]) => value !== undefined)
    const query = criteriaHelper.createQueryParamsURL(Object.fromEntries(wanted))
    return sendHttpRequest<Agreements<ServerAgreement>>({
      url: withQuery(address`${service()}/agreements/me`, query),
    }).map(agreementMapper.mapAgreements)
  },
  getAgreement: (name: string, version: string): Task<Agreement> =>
    sendHttpRequest<ServerAgreement>({ url: address`${service()}/agreements/${name}/${version}` }).map(
      agreementMapper.mapAgreement,
    ),
  getMyAgreement: (name: string): Task<Agreement> =>
    sendHttpRequest<ServerAgreement>({ url: address`${service()}/agreements/me/${name}` }).map(
      agreementMapper.mapAgreement,
    ),
  acceptAgreement: (
    name: string,
    signatureUrl: string,
    signatureChecksum: string,
    agreementChecksum: string,
  ): Task<unknown> =>
    sendHttpRequest({
      url: address`${service()}/agreements/${name}`,
      method: 'POST',
      data: { signatureUrl, signatureChecksum, agreementChecksum },
      multiplex: true,
    }),

  /** One for each text and language. */
  getTranslations: (request: TranslationRequest): Task<Translation[]> =>
    sendHttpRequest({ url: address`${service()}/translations`, method: 'POST', data: request, multiplex: true }),
}
