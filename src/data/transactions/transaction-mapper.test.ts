// @vitest-environment node
import { expect, test } from 'vitest'
import { hideSecret } from './hide-secret'
import { transactionMapper } from './transaction-mapper'

const sent = {
  transactionId: '1',
  startTime: '',
  endTime: '',
  elapsed: 4,
  rpcElapsed: 0,
  verb: 'GET',
  apiPath: '/api/v3/users',
  responseCode: 200,
  messageCallCount: 0,
}

test.each([
  ['https://api.pellandry.example:8443', 'api.pellandry.example:8443'],
  ['api.pellandry.example', 'api.pellandry.example'],
  [undefined, undefined],
])('the server %s is called %s', (serverDomain, shown) =>
  expect(transactionMapper.mapTransaction({ ...sent, serverDomain })).toEqual({
    ...sent,
    serverDomain: shown,
    messageHistories: [],
  }),
)

test.each([
  ['accessToken', 'x', false],
  ['code', 'a1', false],
  ['next', 'https://pellandry.example/?session_token%3Da1', false],
  ['q', 'eyJhbGciOiJIUzI1NiJ9.eyJzdWIiOiIxIn0.c2VhbA', false],
  ['ids', '6f1c2f1e-8f0e-4b1c-8d2e-1a2b3c4d5e6f,7f1c2f1e-8f0e-4b1c-8d2e-1a2b3c4d5e6f', true],
  ['id', '6f1c2f1e-8f0e-4b1c-8d2e-1a2b3c4d5e6f-ended', true],
  ['channelid', '507f1f77bcf86cd799439011', true],
  ['to', 'c2VhbA0c2VhbA0c2VhbA0c2VhbA0c2VhbA0c2VhbA0', false],
  ['startdate', '2026-11-02T00:00:00.000Z', true],
  ['sort', '-lastAccessedAt', true],
  ['responsecode', '500', true],
])('of %s people see %s: %s', (name, value, isShown) => expect(hideSecret(name, value) === value).toBe(isShown))
