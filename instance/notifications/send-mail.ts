import type { Html } from '../core/html-document'
import type { Person } from '../core/person'
import type { Call } from '../core/service'
import { newRecord } from '../core/table'
import { page } from '../sign-in/page'
import './mail'

/** Writes to somebody. What went out stands behind the scenes. */
export const sendMail = (
  { to, subject }: { to: string; subject: string },
  text: Html,
  { data, me }: Pick<Call, 'data'> & { me: Pick<Person, 'id'> },
): void =>
  void data.mails.add({
    ...newRecord(),
    senderId: me.id,
    subject,
    recipients: [to],
    body: String(page(subject, undefined, text)),
  })
