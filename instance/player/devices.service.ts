/*
 * Answers the requests by which players become devices. A code or a list of serial numbers
 * registers displays that wait already, a preregistration makes devices without any player, and
 * links and policies store a place and their maker for later. The handlers share the checks on key
 * and place, `findWaiting` to get from a code or number to a player, and `addDevice` to make the
 * device. What `findWaiting` gives may be a player, a word for its state or nothing, and has to be
 * told apart before anything is added.
 */
import { randomUUID } from 'node:crypto'
import type {
  PreregistrationRequest,
  RegistrationPolicy,
  RegistrationRequest,
} from '~/data/devices/registration/registration'
import { Refusal } from '../core/refusal'
import { defineService, type Call } from '../core/service'
import { newRecord, type Stored } from '../core/table'
import { administersAny } from '../devices/looking'
import { policyFile } from './policy-files'
import { roomAccount } from './room-account'
import { addDevice, answerGone, findWaiting, insistOnKey, insistOnPlace } from './registering'

type Policy = RegistrationPolicy & Stored & { madeBy: string }
type Link = Pick<RegistrationPolicy, 'channelId' | 'networkId' | 'deviceGroupId' | 'deviceTags'> &
  Stored & { madeBy: string }

declare module '../core/data' {
  interface Records {
    registrationPolicies: Policy
    registrationLinks: Link
  }
}

/** How new displays come: by the code that they show, by what is built into them, by files and by links. */
export const service = defineService({
  operations: {
    'GET /registrations': (call) => {
      insistOnAdministrator(call)
      const found = findWaiting(readCode(call.query.code), call.data)
      // A string is a code that can't be used now and gets an answer of its own. Otherwise a
      // player gives true and nothing found gives false, so an unknown code is no error.
      return typeof found === 'string' ? answerGone(found) : { result: found !== undefined }
    },
    'POST /registrations': (call) => {
      const { code = '', deviceName, defaultChannelId, ...wanted } = call.body<RegistrationRequest>()
      // The result isn't used, so this can stop the request only by throwing. It stands before the
      // lookup, so that whoever fails here doesn't learn how the code stands.
      insistOnKey(wanted, call)
      const found = findWaiting(readCode(code), call.data)
      if (typeof found === 'string') return answerGone(found)
      if (!found) return { result: false }
      // `||` lets an empty name fall back to the serial number too, not only a missing one.
      addDevice(deviceName || found.serialNumber, { ...wanted, channelId: defaultChannelId }, call, found)
      return { result: true }
    },
    /** Those that aren't waiting, or are registered already, are named in the answer. */
    'POST /registrations/batch': (call) => {
      const { fingerprints, deviceName: _, ...wanted } = call.body<RegistrationRequest & { fingerprints: string[] }>()
      insistOnKey(wanted, call)
      insistOnPlace(wanted, call)
      const refused = fingerprints.flatMap((id) => {
        const found = findWaiting(id, call.data)
        if (found === undefined || found === 'expired')
          return [{ id, message: 'No display with this number is waiting.' }]
        if (found !== 'claimed') addDevice(id, wanted, call, found)
        return []
      })
      // A list doesn't mean that nothing happened: of three numbers with one unknown, the two that
      // wait have become devices already, and the list has one entry.
      return { result: refused.length > 0 ? refused : true }
    },
    /** The address at which a player registers itself. */
    'POST /registrations/link': (call) => {
      const sent = call.body<Omit<Link, keyof Stored | 'madeBy'>>()
      // A link stores no publish mode, so the check gets one derived from the channel: 'Single'
      // with a channel, 'Multiple' without.
      insistOnPlace({ ...sent, channelPublishMode: sent.channelId ? 'Single' : 'Multiple' }, call)
      const { id } = call.data.registrationLinks.add({ ...sent, ...newRecord(), madeBy: call.me.id })
      return { url: `${call.origin}/app/pwa?link=${id}` }
    },

    'POST /preregistrations': (call) => {
      const { name, provisionCount = 1, tags, ...wanted } = call.body<PreregistrationRequest>()
      if (!name?.trim() || provisionCount < 1) throw new Refusal(400)
      // Both limits are checked before the first device is made, so a refused request leaves none
      // behind: 500 pass, 501 don't.
      if (provisionCount > mostAtOnce) throw new Refusal(400, `No more than ${mostAtOnce} displays come at once.`)
      // Three displays named "Hall" become "Hall 1", "Hall 2" and "Hall 3"; a single one stays
      // "Hall".
      const items = Array.from({ length: provisionCount }, (_, index) =>
        addDevice(provisionCount > 1 ? `${name} ${index + 1}` : name, { ...wanted, deviceTags: tags }, call),
      )
      return { items: items.map((one) => ({ id: one.id, name: one.name })) }
    },

    'POST /policies': (call) => {
      const sent = call.body<RegistrationPolicy>()
      insistOnPlace(sent, call)
      // The order of the spreads counts: what the server sets comes last, so the body can't choose
      // the id or the maker, by whom the file is given out later.
      const policy = call.data.registrationPolicies.add({
        ...sent,
        ...newRecord(),
        id: randomUUID(),
        madeBy: call.me.id,
      })
      return { fileLocation: `${call.apiUrl}devices/policies/${policy.id}/file` }
    },
    /** Has the account's key in it, and perhaps a password, so nobody else gets it. */
    'GET /policies/:id/file': (call) => {
      const policy = call.data.registrationPolicies.get(call.params.id)
      // It answers 404, not 403, so the refusal doesn't say that somebody else has a policy with
      // this id.
      if (policy.madeBy !== call.me.id) throw new Refusal(404)
      return policyFile(policy, call)
    },

    /** The rooms of a made-up account at a maker of room systems. Behind the scenes stands how to get in. */
    'POST /crestronxio': (call) => {
      insistOnAdministrator(call)
      const { accountId, subscriptionKey } = call.body<{ accountId: string; subscriptionKey: string }>()
      if (accountId !== roomAccount.id || subscriptionKey !== roomAccount.key)
        throw new Refusal(400, 'The account doesn’t know this key.')
      // Rooms that have become devices are left out, so the list shrinks as they are registered.
      const rooms = call.data.players.all().filter(({ type, deviceId }) => type === 'crestron' && !deviceId)
      return { items: rooms.map(({ serialNumber }) => ({ serial: serialNumber, name: serialNumber })) }
    },
  },
})

/**
 * Read only when a request comes, after the module has loaded, so it may stand below the service.
 */
const mostAtOnce = 500

/** People also write codes in small letters. Serial numbers stay as they are. */
const readCode = (text = '') => (/^[a-z\d]{6}$/i.test(text) ? text.toUpperCase() : text)

function insistOnAdministrator({ me }: Call): void {
  if (!administersAny(me)) throw new Refusal(403)
}
