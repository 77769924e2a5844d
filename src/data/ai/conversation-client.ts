import { address, withQuery } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper } from '~/platform/requests/criteria'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { createTask, type Task } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'
import {
  type Conversation,
  type ConversationMessage,
  conversationsMapper,
  type ServerConversationMessage,
} from './conversation'

type ServerConversation = Omit<Conversation, 'messages'> & { messages?: ServerConversationMessage[] }

const service = configurationService.getContentIntelligenceServiceUrl
const { mapMessage } = conversationsMapper

/** With a second between them, the assistant has five minutes. */
const mostLooks = 300

/** The assistant that people can talk to. It answers after a while: whoever has sent something waits for the reply. */
export const conversationClient = {
  startConversation: (message: string): Task<Conversation> =>
    sendHttpRequest<ServerConversation>({
      url: address`${service()}/conversations`,
      method: 'POST',
      data: { message },
    }).map(({ id, status, messages = [] }) => ({ id, status, messages: messages.map(mapMessage) })),

  /** Answers the message as it was taken. */
  sendConversationMessage: (id: string, message: string): Task<Conversation> =>
    sendHttpRequest<ServerConversationMessage>({
      url: address`${service()}/conversations/${id}/messages`,
      method: 'POST',
      data: { message },
    }).map((sent) => ({ id, status: 'Processing', messages: [mapMessage(sent)] })),

  getConversationMessages: (id: string, createdAfter: Date): Task<ConversationMessage[]> =>
    sendHttpRequest<{ messages?: ServerConversationMessage[] }>({
      url: withQuery(
        address`${service()}/conversations/${id}/messages`,
        criteriaHelper.createQueryParamsURL({ createdAfter: createdAfter.toISOString() }),
      ),
    }).map(({ messages = [] }) => messages.map(mapMessage)),

  /**
   * Answers what has been said after a moment, which is that of the newest known message: the clock of a phone may be
   * wrong. Rejects with the conversation when the assistant had to give up. Cancelled, it no longer looks for the reply.
   */
  waitForConversationReply: (id: string, createdAfter: Date, looks = 0): Task<Conversation> =>
    createTask((work) => {
      let timer: ReturnType<typeof setTimeout>
      let request: Task<unknown> | undefined
      const look = (number: number) => {
        if (number > mostLooks) {
          work.reject(
            t(
              'EMPLOYEEAPP.CONVERSATIONAL.MESSAGES.TIMEOUT',
              'The assistant is taking too long. Please try again later.',
            ),
          )
          return
        }
        const asked = sendHttpRequest<ServerConversation>({ url: address`${service()}/conversations/${id}` })
        request = asked
        asked.then(({ status }) => {
          if (status === 'Processing') timer = setTimeout(look, 1000, number + 1)
          else read(status)
        }, work.reject)
      }
      const read = (status: string | undefined) => {
        const asked = conversationClient.getConversationMessages(id, createdAfter)
        request = asked
        asked.then((messages) => {
          const conversation: Conversation = { id, status, messages }
          if (status === 'Error') work.reject(conversation)
          else work.resolve(conversation)
        }, work.reject)
      }
      look(looks + 1)
      return () => {
        clearTimeout(timer)
        request?.cancel()
      }
    }),

  /** Answers a message that lets people choose, with what they have chosen, as it was sent. */
  sendConversationResponse: (id: string, messageId: string, items?: unknown[]): Task<unknown> =>
    sendHttpRequest({
      url: address`${service()}/conversations/${id}/messages/${messageId}/response`,
      method: 'POST',
      data: { items },
    }),
}
