import { globalSearchMapper, type ContentHit } from '~/data/search/global-search-mapper'
import type { ServerSearchHit } from '~/data/search/sent-hit'

/** What people and the organisation's assistant say to each other. */
export interface Conversation {
  id: string
  /** "Processing" while the assistant thinks, "Error" when it couldn't answer. */
  status?: string
  messages: ConversationMessage[]
}

export interface ConversationMessage {
  id: string
  text: string
  createdAt: Date
  /** Belongs to the conversation, but nobody reads it. */
  isHidden: boolean
  /** The signed-in person has said it. */
  isMine: boolean
  /** Where the assistant knows it from. */
  sources: ConversationSource[]
  /** It goes on once somebody has chosen one of these. */
  choices: ConversationSource[]
}

/** Something that the assistant speaks of. */
export interface ConversationSource {
  id: string
  type: string
  name: string
  /** What is known of it; nothing for kinds that the client can't show. */
  metadata?: ContentHit
  /** As it was sent: whoever chooses it sends that back. */
  original: ServerSearchHit
}

/** A message as the server sends it. */
export interface ServerConversationMessage {
  id: string
  text?: string
  createdAt: string
  isHidden?: boolean
  isMine?: boolean
  sources?: ServerSearchHit[]
  choices?: ServerSearchHit[]
}

export const conversationsMapper = {
  mapMessage: ({
    text = '',
    createdAt,
    sources,
    choices,
    ...sent
  }: ServerConversationMessage): ConversationMessage => ({
    id: sent.id,
    text,
    createdAt: new Date(createdAt),
    isHidden: sent.isHidden ?? false,
    isMine: sent.isMine ?? false,
    sources: mapSources(sources),
    choices: mapSources(choices),
  }),
}

const mapSources = (sent: readonly ServerSearchHit[] = []): ConversationSource[] =>
  sent.map((original) => {
    const { id, type, name } = original
    return { id, type, name, metadata: globalSearchMapper.mapSearchHit(original), original }
  })
