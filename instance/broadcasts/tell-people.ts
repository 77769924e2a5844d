import { html } from 'hono/html'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import type { Data } from '../core/data'
import { newRecord, type Stored } from '../core/table'
import '../notifications/mail'
import { page } from '../sign-in/page'
import type { Broadcast } from './broadcast'
import { findPeopleReached } from './reached'

declare module '../core/data' {
  interface Records {
    pushMessages: PushMessage
    textMessages: TextMessage
  }
}

/** What phones show, also while the app is closed. */
export interface PushMessage extends Stored {
  recipientIds: string[]
  title: string
  text: string
  /** What the app is to open, as it reads it. */
  orvanti: string
}

/** Something that went to phone numbers, or into a chat. It can be read behind the scenes. */
interface TextMessage extends Stored {
  way: 'SMS' | 'Chat'
  text: string
  recipients: string[]
}

/** What goes out once, when a broadcast starts. Who looks later finds it in the app. */
export function tellPeople(broadcast: Broadcast, data: Data): void {
  const { employeeApp, email, sms, enterpriseMessenger } = broadcast.userTargetConfiguration?.displayOptions ?? {}
  const { title = '', message = '' } = broadcast.content
  const text = wordsOf(message)
  const people = findPeopleReached(broadcast, data)
  if (people.length === 0) return

  const isUrgent = broadcast.priority === BroadcastEnums.Priority.Critical
  if (isOutletOn(employeeApp) && (isUrgent || employeeApp?.mode === BroadcastEnums.DisplayMode.Notification)) {
    data.pushMessages.add({
      ...newRecord(),
      recipientIds: people.map(({ id }) => id),
      title,
      text,
      orvanti: JSON.stringify({ command: 'openbroadcast', contentId: broadcast.id }),
    })
  }
  if (isOutletOn(email)) {
    data.mails.add({
      ...newRecord(),
      senderId: broadcast.createdByUserId ?? '',
      subject: title,
      recipients: people.flatMap((person) => person.email || []),
      body: String(
        page(
          title,
          undefined,
          html`<h1>${title}</h1>
            <p>${text}</p>`,
        ),
      ),
    })
  }
  const tell = (way: TextMessage['way'], recipients: string[]) =>
    data.textMessages.add({ ...newRecord(), way, text: `${title}. ${text}`, recipients })
  if (isOutletOn(sms))
    tell(
      'SMS',
      people.flatMap(({ phoneNumber }) => phoneNumber || []),
    )
  if (isOutletOn(enterpriseMessenger))
    tell(
      'Chat',
      people.map(({ displayName }) => displayName),
    )
}

/** A message without its markup, for what shows plain text. */
export const wordsOf = (message = ''): string =>
  message
    .replaceAll(/<[^>]+>/g, ' ')
    .replaceAll(/\s+/g, ' ')
    .trim()

export const isOutletOn = (outlet: { enabled?: boolean; isEnabled?: boolean } | undefined): boolean =>
  outlet?.enabled ?? outlet?.isEnabled ?? false
