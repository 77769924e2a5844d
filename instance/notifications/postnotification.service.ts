import type { MailLimits } from '~/data/notifications/post-notification-service'
import type { EmailPublishingConfig, EmailRecipient, EmailRequest } from '~/data/publishing/email-publishing'
import { PublishingEnums } from '~/platform/enums/publishing-enums'
import { findAnyChannel } from '../channels/channels'
import type { Channel } from '../channels/channel'
import { insistOn } from '../channels/rights'
import { isOfSameAccount } from '../core/accounts'
import { listOf } from '../core/lists'
import { membersOf } from '../core/membership'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { defineService, type Call } from '../core/service'
import { newRecord } from '../core/table'
import { feedToRun, tableOf } from '../feeds/feed-operations'
import { followersOf } from '../feeds/feeds'
import { playlistOf } from '../playlists/playlist-items'
import { writeMail } from './channel-mail'

/** Mails about posts. Who may publish may also send some. */
export const service = defineService({
  operations: {
    'GET /channels/:id/settings': (call) => {
      const channel = feedToRun(call.params.id, call, 'r')
      const usual = call.query.usedefault === 'true' ? { schedule: { type: OnDemand } } : undefined
      const settings = channel.mailSettings ?? usual
      if (!settings) throw new Refusal(404, 'Nobody has settled anything about its mails.')
      return showSettings(channel.id, settings)
    },
    'PATCH /channels/:id/settings': (call) => {
      const channel = feedToRun(call.params.id, call)
      const mailSettings = { ...channel.mailSettings, ...call.body<EmailPublishingConfig>() }
      tableOf(channel, call.data).change(channel.id, { mailSettings })
      return showSettings(channel.id, mailSettings)
    },
    'GET /channels/:id/preview': (call) => {
      const channel = findAnyChannel(call.params.id, call)
      const body = writeAbout(channel, listOf(call.query.referenceids), call, Number(call.query.limit) || undefined)
      return { body: body ?? '' }
    },
    'POST /channels/:id/notify': (call) => {
      const { data, me } = call
      const channel = findAnyChannel(call.params.id, call)
      insistOn('rw', channel, call)
      const { useRecipientPublishingRule: isForFollowers, recipients = [], playlistItemIds } = call.body<EmailRequest>()
      const body = writeAbout(channel, playlistItemIds, call)
      const addresses = isForFollowers
        ? followersOf(channel, data).flatMap((id) => addressOf(id, call))
        : recipients.flatMap((recipient) => addressesOf(recipient, call))
      if (!body || addresses.length === 0)
        throw new Refusal(400, 'A mail needs something to say, and somebody to read it.')
      data.mails.add({
        ...newRecord(),
        senderId: me.id,
        subject: channel.name,
        recipients: [...new Set(addresses)],
        body,
      })
      return { result: true }
    },
    'GET /configurations/me': ({ me }): MailLimits => ({
      dailyLimit: hasRight(me, 'channels.rw') ? 5 : 0,
      dailyCount: 0,
    }),
  },
})

const { OnDemand } = PublishingEnums.EmailFrequency

const showSettings = (channelId: string, settings: EmailPublishingConfig): EmailPublishingConfig => ({
  ...settings,
  id: channelId,
  channelId,
})

/** About these items, or all of them, the newest first. Nothing where there is nothing to write about. */
function writeAbout(channel: Channel, ids: string[], call: Call, most?: number): string | undefined {
  const items = playlistOf(channel, call)
    .filter(({ id, disabled }) => !disabled && (ids.length === 0 || ids.includes(id)))
    .toSorted((one, two) => two.createdAt.localeCompare(one.createdAt))
    .slice(0, most)
  return items.length > 0 ? String(writeMail(channel, items, call)) : undefined
}

function addressesOf({ type, recipientId }: EmailRecipient, call: Call): string[] {
  const { User, UserGroup } = PublishingEnums.RecipientType
  if (type === User) return addressOf(recipientId, call)
  if (type !== UserGroup) return [recipientId]
  return membersOf(recipientId, call.data).flatMap(({ id }) => addressOf(id, call))
}

function addressOf(personId: string, { data, me }: Call): string[] {
  const person = data.people.find(personId)
  return person?.email && isOfSameAccount(person, me) ? [person.email] : []
}
