import { observable, runInAction } from 'mobx'
import type { Conversation, ConversationMessage, ConversationSource } from '~/data/ai/conversation'
import { contentIntelligenceApiService as ai } from '~/data/ai/content-intelligence-api-service'
import type { AssistantWish } from '~/data/ai/conversational-helper'
import { generateGuid } from '~/platform/guids'
import { isRecord } from '~/platform/records'
import { readRefusal } from '~/platform/requests/failure-texts'
import { saveOnce } from '~/platform/requests/lost-answers'
import type { Task } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'

export interface ShownMessage extends ConversationMessage {
  /** On its way, or it didn't get there. */
  state?: 'loading' | 'error'
  /** What somebody has chosen of its choices, and how far that is. */
  answer?: { choice: ConversationSource; state: 'loading' | 'selected' | 'error' }
}

export type ConversationStore = ReturnType<typeof createConversation>

/** What somebody and the assistant say to each other, from the first message on. */
export function createConversation() {
  let id: string | undefined
  let waiting: Task<Conversation> | undefined
  /** The dialog is in sight. */
  let isOpen = false

  const conversation = observable({
    messages: observable.array<ShownMessage>([], { deep: false }),
    /** The assistant thinks. */
    isAwaited: false,
    /** Why there is no reply, and what another try does. */
    trouble: undefined as { text: string; tryAgain(): void } | undefined,

    get isBusy(): boolean {
      return conversation.isAwaited || conversation.messages.some(({ state }) => state === 'loading')
    },

    /** The wish is sent at once. */
    open(wish?: AssistantWish): void {
      isOpen = true
      if (wish?.message && conversation.messages.length === 0) conversation.sendMessage(wish.message)
    },
    close(): void {
      isOpen = false
      waiting?.cancel()
    },

    /** One at a time. */
    sendMessage(text: string): void {
      if (conversation.isBusy) return
      const message = ownMessage(text)
      runInAction(() => conversation.messages.push(message))
      void send(message)
    },
    retry(message: ShownMessage): void {
      if (!conversation.isBusy) void send(message)
    },

    /** Answers a message that lets people choose. */
    async sendResponse(message: ShownMessage, choice: ConversationSource): Promise<void> {
      if (conversation.isBusy || message.answer?.state === 'selected' || !id) return
      const answer = (state: NonNullable<ShownMessage['answer']>['state']) =>
        change(message.id, { answer: { choice, state } })
      answer('loading')
      const since = newestTime()
      try {
        await ai.sendConversationResponse(id, message.id, [choice.original])
        answer('selected')
        void awaitReply(since)
      } catch {
        answer('error')
      }
    },
  })

  async function send(message: ShownMessage): Promise<void> {
    change(message.id, { state: 'loading' })
    runInAction(() => (conversation.trouble = undefined))
    try {
      const answer = await (id ? say({ id, text: message.text }) : ai.startConversation(message.text))
      id = answer.id
      const [sent] = answer.messages
      change(message.id, { state: undefined, ...(sent && { id: sent.id, createdAt: sent.createdAt }) })
      void awaitReply(newestTime())
    } catch {
      change(message.id, { state: 'error' })
    }
  }

  /** When its answer gets lost, the message may have arrived all the same. */
  const say = saveOnce(
    (message: { id: string; text: string }) => ai.sendConversationMessage(message.id, message.text),
    async (message) => {
      const newer = await ai.getConversationMessages(message.id, newestTime())
      const own = newer.find(({ isMine, text }) => isMine && text === message.text)
      return own && { id: message.id, messages: [own] }
    },
  )

  async function awaitReply(since: Date): Promise<void> {
    if (!id || !isOpen) return
    runInAction(() => Object.assign(conversation, { isAwaited: true, trouble: undefined }))
    waiting = ai.waitForConversationReply(id, since)
    try {
      add((await waiting).messages)
      runInAction(() => (conversation.isAwaited = false))
    } catch (failure) {
      const gaveUp = isRecord(failure) && Array.isArray(failure.messages)
      if (gaveUp) add(failure.messages as ConversationMessage[])
      const text = gaveUp ? undefined : readRefusal(failure)
      const tryAgain = gaveUp ? askAgain : () => void awaitReply(since)
      runInAction(() =>
        Object.assign(conversation, { isAwaited: false, trouble: { text: text ?? noReply(), tryAgain } }),
      )
    }
  }

  /** Once more what somebody has said last. */
  function askAgain(): void {
    const last = conversation.messages.findLast(({ isMine, isHidden }) => isMine && !isHidden)
    if (last) conversation.sendMessage(last.text)
  }

  /** The server's own time: the clock of a phone may be wrong. */
  const newestTime = () =>
    new Date(Math.max(0, ...conversation.messages.filter(({ state }) => !state).map(({ createdAt }) => +createdAt)))

  const change = (messageId: string, changes: Partial<ShownMessage>) =>
    runInAction(() => {
      const position = conversation.messages.findIndex((one) => one.id === messageId)
      const message = conversation.messages[position]
      if (message) conversation.messages[position] = { ...message, ...changes }
    })

  const add = (messages: readonly ConversationMessage[]) =>
    runInAction(() => {
      const known = new Set(conversation.messages.map((one) => one.id))
      conversation.messages.push(...messages.filter((one) => !known.has(one.id)))
    })

  return conversation
}

const ownMessage = (text: string): ShownMessage => ({
  id: generateGuid(),
  text,
  createdAt: new Date(),
  isHidden: false,
  isMine: true,
  sources: [],
  choices: [],
  state: 'loading',
})

const noReply = () => t('EMPLOYEEAPP.CONVERSATIONAL.MESSAGES.NO_REPLY', 'The assistant couldn’t answer.')
