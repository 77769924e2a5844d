// @vitest-environment node
import { expect, it } from 'vitest'
import { getRelativePath, getRelativeUrlPath, getUrlInfo, type UrlInfo } from './url-info'

it.each<[string, Partial<UrlInfo>]>([
  [
    'https://pellandry.example:8443/console/#!/browse/home?x=1&y=2',
    {
      protocol: 'https:',
      fullProtocol: 'https://',
      host: 'pellandry.example:8443',
      hostname: 'pellandry.example',
      port: '8443',
      origin: 'https://pellandry.example:8443',
      pathname: '/console/',
      hashPath: '#!/browse/home',
      search: '?x=1&y=2',
      hash: '#!/browse/home?x=1&y=2',
      path: '/console/#!/browse/home',
      fullPath: '/console/#!/browse/home?x=1&y=2',
      params: { x: '1', y: '2' },
    },
  ],
  ['https://a.example/b?c=1#d', { pathname: '/b', search: '?c=1#d', hashPath: '', hash: '', fullPath: '/b?c=1#d' }],
  ['https://a.example', { host: 'a.example', port: '', pathname: '', path: '' }],
  ['/b?back=https://a.example/c?d=1', { protocol: '', pathname: '/b', params: { back: 'https://a.example/c?d=1' } }],
  ['/?a=1&b&a=2&c=&c=3', { params: { a: ['1', '2'], c: '3' } }],
  ['', { href: '', host: '', params: {} }],
])('takes %j apart', (address, parts) => expect(getUrlInfo(address)).toMatchObject({ href: address, ...parts }))

it('leaves out where an address lies', () => {
  expect(getRelativePath('https://a.example:8443/b/#!/c?d=1', 'a.example')).toBe('/b/#!/c?d=1')
  expect(getRelativeUrlPath('https://a.example:8443/b/#!/c?d=1')).toBe('/b/#!/c?d=1')
  expect(getRelativeUrlPath('b/c')).toBe('b/c')
})
