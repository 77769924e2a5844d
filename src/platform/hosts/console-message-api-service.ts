import { SystemEnums } from '~/platform/enums/system-enums'
import { isRecord } from '~/platform/records'
import { loadPage } from '~/platform/router/page-address'
import { authenticationService } from '~/platform/session/authentication-service'
import { authorizationService } from '~/platform/session/authorization-service'
import { framedPages, receiveMessages } from './window-messages'

const { ConsoleMessage, ConsoleEvent, ConsoleCommand } = SystemEnums

interface Message {
  /** In small letters, as is `event`. */
  message: string
  event: string
  command: unknown
  data: unknown
}

let isListening = false

/** Serves our older pages in frames: they tell of changes, and ask for tokens. */
export const consoleMessageApiService = {
  /** For the page's whole life. Calling it again changes nothing. */
  initEventListener(): void {
    if (isListening) return
    isListening = true
    receiveMessages({ from: framedPages, read: readMessage, handle: onConsoleMessage })
  },
}

function readMessage(sent: unknown): Message | undefined {
  if (!isRecord(sent)) return undefined
  const message = String(sent.message).toLowerCase()
  if (!message.startsWith('console.')) return undefined
  return { message, event: String(sent.event ?? '').toLowerCase(), command: sent.command, data: sent.data }
}

function onConsoleMessage(message: Message, sender: Window, origin: string): void {
  serve(message, sender, origin).catch(() => console.error('Failed to serve', message.event || message.command))
}

async function serve(sent: Message, sender: Window, origin: string): Promise<void> {
  if (sent.message === ConsoleMessage.Event) await processEvent(sent.event, sent.data)
  else if (sent.message === ConsoleMessage.Command) await processCommand(sent, sender, origin)
  else console.warn('Unknown console api message', sent.message)
}

/** Others listen for other commands. */
async function processCommand({ command, data }: Message, sender: Window, origin: string): Promise<void> {
  if (command === ConsoleCommand.CreateToken) await createToken(data, sender, origin)
}

async function processEvent(event: string, data: unknown): Promise<void> {
  if (event === '') console.warn('Invalid event message')
  else if (event === ConsoleEvent.NetworkCreated) await renewRights()
  else if (event === ConsoleEvent.UserProfileRefreshed) await takeProfile(data)
  else if (event === ConsoleEvent.AccountThemeRefreshed) loadPage(window.location.href)
  else if (event === ConsoleEvent.ExtensionLoaded || event === ConsoleEvent.CurrentUser) console.info(event, data)
  else console.info('Unknown console api event', event)
}

/** Whoever adds a location may administer it. */
async function renewRights(): Promise<void> {
  try {
    await authenticationService.createCoreJWT()
  } catch (failure) {
    console.error('Failed to create JWT', failure)
    return
  }
  await authorizationService.refreshJWT()
}

async function takeProfile(data: unknown): Promise<void> {
  if (!isRecord(data)) return
  const { displayName, language } = data
  const { status } = await authorizationService.updateJWTInfo({
    ...(typeof displayName === 'string' && { displayName }),
    ...(typeof language === 'string' && { language }),
  })
  if (status < 200 || status >= 300) return
  // This tab keeps its token when the page loads again.
  await authorizationService.refreshJWT()
  loadPage(window.location.href)
}

/** The page tells its answers apart by the record that it sent along. A refusal isn't answered. */
async function createToken(data: unknown, sender: Window, origin: string): Promise<void> {
  const { subjectId, subjectType, context, callback } = isRecord(data) ? data : {}
  if (!subjectId || !subjectType || !isRecord(callback)) {
    console.error('The data provided is incomplete.')
    return
  }
  const result = await authorizationService.createBrenvaleToken(
    String(subjectId),
    String(subjectType),
    ...(typeof context === 'string' ? [context] : []),
  )
  sender.postMessage({ ...callback, result }, origin)
}
