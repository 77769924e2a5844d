/** A call that somebody made to the server. */
export interface TransactionRecord {
  startTime: string
  endTime: string
  /** In milliseconds, as `rpcElapsed`, which is the part of it that other servers took. */
  elapsed: number
  rpcElapsed: number
  transactionId: string
  /** The login of whoever called: never show, copy or log it. */
  sessionToken?: string
  username?: string
  userId?: string
  accountId?: string
  serverDomain?: string
  serverId?: string
  verb: string
  apiPath: string
  /** May hold tokens: people read it through `hideSecret`. */
  apiQueryParams?: string
  instance?: string
  origin?: string
  responseCode: number
  messageCallCount: number
  messageHistories: MessageHistoryEntry[]
}

/** A field by which the log can be filtered, and what it can be. */
export interface TransactionFilter {
  name: string
  values: string[]
}

export interface MessageHistoryEntry {
  startTime: string
  endTime: string
  elapsed: number
  uniqueId: string
  topic: string
  exchange: string
  origin: string
  type: string
}
