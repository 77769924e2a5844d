import { beforeEach, expect, it, vi } from 'vitest'
import { holdAccessToken } from '~/testing/access-token'
import { userPreferencesService } from './user-preferences-service'

const stored = (id: string) => JSON.parse(localStorage.getItem(`${id}:userpref`) ?? 'null')

function signIn(id: string) {
  holdAccessToken({ id })
  userPreferencesService.init()
}

beforeEach(() => {
  localStorage.clear()
  signIn('maya')
})

it('keeps what somebody chose, apart from everybody else', () => {
  expect(userPreferencesService.getPreference('um.userlist.sort')).toBeUndefined()
  expect(Object.keys(stored('maya'))).toEqual(['createDate'])
  userPreferencesService.setPreference('um.userlist.sort', '-lastLogin')

  signIn('jonas')
  expect(userPreferencesService.getPreference('um.userlist.sort')).toBeUndefined()
  signIn('maya')
  expect(userPreferencesService.getPreference('um.userlist.sort')).toBe('-lastLogin')
})

it('keeps what another window has stored meanwhile', () => {
  userPreferencesService.setPreference('clm.content.sort', 'name')
  localStorage.setItem('maya:userpref', JSON.stringify({ ...stored('maya'), 'device.devicelist.sort': '-name' }))
  userPreferencesService.setPreference('clm.content.sort', '-name')
  expect(stored('maya')).toMatchObject({ 'clm.content.sort': '-name', 'device.devicelist.sort': '-name' })
})

it.each([
  ['nothing', undefined, null, false],
  ['a switch turned off that was never touched', undefined, false, true],
  ['the same number as a text', '5', 5, false],
  ['another view', 'grid', 'list', true],
])('writes only what changes: %s', (_, before, next, isWritten) => {
  if (before !== undefined) userPreferencesService.setPreference('view', before)
  userPreferencesService.setPreference('view', next)
  expect(stored('maya')?.view === next).toBe(isWritten)
})

it('starts afresh when the stored text is damaged', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  localStorage.setItem('maya:userpref', '{"view":')
  userPreferencesService.setPreference('view', 'grid')
  expect(stored('maya')).toMatchObject({ view: 'grid' })
})

it('keeps choices until the page closes when the device has no room for them', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  localStorage.clear()
  localStorage.setItem('others', 'x'.repeat(4_999_980))
  signIn('jonas')
  userPreferencesService.setPreference('view', 'grid')
  userPreferencesService.setPreference('sort', 'name')
  signIn('jonas')
  expect(userPreferencesService.getPreferences()).toMatchObject({ view: 'grid', sort: 'name' })
  localStorage.removeItem('others')
  userPreferencesService.setPreference('view', 'list')
  expect(stored('jonas')).toMatchObject({ view: 'list', sort: 'name' })
})
