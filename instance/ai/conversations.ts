import type { ServerConversationMessage } from '~/data/ai/conversation'
import type { ServerSearchHit } from '~/data/search/sent-hit'
import { Refusal } from '../core/refusal'
import type { Call, Operation } from '../core/service'
import { newRecord, omit, type Stored } from '../core/table'
import { findHits } from '../search/hits'

declare module '../core/data' {
  interface Records {
    conversations: StoredConversation
  }
}

interface StoredConversation extends Stored {
  personId: string
  /** A reply is in it from the beginning, and told of once its time has come. */
  messages: StoredMessage[]
}

type StoredMessage = ServerConversationMessage & { hasFailed?: boolean }

/** How long the assistant thinks. */
const pause = 1500

/** An assistant that looks for what people say. It lets them choose a community, and won't speak of money. */
export const conversationOperations = {
  'POST /conversations': (call) => {
    const { id } = call.data.conversations.add({ ...newRecord(), personId: call.me.id, messages: [] })
    say(id, call.body<{ message: string }>().message, call)
    return show(id, call)
  },
  'GET /conversations/:id': (call) => omit(show(call.params.id, call), ['messages']),
  'GET /conversations/:id/messages': (call) => {
    const after = Date.parse(call.query.createdafter ?? '') || 0
    return { messages: show(call.params.id, call).messages.filter(({ createdAt }) => Date.parse(createdAt) > after) }
  },
  'POST /conversations/:id/messages': (call) =>
    say(find(call.params.id, call).id, call.body<{ message: string }>().message, call),
  'POST /conversations/:id/messages/:messageId/response': (call) => {
    const { id, messages } = find(call.params.id, call)
    const asked = messages.find((message) => message.id === call.params.messageId)
    const chosen = (call.body<{ items?: ServerSearchHit[] }>().items ?? []).filter((item) =>
      asked?.choices?.some((choice) => choice.id === item.id),
    )
    if (chosen.length === 0) throw new Refusal(400, 'Nobody has offered this.')
    const names = chosen.map(({ name }) => name).join(', ')
    const answer = { text: `${names} it is. Have a look, and say hello to whoever you meet there.`, sources: chosen }
    return add(id, { text: names, isHidden: true, isMine: true }, answer, call)
  },
} satisfies Record<string, Operation>

const say = (id: string, text: string, call: Call) => add(id, { text, isMine: true }, answer(text, call), call)

function add(id: string, sent: Partial<StoredMessage>, reply: Partial<StoredMessage>, { data }: Call) {
  const now = Date.now()
  const message = { ...newMessage(now), ...sent }
  const { messages } = data.conversations.get(id)
  data.conversations.change(id, { messages: [...messages, message, { ...newMessage(now + pause), ...reply }] })
  return message
}

const newMessage = (time: number) => ({ id: newRecord().id, text: '', createdAt: new Date(time).toISOString() })

function answer(text: string, call: Call): Partial<StoredMessage> {
  if (/\b(salary|salaries|money|raise)\b/i.test(text)) return { text: 'Of money I know nothing.', hasFailed: true }
  if (/\bcommunit/i.test(text)) {
    const choices = findHits(call, '', ['community']).slice(0, 4)
    if (choices.length > 0) return { text: 'These are open to you. Which one sounds like you?', choices }
  }
  const words = text.match(/\p{L}{4,}/gu)?.filter((word) => !emptyWords.has(word.toLowerCase())) ?? []
  const found = new Map(words.flatMap((word) => findHits(call, word)).map((hit) => [hit.id, hit]))
  // People want to read something, and not only to know where it might stand.
  const sources = [...found.values()].toSorted((one, two) => Number(isPlace(one)) - Number(isPlace(two))).slice(0, 7)
  if (sources.length === 0) return { text: 'I have found nothing about that. The reception knows most things.' }
  return { text: `This is what I know about it. Begin with “${sources[0]?.name || 'the first one'}”.`, sources }
}

const isPlace = ({ type }: ServerSearchHit) => ['channel', 'topic', 'community'].includes(type)

const emptyWords = new Set([
  'what',
  'when',
  'where',
  'which',
  'there',
  'this',
  'that',
  'could',
  'does',
  'with',
  'from',
  'have',
])

function find(id: string | undefined, { data, me }: Call): StoredConversation {
  const conversation = data.conversations.get(id)
  if (conversation.personId !== me.id) throw new Refusal(404)
  return conversation
}

function show(conversationId: string | undefined, call: Call) {
  const { id, messages } = find(conversationId, call)
  const said = messages.filter(({ createdAt }) => Date.parse(createdAt) <= Date.now())
  const status = said.length < messages.length ? 'Processing' : said.at(-1)?.hasFailed ? 'Error' : 'Completed'
  return { id, status, messages: said.map((message) => omit(message, ['hasFailed'])) }
}
