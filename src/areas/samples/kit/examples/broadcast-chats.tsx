/*
 * Mounts the chat targets of a broadcast without any props, so what it shows depends on that
 * component and not on this page.
 */
import { BroadcastTargetsEnterpriseMessaging } from '~/parts/broadcasts/broadcast-targets-enterprise-messaging'
import type { KitExample } from '../kit-example'
import { State } from '../state'

export const example: KitExample = { group: 'Pickers', title: 'Chats of a broadcast', Example: BroadcastChats }

function BroadcastChats() {
  return (
    <State wide name="Before any service takes them">
      <BroadcastTargetsEnterpriseMessaging />
    </State>
  )
}
