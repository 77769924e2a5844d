import { html } from 'hono/html'
import type { Data } from '../core/data'
import './tell-people'

/** What went to phone numbers and into chats, for whoever looks behind the scenes. */
export function showTextMessages(data: Data) {
  const messages = data.textMessages.all().toReversed()
  if (messages.length === 0) return ''
  return html`<section class="panel">
    <h2>Texts and chats that went out</h2>
    <ul>
      ${messages.map(
        ({ way, text, recipients }) =>
          html`<li>
            ${way}: ${text}
            <span
              >to
              ${recipients.slice(0, 3).join(', ')}${recipients.length > 3 && ` and ${recipients.length - 3} more`}</span
            >
          </li>`,
      )}
    </ul>
  </section>`
}
