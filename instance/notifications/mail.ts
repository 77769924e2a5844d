import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    mails: Mail
  }
}

/** Something that went out by mail. It can be read behind the scenes. */
export interface Mail extends Stored {
  senderId: string
  subject: string
  /** The addresses. */
  recipients: string[]
  /** The whole page. */
  body: string
}
