/*
 * Shows the fields for the look of e-mails, filled with a sample accent colour and text. The
 * fields report just the properties that changed, and these are merged over the held look so that
 * the others survive.
 */
import { useState } from 'react'
import type { EmailLook } from '~/data/notifications/email-look'
import { EmailLookFields } from '~/parts/notifications/email-look-fields'
import type { KitExample } from '../kit-example'
import { State } from '../state'

export const example: KitExample = { group: 'Fields', title: 'How e-mails look', Example: Emails }

function Emails() {
  const [look, setLook] = useState<EmailLook>({
    accentColor: '#0a57e8',
    additionalText: '<p>The <b>east door</b> is closed this week.</p>',
    additionalTextPosition: 'Top',
  })
  return (
    <State wide name="With an e-mail that follows">
      <EmailLookFields look={look} onChange={(changed) => setLook({ ...look, ...changed })} />
    </State>
  )
}
