import { toJS } from 'mobx'
import { SystemEnums } from '~/platform/enums/system-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { isRecord } from '~/platform/records'
import { doubleBytes, tabRecord } from '~/platform/storage/tab-record'
import { containerPage, postToContainer } from './container'
import { integrationDetails } from './integration-details'
import { receiveMessages } from './window-messages'

export type ContainerEvent =
  | ValueOf<typeof SystemEnums.PluginPostMessageEvent>
  | ValueOf<typeof SystemEnums.IntegrationPostMessageEvent>

type Handler = (data: unknown) => void

interface ContainerMessage {
  promiseId?: unknown
  eventName?: unknown
  data?: unknown
  hasError?: unknown
}

interface Options {
  /** The programs that speak over this channel. */
  types: readonly string[]
  /** What messages to the client say, and what those to the program say. */
  action: string
  containerAction: string
  /** Where the program's own settings are kept. */
  storageKey: string
}

/** The talk between the client and one kind of program that shows it. */
export function createContainerChannel({ types, action, containerAction, storageKey }: Options) {
  const details = tabRecord<Record<string, unknown>>(storageKey, doubleBytes)
  const pending = new Map<string, (answer: ContainerMessage) => void>()
  const subscribers = new Map<string, Handler[]>()
  let lastRequest = 0
  let stopListening: (() => void) | undefined

  const channel = {
    /** Whether such a program has opened the client. */
    isEnabled(): boolean {
      const type = integrationDetails.read()?.sessionData?.type
      if (type === undefined) return false
      if (types.includes(type)) return true
      details.clear()
      pending.clear()
      subscribers.clear()
      listenWhileNeeded()
      return false
    },

    /** What the program has said about itself; nothing before it has. */
    getDetails: () => details.read(),
    setDetails(record: Record<string, unknown> | undefined): void {
      details.clear()
      if (record) details.write(record)
    },

    /** Tells the program something. */
    notifyContainer: (eventName: ContainerEvent, data?: unknown, promiseId?: string): void =>
      postToContainer({ message: containerAction, promiseId, eventName, data: toJS(data) }),

    /** Asks the program something. Rejects with its refusal, or without a reason when no answer comes. */
    post: (eventName: ContainerEvent, data?: unknown): Promise<unknown> =>
      new Promise((resolve, reject) => {
        if (!eventName || !channel.isEnabled()) {
          reject()
          return
        }
        const id = `${Date.now()}-${++lastRequest}`
        const timer = setTimeout(() => {
          pending.delete(id)
          listenWhileNeeded()
          reject()
        }, SystemEnums.TimerValue.PluginPostMessageTimeout)
        pending.set(id, (answer) => {
          clearTimeout(timer)
          if (answer.hasError === true) reject(answer.data)
          else resolve(answer.data)
        })
        listenWhileNeeded()
        channel.notifyContainer(eventName, data, id)
      }),

    /** The handler hears every later event of this name, once for each, however often it subscribes. */
    subscribe(eventName: ContainerEvent, handler: Handler): void {
      if (!channel.isEnabled()) return
      const others = subscribers.get(eventName)?.filter((one) => one !== handler) ?? []
      subscribers.set(eventName, [...others, handler])
      listenWhileNeeded()
    },

    unsubscribe(eventName: ContainerEvent, handler: Handler): void {
      const others = subscribers.get(eventName)?.filter((one) => one !== handler) ?? []
      if (others.length > 0) subscribers.set(eventName, others)
      else subscribers.delete(eventName)
      listenWhileNeeded()
    },
  }

  function listenWhileNeeded(): void {
    const isNeeded = pending.size + subscribers.size > 0
    if (isNeeded) stopListening ??= receiveMessages({ from: containerPage, read, handle: onEvent })
    if (isNeeded) return
    stopListening?.()
    stopListening = undefined
  }

  const read = (data: unknown): ContainerMessage | undefined =>
    isRecord(data) && data.message === action ? data : undefined

  /** A turn later, so that the program's own call is over when screens start to change. */
  function onEvent(message: ContainerMessage): void {
    setTimeout(() => {
      const id = String(message.promiseId)
      const answer = pending.get(id)
      pending.delete(id)
      if (answer) answer(message)
      else subscribers.get(String(message.eventName))?.forEach((handler) => handler(message.data))
      listenWhileNeeded()
    })
  }

  return channel
}
