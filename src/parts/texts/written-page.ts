import { generateGuid } from '~/platform/guids'
import { isRecord } from '~/platform/records'

/**
 * A written page has no origin, nor has any page that takes its place in the frame. So it signs what it says, with a
 * word that those don't know.
 */
const signature = generateGuid()
const signing = `<script>{
  const client = parent
  parent = {
    postMessage: (message) => client.postMessage({ ...message, signature: '${signature}' }, '${window.location.origin}'),
  }
}</script>`

/** The markup of a page whose messages to this one are to be heard. */
export const letSpeak = (html: string): string => signing + html

/** Whether such a page has sent it. */
export const isFromWrittenPage = (message: unknown): boolean => isRecord(message) && message.signature === signature
