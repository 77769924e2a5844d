// @vitest-environment node
import { expect, test } from 'vitest'
import { signAccessToken } from './core/tokens'
import { person } from './people/person'
import { serveClient } from './serve'

const jonas = person({ firstName: 'Jonas', lastName: 'Lindqvist' })

test('every answer says which state of the person their access token has to have', async () => {
  const site = await serveClient({ folder: '.', port: 0, organisation: { people: [jonas] } })
  const token = signAccessToken(jonas.id, {})
  const { status, headers } = await fetch(`${site.address}/api/v3/users/me`, { headers: { token } })
  expect([status, headers.get('x-orvanti-jwt-updateddate')]).toEqual([200, jonas.updatedAt])
  await site.close()
})
