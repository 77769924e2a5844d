import { reaction, toJS } from 'mobx'
import type { CardModelInput } from '~/data/cards/card'
import type { ContentMetadata } from '~/data/library/content'
import { modalService } from '~/platform/dialogs'
import { CardEnums } from '~/platform/enums/card-enums'
import { featureService } from '~/platform/features/feature-service'
import { receiveMessages } from '~/platform/hosts/window-messages'
import { isRecord } from '~/platform/records'
import { withQuery } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { authorizationService } from '~/platform/session/authorization-service'
import { contentTokenService, type TokenInfo } from '~/platform/session/content-token-service'
import { sessionService } from '~/platform/session/session-service'
import { isAllowedAddress } from '~/platform/texts/addresses'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { CardForm } from './card-form'
import { findPassportsFor, readPassportApplications } from './card-passports'

/** The page of a card that is being edited, which runs beside the form. */
export interface CardPage {
  url: string
  /** Only the page at this origin gets what we say. On our own servers it has none, or it could read the login. */
  origin: string
  /** For cards that want their tokens by message. */
  tokens: TokenInfo['brenvaleToken']
  applications: string[]
}

export interface ShownCard {
  /** A template's type, as long as there is no card. */
  subjectId: string
  subjectType: 'Content' | 'ContentTemplate'
  packageAddress: string
  metadata: ContentMetadata[]
}

const { GetPassports, SetupPassport } = CardEnums.Api

/** Rejects when the card can't be shown, or doesn't get the tokens that it needs. */
export async function findCardPage({ packageAddress, metadata, ...subject }: ShownCard): Promise<CardPage> {
  const address = withQuery(`${packageAddress}index.html`, 'context=edit&editing=true')
  if (!isAllowedAddress(address, 'frame')) throw new Error('This card’s page can’t be shown.')
  const shown = { id: subject.subjectId, subjectType: subject.subjectType, type: 'card', context: 'edit', metadata }
  const { url, brenvaleToken } = await contentTokenService.generateTokenInfo({ ...shown, url: address })
  const origin = configurationService.isOurs(url) ? 'null' : new URL(url, window.location.href).origin
  return { url, origin, tokens: brenvaleToken, applications: readPassportApplications(metadata) }
}

/**
 * Talks with the card's page: it hears of each change of the model, and has a say in it. Nobody else is heard or told.
 * Answers how to stop.
 */
export function talkWithCard(frame: HTMLIFrameElement, page: CardPage, form: CardForm): () => void {
  const hasOrigin = page.origin !== 'null'
  const send = (message: string, details: object) =>
    frame.contentWindow?.postMessage({ message, ...details }, hasOrigin ? page.origin : '*')
  const sendModel = () => send('onmodelupdate', { model: toJS(form.model) })
  /** The page finds its question by what it sent along. */
  const answerWith = async (question: string, sentAlong: unknown, answer: Promise<object>) =>
    send(`${question}.response`, { callback: { ...asRecord(sentAlong), ...(await answer) } })
  let isReady = false

  const answers: Record<string, ((sent: Record<string, unknown>) => void) | undefined> = {
    onapiready() {
      if (isReady && !hasOrigin) return stop()
      isReady = true
      send('api.init', { config: createConfig(page) })
      sendModel()
    },
    'api.updatemodelcustomdata': ({ customData }) => form.updateModelCustomData(customData),
    'api.updatemodelinput': ({ input }) => isModelInput(input) && form.updateModelInput(input),
    'api.updateruntimeconfiguration': ({ runtimeConfiguration: sent }) => sent && form.updateRuntimeConfiguration(sent),
    [GetPassports]: ({ criteria, callback }) =>
      answerWith(GetPassports, callback, findPassports(page.applications, asRecord(criteria))),
    [SetupPassport]: ({ criteria, callback }) =>
      answerWith(SetupPassport, callback, createPassport(asRecord(criteria))),
  }

  const stopHearing = receiveMessages({
    from: (sender, origin) => sender === frame.contentWindow && origin === page.origin,
    read: (data) => (isRecord(data) && typeof data.message === 'string' ? data : undefined),
    handle: (sent) => answers[String(sent.message).toLowerCase()]?.(sent),
  })
  // However fast people write, a page can't show more than the screen does.
  const stopTelling = reaction(
    () => toJS(form.model),
    () => isReady && sendModel(),
    { scheduler: (tell) => void requestAnimationFrame(tell) },
  )
  function stop(): void {
    stopHearing()
    stopTelling()
  }
  // Without an origin, the next page in the frame could be anybody's.
  const stopAtNext = () => frame.addEventListener('load', stop, { once: true })
  if (!hasOrigin) frame.addEventListener('load', stopAtNext, { once: true })
  return stop
}

/** The page may act for the person who edits the card. */
function createConfig({ tokens, applications }: CardPage) {
  const { currentAccountId, currentInstanceId } = sessionService.getUserSession() ?? {}
  const apiSupported = [...(applications.length > 0 ? [GetPassports] : []), SetupPassport]
  return {
    properties: {
      session: authorizationService.getCurrentUser()?.accessToken,
      accountid: currentAccountId,
      instanceid: currentInstanceId,
    },
    features: toJS(featureService.getFeatures()),
    apiSupported,
    ...(tokens && { brenvaleTokens: tokens }),
  }
}

const findPassports = (applications: readonly string[], asked: Record<string, unknown>): Promise<object> =>
  findPassportsFor(applications, asked).then(
    (result) => ({ result }),
    (failure: unknown) => ({ errorMessage: failure instanceof Error ? failure.message : JSON.stringify(failure) }),
  )

async function createPassport({ categories, application }: Record<string, unknown>): Promise<object> {
  const model = { categories: Array.isArray(categories) ? categories.map(String) : [], application }
  const answer = await modalService.ask({ component: 'passportCreateModal', size: 'md', resolve: { model } })
  if (!answer) return { errorMessage: 'dismiss' }
  if (answer.status === 'success') return { result: toJS(answer.passport) }
  notificationHelper.showError(
    t('PASSPORTS.ERRORS.NOT_CREATED', 'An error has occurred while creating the passport. Please try again.'),
  )
  return { errorMessage: 'error' }
}

const asRecord = (sent: unknown) => (isRecord(sent) ? sent : {})

const isModelInput = (sent: unknown): sent is CardModelInput =>
  isRecord(sent) && typeof sent.name === 'string' && typeof sent.type === 'string'
