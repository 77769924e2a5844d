import { createContext, use } from 'react'
import type { Topic } from '~/data/feeds/topic'

/** The topic that the page around a tab is about, as it was read last. */
export const OpenTopicContext = createContext<Topic | undefined>(undefined)

export function useOpenTopic(): Topic {
  const topic = use(OpenTopicContext)
  if (!topic) throw new Error('There is no page of a topic around this.')
  return topic
}
