import { expect, test } from 'vitest'
import { registerRoutes } from '~/platform/router/router'
import { getHrefFromSrefString } from './links'

const component = async () => ({ default: () => null })
registerRoutes([
  { name: 'browse', url: '/browse', component },
  { name: 'browse.home', url: '/home', component },
  { name: 'browse.channel', url: '/channel/{chid}?tab', component },
])

test.each([
  ['browse.home', '#!/browse/home'],
  ['browse.channel({chid: "7", tab: "a: {b}"})', '#!/browse/channel/7?tab=a%3A%20%7Bb%7D'],
  [`browse.channel({ 'chid': 'seven', tab: 3 })`, '#!/browse/channel/seven?tab=3'],
  ['browse.channel({chid: vm.id})', null],
  ['browse.gone({id: 1})', null],
])('the reference %s leads to %s', (reference, address) => {
  expect(getHrefFromSrefString(reference)).toBe(address)
})
