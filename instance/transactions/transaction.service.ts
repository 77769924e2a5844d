/*
 * Turns logged calls into transaction records and serves them as a searchable list, together with
 * the values to filter it by. Both operations start at `findTransactions`, which checks the
 * caller's right before it reads the log. Records are put together anew for each request from the
 * log, the people, the tokens and the message stream. The same call can therefore show more
 * messages later, once its jobs have sent them.
 */
import type { TransactionRecord } from '~/data/transactions/transaction'
import { accountOf } from '../core/accounts'
import { callsTo, type LoggedCall } from '../core/call-log'
import type { Data } from '../core/data'
import { pageOf } from '../core/lists'
import { streamOf } from '../core/message-stream'
import { Refusal } from '../core/refusal'
import { wholePortal } from '../core/rights'
import { type Call, defineService } from '../core/service'

/** The log of calls, for those who look after the whole portal. */
export const service = defineService({
  operations: {
    'GET /': (call) =>
      pageOf(findTransactions(call), call, {
        search: ['apiPath', 'username', 'transactionId'],
        filters: {
          // Matches the whole name of a service, case included. A path that is too short, such as
          // "/api/v3", has the service ''.
          service: ({ apiPath }, names) => names.includes(serviceOf(apiPath)),
          // Codes of the query are text, and `includes` compares strictly, so the number has to
          // become a string first.
          excluderesponsecode: ({ responseCode }, codes) => !codes.includes(String(responseCode)),
          // Times are compared as text. That works because `toISOString` writes UTC in a fixed
          // width; a bound with an offset such as "+02:00" would be compared by its characters and
          // not by its moment. This bound is inclusive.
          mindate: ({ startTime }, [from = '']) => from <= startTime,
          // Exclusive, so that a call at the very moment between two adjoining ranges is listed in
          // the later one alone.
          maxdate: ({ startTime }, [until = '']) => startTime < until,
        },
      }),
    'GET /filters': (call) => {
      const calls = findTransactions(call)
      // Values come from the whole log, whatever filters the list has at the time. The set drops
      // duplicates, and sorting is by text.
      const items = [
        { name: 'service', values: calls.map(({ apiPath }) => serviceOf(apiPath)) },
        { name: 'responsecode', values: calls.map(({ responseCode }) => String(responseCode)) },
        { name: 'verb', values: calls.map(({ verb }) => verb) },
        { name: 'origin', values: calls.map(({ origin = '' }) => origin) },
      ].map(({ name, values }) => ({ name, values: [...new Set(values)].toSorted() }))
      return { items, start: 0, limit: items.length, size: items.length }
    },
  },
})

/** "users" of "/api/v3/users/profiles". */
const serviceOf = (apiPath: string) => apiPath.split('/')[3] ?? ''

/**
 * The order of the log is turned round after describing.
 */
function findTransactions({ data, me }: Call): TransactionRecord[] {
  if (!me.rights.includes(wholePortal)) throw new Refusal(403)
  return callsTo(data)
    .map((one) => describe(one, data))
    .toReversed()
}

function describe(call: LoggedCall, data: Data): TransactionRecord {
  const { id: transactionId, method: verb, startedAt, elapsed, status: responseCode, token, login } = call
  // The logged address must be absolute: `new URL` throws on a bare path, and one such entry would
  // fail the whole list.
  const { origin: serverDomain, pathname: apiPath, search } = new URL(call.url)
  // Without a person, name, user id and account id stay undefined. With one, the account of the
  // login goes before the person's own.
  const person = data.people.find(login?.personId)
  return {
    transactionId,
    startTime: startedAt.toISOString(),
    endTime: new Date(startedAt.getTime() + elapsed).toISOString(),
    elapsed,
    // It asks no other server.
    rpcElapsed: 0,
    sessionToken: token,
    username: person?.displayName,
    userId: person?.id,
    accountId: person && accountOf({ accountId: login?.accountId ?? person.accountId }, data).id,
    serverDomain,
    serverId: 'demo',
    verb,
    apiPath,
    apiQueryParams: search.slice(1),
    instance: serviceOf(apiPath),
    origin: data.apiTokens.find(login?.id) ? 'api' : 'connect',
    responseCode,
    messageCallCount: call.jobs.reduce((sum, { messageCount }) => sum + messageCount, 0),
    messageHistories: call.jobs.flatMap(({ jobId }) => messagesOf(jobId, data)),
  }
}

/** Those that have gone out by now: jobs send theirs one after the other. */
const messagesOf = (jobId: string, data: Data): TransactionRecord['messageHistories'] =>
  streamOf(data)
    .sent.filter(({ message }) => message.jobId === jobId)
    .map(({ message, sentAt }) => ({
      startTime: sentAt.toISOString(),
      endTime: sentAt.toISOString(),
      elapsed: 0,
      uniqueId: message.id ?? '',
      topic: message.topic,
      exchange: 'stream',
      origin: 'demo',
      type: 'Publish',
    }))
